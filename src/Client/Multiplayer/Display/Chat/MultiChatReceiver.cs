namespace Rosette.Client.Multiplayer;

/// <summary>The lanes in which stamps fly across the course. Its place is the right end of the lowest.</summary>
public sealed class MultiChatReceiver : Node
{
    private const int MaxChatObject = 6;
    private const float LaneGap = 8;

    private readonly ChatStamp[] messageList = ChatStamp.MessageList();
    private readonly MultiChatObject[] lanes;

    public MultiChatReceiver() =>
        Add(lanes = [.. Enumerable.Range(0, MaxChatObject).Select(static lane => new MultiChatObject { Y = lane * LaneGap })]);

    /// <summary>
    /// Lets a stamp fly in a free lane, clear of the other stamps if it can; with no lane free, in any. An index that names no stamp
    /// is ignored.
    /// </summary>
    public void ReceiveChat(int index, uint color)
    {
        if (index < 0 || index >= messageList.Length)
            return;

        MultiChatObject[] free = [.. lanes.Where(static lane => !lane.Active)];
        MultiChatObject[] clear = [.. free.Where(lane => !lanes.Any(other => other.Covers(lane)))];
        MultiChatObject[] choice = clear.Length > 0 ? clear : free.Length > 0 ? free : lanes;
        choice[App.Current.Random.Next(choice.Length)].SetData(messageList[index], MultiChatColorChanger.ToRGB(color));
    }
}
