using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// The lanes in which stamps fly across the course. A stamp stays behind the earlier ones that it would cover. Its place is the right
/// end of the lowest lane.
/// </summary>
public sealed class MultiChatReceiver : Node
{
    private const int MaxChatObject = 6;

    private readonly ChatStamp[] messageList = ChatStamp.MessageList();

    // In the order in which their stamps have come.
    private readonly List<MultiChatObject> lanes =
        [.. Enumerable.Range(0, MaxChatObject).Select(static lane => new MultiChatObject { Y = lane * RaceLayout.Current.StampGap })];

    public MultiChatReceiver() => Add([.. lanes]);

    /// <summary>
    /// Lets a stamp fly in the lane where it waits least, of those that show none; with all in use, in any. An index that names no
    /// stamp is ignored.
    /// </summary>
    public void ReceiveChat(int index, uint color)
    {
        if (index < 0 || index >= messageList.Length)
            return;

        MultiChatObject[] choice = [.. lanes];
        App.Current.Random.Shuffle(choice);
        MultiChatObject lane = choice.Where(static lane => lane.HasPassed).MinBy(lane => MathF.Max(0, TailBefore(lane, lanes.Count)))
            ?? choice[0];
        lanes.Remove(lane);
        lanes.Add(lane);
        lane.SetData(messageList[index], MultiChatColorChanger.ToRGB(color));
    }

    protected override void Update()
    {
        for (int i = 0; i < lanes.Count; i++)
        {
            if (lanes[i].Active)
                lanes[i].Fly(TailBefore(lanes[i], earlier: i));
        }
    }

    private float TailBefore(MultiChatObject lane, int earlier)
    {
        float tail = MultiChatObject.End;
        for (int i = 0; i < earlier; i++)
            tail = MathF.Max(tail, lanes[i].TailFor(lane));
        return tail;
    }
}
