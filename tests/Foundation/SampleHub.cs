using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>The menus in small: a hub with three screens, of which each leads a level deeper.</summary>
public sealed class ShellScene() : MenuPreview(new SampleHub());

public sealed class SampleHub : MenuBase
{
    public override void In()
    {
        TitleBoardManager.Instance.ClearCallbacks();
        base.In();
        Run(Switch<SampleRaceList>(list => list.Picked = race => Run(ShowRace(race))));
    }

    private async Routine ShowRace(string race) =>
        await Enter<SampleRaceScreen>(screen => (screen.Race, screen.Entered) = (race, () => Run(Enter<SampleTeamScreen>())));
}

public sealed class SampleRaceList : MenuBase
{
    public SampleRaceList()
    {
        string[] races = ["Clover Meadow Stakes", "Sunrise Handicap", "Harbour Mile", "Rosette Cup", "Night of Legends"];
        string[] looks = ["row-normal", "row-normal", "row-allies", "row-ranking", "row-legend"];
        for (int i = 0; i < races.Length; i++)
        {
            string race = races[i];
            Add(new Button
            {
                At = new(160, -154 - i * 62),
                Size = new(304, 56),
                Look = looks[i],
                Tapped = () => Picked(race),
            });
            Children[i].Add(new Label(race) { At = new(-84, 6), Anchor = Anchor.Left, Font = Font.Black, TextSize = 14 });
        }
    }

    public Action<string> Picked { get; set; } = static _ => { };

    public override void In()
    {
        TitleBoardManager title = TitleBoardManager.Instance;
        title.SetTitleText("Choose a Race", isTextManager: false);
        title.SetRaceCallback(static () => { }, static () => { }, null);
        title.InBoard(TitleBoardType.RaceNormalTop);
        base.In();
    }
}

public sealed class SampleRaceScreen : MenuBase
{
    private readonly Label name;

    public SampleRaceScreen() => Add(
        new Sprite("panel") { At = new(160, -190), Size = new(300, 170) },
        name = new Label { At = new(160, -130), Font = Font.Black, TextSize = 17 },
        new Label("Nine rivals, three laps, and a lot of mud. Horses that like dirt will love it.")
        {
            At = new(160, -190), WrapWidth = 260, Align = Align.Center,
        },
        new Button("Enter") { At = new(160, -320), Size = new(180, 44), Tapped = () => Entered() });

    public string Race { set => name.Text = value; }

    public Action Entered { get; set; } = static () => { };

    public override void In()
    {
        TitleBoardManager.Instance.SetTitleText("Today's Race", isTextManager: false);
        TitleBoardManager.Instance.InBoard(TitleBoardType.WithBackBtn);
        base.In();
    }
}

public sealed class SampleTeamScreen : MenuBase
{
    public SampleTeamScreen()
    {
        AnimType = MenuAnimType.UpDown;
        for (int i = 0; i < 6; i++)
            Add(new Sprite("rank-plate") { At = new(60 + i % 3 * 100, -170 - i / 3 * 100), Size = new(76, 76) });
        Add(new Button("Ask", "button-claret") { At = new(160, -360), Tapped = () => Run(Ask()) });
    }

    public override void In()
    {
        TitleBoardManager.Instance.SetTitleText("Your Team", isTextManager: false);
        TitleBoardManager.Instance.InBoard(TitleBoardType.Sort, "Level");
        base.In();
    }

    private static async Routine Ask()
    {
        if (await CommonWindow.Ask("Select", "Shall these six run together?") == 0)
            await CommonWindow.Ask("Confirm", "Then off they go!");
    }
}
