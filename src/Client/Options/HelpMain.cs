/*
 * Leads from the groups in HelpManager.Data to the entries of one, and from there to a text or a
 * tutorial. Opening a page hands it its group, and for a text its entry, through the callback
 * given to Enter, so that In and Rows find them set. What a touched entry does is decided in
 * HelpMain.ActionOf, which the nested list fetches from the page above it. Entries of the first
 * group start a tutorial and move to the race or farm screen instead of opening a text.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Result;

namespace Rosette.Client.Options;

/// <summary>The handbook: its groups, then the entries of one, then the text of an entry.</summary>
public sealed class HelpMain : MenuPage
{
    /// <summary>The first group, whose entries replay the tutorials.</summary>
    private static HelpGroupData Lessons => HelpManager.Data.Groups[0];

    protected override IEnumerable<MenuRow> Rows =>
        HelpManager.Data.Groups.Select(topic => new MenuRow(topic.Icon, () => Open(topic), topic.GroupName));

    /// <summary>
    /// A request for the tutorial menu skips the list of groups and opens the first one at once.
    /// The request is read before ReachTutorialMenu is called, which happens with or without one.
    /// </summary>
    public override void In()
    {
        base.In();
        if (MainMenuLogic.IsRequestGoToTutorialMenu())
            Open(Lessons);
        MainMenuLogic.ReachTutorialMenu();
    }

    private static void ReplayRace(TutorialPhase phase)
    {
        // The race would take the place of one whose result has not got through.
        if (RaceReport.IsOwed)
        {
            // No tutorial has been started yet at this point, so leaving here changes nothing in
            // TutorialManager.
            MainMenuLogic.TouchResult();
            return;
        }

        TutorialManager.StartTutorialFromHelp(phase);
        MainMenuLogic.TouchTutorial();
    }

    /// <summary>
    /// The tutorial is started before the farm opens on the screen that the lesson is about.
    /// </summary>
    private static void ReplayLesson(TutorialEndType lesson, FarmPhase screen)
    {
        TutorialManager.StartTutorialFromHelp(lesson);
        MainMenuLogic.TouchFarm(screen);
    }

    private void Open(HelpGroupData topic) => Run(Enter<HelpEntries>(entries => entries.Group = topic));

    /// <summary>
    /// Lessons are told apart by position alone, so the titles of the first group must keep this
    /// order: entry 2 starts the Enhance lesson on the Enhance screen. From entry 4 on there is no
    /// action.
    /// </summary>
    private Action? ActionOf(HelpGroupData topic, int entry) => (topic == Lessons, entry) switch
    {
        (false, _) => () => Run(Enter<HelpDetail>(detail => (detail.Group, detail.Entry) = (topic, topic.Titles[entry]))),
        (true, 0) => static () => ReplayRace(TutorialPhase.Phase1),
        (true, 1) => static () => ReplayRace(TutorialPhase.Phase2),
        (true, 2) => static () => ReplayLesson(TutorialEndType.Enhance, FarmPhase.Enhance),
        (true, 3) => static () => ReplayLesson(TutorialEndType.Evolution, FarmPhase.Evolution),
        _ => null,
    };

    /// <summary>The entries of one group.</summary>
    public sealed class HelpEntries : MenuPage
    {
        public HelpGroupData Group { get; set; } = new("", []);

        /// <summary>
        /// The actions run on the HelpMain above, not on this page. Without one above, the rows
        /// have a null action.
        /// </summary>
        protected override IEnumerable<MenuRow> Rows =>
            Group.Titles.Select((entry, index) => new MenuRow(null, Above<HelpMain>()?.ActionOf(Group, index), entry.TitleName));

        public override void In()
        {
            base.In();
            TitleBoardManager.Instance.SetTitleText(Group.GroupName, isTextManager: false);
        }
    }

    /// <summary>The text of one entry.</summary>
    public sealed class HelpDetail : MenuBase
    {
        public HelpGroupData Group { get; set; } = new("", []);

        public HelpTitleData Entry { get; set; } = new("", "");

        public override void In()
        {
            // Built anew on entering, because the text depends on the entry set by the opener.
            // Whichever button is chosen leads back.
            var paper = new WindowPanel(nameof(HelpDetail), Entry.Description)
            {
                Chosen = static _ => TitleBoardManager.Instance.TouchBack(),
            };
            paper.Title.Text = Entry.TitleName;
            Clear();
            Add(new WatchedWindow(paper) { Area = Area });
            base.In();
            TitleBoardManager.Instance.SetTitleText(Group.GroupName, isTextManager: false);
        }
    }
}
