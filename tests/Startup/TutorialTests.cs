/*
 * Checks the tutorial's messages, help flags and phases, and the reading of callback addresses.
 * The tutorial tests call the static TutorialManager inside Do, so it works on the game just
 * started, and read the outcome from its answers and from the preferences. The address test needs
 * no game, as Analyse takes plain text.
 */
using Rosette.Client.Transfer;

namespace Rosette.Tests;

public sealed class TutorialTests
{
    [Fact]
    public void Each_phase_begins_with_its_own_message()
    {
        using TestGame game = TestGame.Start();
        IReadOnlyList<string> messages = TextManager.GetTexts("message", TextType.TutorialMenu);

        // Two calls in a row give two successive messages, here 4 and 5. Phase1 comes last to show
        // that a start goes back to message 0 even after End.
        Assert.Equal([messages[4], messages[5]], Told(TutorialPhase.Phase2));
        Assert.Equal([messages[10], messages[11]], Told(TutorialPhase.Phase3));
        Assert.Equal([messages[12], messages[13]], Told(TutorialPhase.End));
        Assert.Equal([messages[0], messages[1]], Told(TutorialPhase.Phase1));

        string[] Told(TutorialPhase phase) => game.Do(() =>
        {
            TutorialManager.StartTutorial(phase);
            return new[] { TutorialManager.GetTutorialMenuMessage(), TutorialManager.GetTutorialMenuMessage() };
        });
    }

    /// <summary>
    /// The flags are stored as a list with commas. Sell owns the fifth place, so that one ends as
    /// true. Missing entries and words such as "yes" count as false.
    /// </summary>
    [Theory]
    [InlineData(null, "false,false,false,false,true")]
    [InlineData("true,yes", "true,false,false,false,true")]
    [InlineData("true,true,true,true,true,true,true,true,true", "true,true,true,true,true")]
    public void What_has_been_explained_once_is_remembered(string? before, string after)
    {
        const string Name = "TutorialManager_HelpStatus";
        using TestGame game = TestGame.Start();
        game.Do(() =>
        {
            App.Current.Preferences.Set(Name, before);
            // Asked before the message is fetched, because afterwards the flag has to be set in
            // any case.
            bool wasRead = TutorialManager.IsAlreadyReadHelpMessage(HelpMessageType.Sell);
            Assert.NotEqual("", TutorialManager.GetHelpMessage(HelpMessageType.Sell));

            // Only the row of nine flags is longer than 20 characters (44); "true,yes" has 8, and
            // null compares as false.
            Assert.Equal(before?.Length > 20, wasRead);
            Assert.True(TutorialManager.IsAlreadyReadHelpMessage(HelpMessageType.Sell));
            string now = App.Current.Preferences.GetText(Name)!;
            Assert.StartsWith(after, now);
            // The list is written with MaxNum entries, however many it had before.
            Assert.Equal((int)HelpMessageType.MaxNum, now.Split(',').Length);
        });
    }

    [Fact]
    public void A_replayed_lesson_leaves_the_stored_phase_unchanged()
    {
        using TestGame game = TestGame.Start();
        game.Do(() =>
        {
            TutorialManager.CurPhase = TutorialPhase.End;

            TutorialManager.StartTutorialFromHelp(TutorialPhase.Phase2);
            // Starting without a phase must keep the replayed Phase2 and not return to End.
            TutorialManager.StartTutorial();
            Assert.Equal(TutorialPhase.Phase2, TutorialManager.CurPhase);
            Assert.True(TutorialManager.IsUseTutorialTeam());
            Assert.Equal(-1, App.Current.Preferences.GetInt("TutorialManager_phase"));

            TutorialManager.StartTutorialFromHelp(TutorialEndType.Enhance);
            Assert.Equal(TutorialPhase.End, TutorialManager.CurPhase);
            Assert.True(TutorialManager.CheckTutorialPhase(TutorialPhase.Register));
            Assert.False(TutorialManager.CheckTutorialEvolution());

            TutorialManager.EndTutorialFromHelp();
            Assert.False(TutorialManager.IsInTutorial);
        });
    }

    /// <summary>
    /// The first row has a piece without "=", which does no harm. In the second the type comes from
    /// the beginning, not from the "to" value, and the data ends at its second "=" without being
    /// decoded. A repeated key or an unknown name gives None and no data.
    /// </summary>
    [Theory]
    [InlineData("any://account_transfer?data=AB&x=1&empty", CustomURLType.AccountTransfer, "AB")]
    [InlineData("//account_link?to=//account_transfer?&data=A%20B=C", CustomURLType.AccountLink, "A%20B")]
    [InlineData("//account_link?data=A&data=B", CustomURLType.None, "")]
    [InlineData("//gacha?data=A", CustomURLType.None, "")]
    public void Callback_urls_are_parsed(string message, CustomURLType type, string data)
    {
        CustomURL url = CustomURL.Analyse(message);

        Assert.Equal((type, data), (url.Type, url.GetParameter("data")));
    }
}
