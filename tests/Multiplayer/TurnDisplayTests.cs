/*
 * Checks what each player sees during a race on a TestField: the words and banner of the turn
 * display, the stamps and the chat that sends them. The games share one race but each has its own
 * screen, so a test acts in one game, lets frames pass with TurnOf, Seconds or Until, and then
 * reads the screens of the others. HasBanner and Words reduce a display to values that can be
 * compared.
 */
using Rosette.Client.Multiplayer;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class TurnDisplayTests
{
    [Fact]
    public void Each_player_reads_whose_turn_it_is_and_who_comes_next()
    {
        using var field = new TestField(players: 3, RaceScenes.FourRivals(stamina: 5_000_000, speed: 10));
        Racer host = field.TurnOf(0);
        Assert.Equal([true, false, false], field.All.Select(HasBanner));
        Assert.Equal("NEXT Rider2 THEN Rider3 Rider1 is thinking... You're up next", Words(field[1]));
        Assert.EndsWith("2 turns until yours", Words(field[2]));

        // The countdown is on the screen of the player whose turn it is and on no other, so just
        // the host sees its digits.
        field.Seconds(2.5f);
        Assert.Equal([true, false, false], field.All.Select(static racer => racer.Game.Sees("09")));

        host.Drag();
        field.Until(() => Words(field[2]).Contains("is on the move!"));
        field.TurnOf(1);
        Assert.Equal("NEXT Rider3 THEN Rider1 Rider2 is thinking... 2 turns until yours", Words(host));

        // Rider2 dies in his own turn, which passes to Rider3. The host was two turns away and is
        // now next.
        field.Kill(1);
        field.Seconds(2);
        Assert.Equal("NEXT Rider1 LEFT Rider2 Rider3 is thinking... You're up next", Words(host));
    }

    [Fact]
    public void A_stamp_flies_on_all_screens_and_the_chat_closes_on_the_own_turn_and_when_nobody_listens()
    {
        using var field = new TestField(players: 2, RaceScenes.FourRivals(stamina: 5_000_000, speed: 10));
        Racer host = field.TurnOf(0);
        MultiChat chat = field[1].Screen!.Find<MultiChat>()!;

        OpenChat();
        field[1].Game.Tap("Nice one!");
        // This call must leave no stamp: Assert.Single below finds just the tapped one on each
        // screen.
        field[1].Forge(RelayCall.ReceiveChatData, -7, -1);
        field.Seconds(1);

        foreach (Racer racer in field.All)
        {
            Label stamp = Assert.Single(racer.Screen!.Find<MultiChatReceiver>()!.All<Label>());
            Assert.Equal(("Nice one!", PlayerBadge.Inks[1]), (stamp.Text, stamp.Color));
        }

        Assert.True(chat.IsActive);
        host.Drag();
        field.TurnOf(1);
        field.Until(() => !chat.IsActive);

        // A stamp leaves it open: the next quick tap would hit what lies beneath.
        OpenChat();
        field[1].Game.Tap("Thanks!");
        field.Seconds(1);
        Assert.True(chat.IsActive);

        field.Kill(0);
        field.Until(() => chat is { IsLock: true, IsActive: false });

        void OpenChat()
        {
            field[1].Game.Tap(chat.Find<Button>(static button => button.Look == "button-chat")!);
            field.Seconds(1);
        }
    }

    /// <summary>
    /// Tells the banner by its form, an active sprite without children directly under the display.
    /// </summary>
    private static bool HasBanner(Racer racer) =>
        racer.Screen!.Find<TurnDisplay>()!.Children.Any(static part => part is Sprite { Active: true, Children.Count: 0 });

    /// <summary>What the display says of the turn, without the digits of the countdown.</summary>
    private static string Words(Racer racer) => string.Join(
        ' ',
        racer.Screen!.Find<TurnDisplay>()!.All<Label>()
            .Where(static label => label.Alpha > 0 && label.Text.Any(char.IsLetter))
            .Select(static label => label.Text));
}
