namespace Rosette.Client.Racing;

/// <summary>The pages of the pause menu, in the order of their titles.</summary>
public enum PuzzleMenuType { Top, Settings, Confirm, GiveUp }

/// <summary>The pause menu: a list and its three panels. Back leads from a panel to the list, and from there to the race.</summary>
public sealed class PuzzleMenu : Node
{
    private readonly Race race;
    private readonly RaceHud hud;
    private readonly Curtain curtain = new(Colors.Veil) { Alpha = 0 };
    private readonly PuzzleMenuList list;
    private readonly PuzzleMenuTitle title;
    private PuzzleMenuBase? panel;
    private PuzzleMenuType? chosen;

    public PuzzleMenu(Race race, RaceHud hud)
    {
        this.race = race;
        this.hud = hud;
        Z = RaceDepths.Menus;
        Add(curtain, list = new PuzzleMenuList(race) { Chosen = type => chosen ??= type }, title = new PuzzleMenuTitle(BackMenu));
    }

    public static string TitleOf(PuzzleMenuType type) => TextManager.GetTexts("puzzlemenu/menu")[(int)type];

    /// <summary>Runs the menu until it has closed, and tells whether the player gives the race up.</summary>
    public async Routine<bool> Show()
    {
        try
        {
            // The title would cover the rivals' gauges by half.
            hud.Enemies.FadeTo(0, GlobalConfig.MenuInTime);
            curtain.FadeTo(1, GlobalConfig.MenuInTime);
            title.Show();
            while (await ChooseFromList() is var type and not PuzzleMenuType.Top)
            {
                await list.Hide();
                if (await ChangeMenu(type) && type == PuzzleMenuType.GiveUp)
                    return true;
            }

            hud.Enemies.FadeTo(1, GlobalConfig.MenuOutTime, Ease.QuadIn);
            curtain.FadeTo(0, GlobalConfig.MenuOutTime, Ease.QuadIn);
            title.Hide();
            await list.Hide();
            return false;
        }
        finally
        {
            hud.Enemies.StopTweens();
            hud.Enemies.Alpha = 1;
            Destroy();
        }
    }

    /// <summary>A tap counts only while the list stands still.</summary>
    private async Routine<PuzzleMenuType> ChooseFromList()
    {
        title.SetText(TitleOf(PuzzleMenuType.Top));
        using (App.Current.InputLock.Hold(nameof(PuzzleMenuList)))
            await list.Show();
        chosen = null;
        await Until(() => chosen != null);
        return chosen!.Value;
    }

    private async Routine<bool> ChangeMenu(PuzzleMenuType type)
    {
        title.SetText(TitleOf(type));
        panel = type switch
        {
            PuzzleMenuType.Settings => new PuzzleOption(hud),
            PuzzleMenuType.Confirm => new PuzzleItemConfirm(race.Treasures),
            _ => new PuzzleGiveup(isRetry: false),
        };

        // The back button stays within reach in front of the menu's own panels, but of no other dialog.
        title.Z = Depths.Window - Z - 1;
        bool isConfirmed = await panel.Show();
        title.Z = 0;
        return isConfirmed;
    }

    private void BackMenu()
    {
        if (panel.Exists())
            panel.Hide();
        else
            chosen ??= PuzzleMenuType.Top;
    }
}
