using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>What the main button of the <see cref="HorseSelectWindow"/> offers.</summary>
public enum ButtonSetType
{
    /// <summary>To choose the horse or the helper.</summary>
    Default,

    /// <summary>The horse is a favourite: to take the mark away.</summary>
    FavoriteOn,
    FavoriteOff,

    /// <summary>The friend is a favourite: to take the mark away.</summary>
    FriendOn,

    /// <summary>To mark the friend as a favourite. A further button removes the friend.</summary>
    FriendOff,

    /// <summary>To put another horse in this place of the team.</summary>
    ConfirmOn,
}

/// <summary>How the player has left the <see cref="HorseSelectWindow"/> of another player's horse.</summary>
public enum HorseChoice { Back, Main, Remove, Record }

/// <summary>The window that a tap on a card opens: the horse in short, what can be done with it, and the way to its details.</summary>
public sealed class HorseSelectWindow : SubMenu
{
    private const float InnerWidth = 276;
    private const float ButtonGap = 5;

    private readonly Sprite panel = new("window") { Touchable = true };
    private HorseChoice choice;

    private HorseSelectWindow(NwDataUserHorse horse, ButtonSetType buttons, NwDataUserData? owner, Func<Routine<bool>>? record, int page)
    {
        Preload("cards", "signs");
        var frames = new Carousel(HorseSelectFrameItem.Size with { X = 300 }) { Wraps = false };
        frames.Show(2, index => index == 0 ? HorseSelectFrameItem.Status(horse) : HorseSelectFrameItem.Aptitudes(horse), page);

        List<Button> others = [];
        if (record != null)
            others.Add(Other("record", () => Run(TouchShowPlayData(record))));
        others.Add(Other("detail", () => Run(MenuHorseDetail.Show(horse))));
        if (buttons == ButtonSetType.FriendOff)
            others.Add(Other("remove", () => Answer(HorseChoice.Remove), "button-claret"));
        others.Add(Other("back", Close));
        foreach (Button button in others)
        {
            button.Width = (InnerWidth + ButtonGap) / others.Count - ButtonGap;
            button.Caption!.MaxWidth = button.Width - 12;
        }

        MainButton = new Button($"common/btn/main/{buttons}") { Size = new(InnerWidth, 38), Tapped = () => Answer(HorseChoice.Main) };
        var body = new Column(
            new HorseSelectHeading(horse, owner, InnerWidth),
            frames,
            new Node { Size = new(1, 6) },
            MainButton,
            new Row(others) { Gap = ButtonGap })
        { Gap = 3, Y = -13 };
        panel.Size = new(306, LayoutGroup.Bounds(body).Height + 52);
        panel.At = Area.Middle;
        panel.Zoom = MathF.Min(1, (Area.Height - 2) / panel.Height);
        panel.Add(new Label(horse.Master.Name, Styles.Title.OnCloth()) { Y = panel.Height / 2 - 17, MaxWidth = InnerWidth }, body);
        Add(panel);
    }

    public Button MainButton { get; }

    /// <summary>Whether the player has taken the main button.</summary>
    /// <param name="showsAptitudes">Opens at the second page.</param>
    public static async Routine<bool> Ask(
        NwDataUserHorse horse, ButtonSetType buttons = ButtonSetType.Default, bool showsAptitudes = false) =>
        await new HorseSelectWindow(horse, buttons, owner: null, record: null, showsAptitudes ? 1 : 0).Ask() == HorseChoice.Main;

    /// <summary>Shows the leader of a friend or a helper.</summary>
    /// <param name="loadRecord">
    /// Fetches the player's record and tells whether it could; the caller then shows it. Its button is there if the record is public.
    /// </param>
    public static Routine<HorseChoice> Ask(NwDataUserData player, ButtonSetType buttons, Func<Routine<bool>>? loadRecord = null) =>
        new HorseSelectWindow(player.LeaderHorse, buttons, player, player.IsPlayDataPublic ? loadRecord : null, page: 0).Ask();

    private static Button Other(string key, Action tapped, string look = "button-cream")
    {
        var button = new Button($"common/btn/{key}", look) { Height = 32, Tapped = tapped };
        button.Caption!.TextSize = Styles.Value.Size;
        return button;
    }

    private async Routine<HorseChoice> Ask()
    {
        await Open();
        return choice;
    }

    private void Answer(HorseChoice answer)
    {
        choice = answer;
        Close();
    }

    private async Routine TouchShowPlayData(Func<Routine<bool>> loadRecord)
    {
        if (await loadRecord())
            Answer(HorseChoice.Record);
    }
}
