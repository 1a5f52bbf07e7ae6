/*
 * Opens team, icon and book screens for sample players. The three editor pages differ in player,
 * team and screen height, and share Editing, which sets the managers' state before it builds the
 * screen. The other pages need no such step and open their screen directly.
 */
using Rosette.Client.Farm;
using Rosette.Client.Horses;

namespace Rosette.Gallery;

public static class TeamEditPages
{
    [Gallery("Teams/Editor", Frames = [120])]
    public static Node Editor() => Editing(Samples.Veteran, teamId: 1);

    [Gallery("Teams/Editor on a short screen", Frames = [120], IsShort = true)]
    public static Node ShortEditor() => Editing(Samples.Crowded, teamId: 2);

    [Gallery("Teams/Empty team", Frames = [120])]
    public static Node Empty() => Editing(Samples.Veteran, teamId: 3);

    [Gallery("Teams/Member list")]
    public static Node Members() => Samples.Veteran.Opens(static () =>
    {
        var list = new TeamSelect();
        // ShowList comes before the return, so the screen is handed over with its list already
        // asked for.
        list.ShowList(place: 1);
        return list;
    });

    [Gallery("Teams/Icon editor", Frames = [120])]
    public static Node IconEditor() => Samples.Newcomer.Opens<IconTeamMain>();

    [Gallery("Teams/Icon page")]
    public static Node IconPage() => Samples.Veteran.Opens(static () => new IconTeamItem(teamId: 1, static _ => { }, static () => { }));

    [Gallery("Books/Horse book")]
    public static Node Book() => Samples.Veteran.Opens<NewCollectionMain>();

    [Gallery("Books/Horse book of a newcomer", Frames = [120])]
    public static Node NewBook() => Samples.Newcomer.Opens<NewCollectionMain>();

    [Gallery("Books/Plain book")]
    public static Node PlainBook() => Samples.Veteran.Opens<CollectionMain>();

    private static Scene Editing(SamplePlayer player, int teamId) => player.Opens(() =>
    {
        TutorialManager.UpdateHelpMessage(HelpMessageType.Team);
        // This runs inside the factory given to Opens, ahead of the constructor below, so that
        // TeamMain is built with the wanted team already in use.
        UserDataManager.ChangeUseTeam(teamId);
        return new TeamMain();
    });
}
