using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class ChatTests : IDisposable
{
    private readonly TestGame game = TestGame.Start(Samples.Newcomer);
    private readonly List<(int Index, uint Color)> sent = [];
    private readonly RaceHud hud;
    private readonly MultiChat chat;

    public ChatTests()
    {
        GameLogic race = game.Open(static () => RaceScenes.FourRivals().InBattle());
        game.WaitFor(() => race.IsWaitingForPlayer);
        hud = race.Find<RaceHud>()!;
        chat = game.Do(() => new MultiChat(hud, ["Marigold", "Bramble"], self: 1, (index, color) => sent.Add((index, color))));
        game.Do(() => race.Add(chat));
        game.Do(chat.RenewSendLimit);
    }

    private Button OpenButton => chat.Find<Button>(static button => button.Look is "button-chat" or "button-close")!;

    private string[] Flying =>
        [.. chat.Receiver.Children.Where(static lane => lane.Active).Select(static lane => lane.Find<Label>()!.Text)];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Ten_stamps_a_turn_travel_as_their_place_in_the_alphabet_and_the_senders_colour()
    {
        Open();
        Vector2 hello = chat.Find<Label>(static label => label.Text == "Hello!")!.StageAt;

        for (int i = 0; i < 6; i++)
            game.DoubleClick(hello);
        Assert.Equal(Enumerable.Repeat((4, 0x1E6FE0u), 10), sent);
        Assert.True(game.Sees("More next turn"));

        game.Do(chat.RenewSendLimit);
        Assert.False(game.Sees("More next turn"));
        game.Tap(hello);
        Assert.Equal(11, sent.Count);
    }

    [Fact]
    public void Stamps_take_the_free_lanes_first_and_an_unknown_one_is_ignored()
    {
        foreach (int index in new[] { -1, 18, int.MaxValue, 0, 1, 2, 3, 4, 5 })
            game.Do(() => chat.Receiver.ReceiveChat(index, uint.MaxValue));
        Assert.Equal(["Finish it!", "Giddy-up!", "Good race!", "Heal us!", "Hello!", "Hmm..."], Flying.Order());

        game.Do(() => chat.Receiver.ReceiveChat(17, 0));
        Assert.Contains("Wow!", Flying);
        game.WaitFor(() => Flying.Length == 0);
    }

    [Fact]
    public void Stamps_that_come_at_once_never_cover_each_other()
    {
        for (int index = 0; index < 6; index++)
            game.Do(() => chat.Receiver.ReceiveChat(index, 0));

        game.WaitFor(() =>
        {
            Box[] seen = [.. chat.Receiver.Children
                .Where(static lane => lane.Active)
                .Select(static lane => lane.Extent.Through(lane.ToStage))
                .Where(static box => box.Left < App.Width - 1 && box.Right > 0)];
            Assert.All(seen, box => Assert.Single(seen, other => other.And(box) is { Width: > 0, Height: > 0 }));
            return Flying.Length == 0;
        });
    }

    [Theory]
    [InlineData(-50, "Hello!")]
    [InlineData(-90, "Oops!")]
    [InlineData(90, "Heal us!")]
    public void A_swipe_over_a_quarter_of_the_page_turns_it_and_sends_nothing(float swipe, string shown)
    {
        Open();
        var middle = new Vector2(160, hud.CourseBottom - 40);

        game.Drag(middle, middle + new Vector2(swipe, 0));
        game.Seconds(0.5f);

        Assert.Equal([shown], ((string[])["Hello!", "Oops!", "Heal us!"]).Where(game.Sees));
        Assert.Empty(sent);
    }

    [Fact]
    public void A_touch_on_the_board_closes_the_panel_and_moves_no_block()
    {
        Open();

        game.Do(() => game.App.Touches.Down(hud.BoardMiddle));
        game.Seconds(1);

        Assert.False(chat.IsActive);
        Assert.False(hud.Board.Hand.IsDragging);
    }

    [Fact]
    public void A_locked_chat_stays_closed()
    {
        game.Tap(OpenButton);
        game.Do(chat.Lock);
        game.Seconds(1);
        game.Do(OpenButton.Tap);
        Assert.False(chat.IsActive);

        game.Do(chat.Unlock);
        game.Seconds(1);
        Open();
        Assert.True(game.Sees("Bramble"));
    }

    private void Open()
    {
        game.Tap(OpenButton);
        game.Seconds(0.6f);
    }
}
