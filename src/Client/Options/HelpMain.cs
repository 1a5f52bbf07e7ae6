using Rosette.Client.Menus;

namespace Rosette.Client.Options;

/// <summary>The handbook: its groups, then the entries of one, then the text of an entry.</summary>
public sealed class HelpMain : MenuPage
{
    protected override IEnumerable<MenuRow> Rows =>
        from topic in HelpManager.Data.Groups
        where topic.Titles.Any(static entry => entry.Description != "")
        select new MenuRow(topic.GroupName, topic.Icon, () => Run(Enter<HelpEntries>(entries => entries.Group = topic)));

    public override void In()
    {
        MainMenuLogic.ReachTutorialMenu();
        base.In();
    }

    private void Read(HelpTitleData entry) => Run(Enter<HelpDetail>(detail => detail.Entry = entry));

    /// <summary>The entries of one group.</summary>
    public sealed class HelpEntries : MenuPage
    {
        public HelpGroupData Group { get; set; } = new("", []);

        protected override IEnumerable<MenuRow> Rows =>
            Group.Titles.Select(entry => new MenuRow(entry.TitleName, null, () => Above<HelpMain>()?.Read(entry)));

        public override void In()
        {
            base.In();
            TitleBoardManager.Instance.SetTitleText(Group.GroupName, isTextManager: false);
        }
    }

    /// <summary>The text of one entry.</summary>
    public sealed class HelpDetail : MenuBase
    {
        public HelpTitleData Entry { get; set; } = new("", "");

        public override void In()
        {
            var paper = new WindowPanel(nameof(HelpDetail), Entry.Description)
            {
                At = Area.Middle,
                Chosen = static _ => TitleBoardManager.Instance.TouchBack(),
            };
            paper.Title.Text = Entry.TitleName;
            Clear();
            Add(paper);
            base.In();
            TitleBoardManager.Instance.SetTitleText(Entry.TitleName, isTextManager: false);
        }
    }
}
