/*
 * Shows a snapshot of the account, Figures, and keeps the last one drawn in shown. LateUpdate
 * takes a new snapshot each frame and calls Refresh only if a value differs; the constructor calls
 * it once to fill the bar. The entry points are left to EntryPointClock, which compares for
 * itself. Buttons laid over the rank plate and the experience bar take the taps, and LateUpdate
 * sets from the lock flags whether they answer.
 */
namespace Rosette.Client.Menus;

/// <summary>
/// The header of the menus: rank, name, experience, horse shoes, money and entry points. It follows the account copy by itself,
/// at the end of the frame in which that changes.
/// </summary>
public sealed class HeaderManager : MenuBar
{
    public const float BarHeight = 52;

    private const float UpperLine = -11;
    private const float LowerLine = -28.5f;
    private const float NameLeft = 52;
    private const float NameWidth = 98;
    private const float CrownWidth = 19;

    private readonly RankPlate rank = new() { At = new(25, -24), Zoom = 0.92f };
    private readonly CrownIcon crown = new() { At = new(NameLeft + 8, UpperLine), Zoom = 0.7f };
    private readonly Label name = new(Styles.Value.OnCloth()) { Y = UpperLine, Anchor = Anchor.Left, IsPlain = true };
    private readonly HeaderGauge experience = new(94, "gauge-experience") { At = new(98, LowerLine) };
    private readonly Purse shoes = new("shoe-gold", 58) { At = new(191, UpperLine) };
    private readonly Purse money = new("coin", 80) { At = new(276, UpperLine) };
    private readonly EntryPointClock entryPoints = new() { At = new(163, LowerLine) };
    private readonly Button rankButton;
    private readonly Button expButton;
    private Figures shown;

    internal HeaderManager()
    {
        Z = Depths.Header;
        rankButton = new Button { At = rank.At, Size = rank.Size, Tapped = MainMenuLogic.TouchPlayerRecord };
        // Taller than the bar it covers, 28 against 12, to be easier to hit.
        expButton = new Button { At = experience.At, Size = new(experience.Width, 28), Tapped = ShowExperience };
        Add(
            new Sprite("header") { Anchor = Anchor.TopLeft },
            rank,
            crown,
            name,
            experience,
            shoes,
            money,
            entryPoints,
            rankButton,
            expButton);
        Refresh(Figures.Now);
    }

    /// <summary>Null outside the main menu.</summary>
    public static HeaderManager? Instance => MainMenuLogic.Instance?.Header;

    /// <summary>Whether the rank plate opens the player's record: not while a record is shown.</summary>
    public bool RankButtonEnabled { get; set; } = true;

    /// <summary>Whether none of its buttons answers.</summary>
    public bool IsLocked { get; internal set; }

    /// <summary>Puts the header behind a node, such as a show that covers it.</summary>
    public void SetPositionBehind(Node target, float offset = 1) => Z = target.StageZ + offset;

    public void RestorePositionBehind() => Z = Depths.Header;

    protected override void LateUpdate()
    {
        // Set anew each frame, so a value given to these buttons elsewhere lasts only until the
        // next pass; use IsLocked or RankButtonEnabled instead.
        expButton.Enabled = entryPoints.Enabled = !IsLocked;
        rankButton.Enabled = RankButtonEnabled && !IsLocked;
        if (Figures.Now is var now && now != shown)
            Refresh(now);
    }

    private void Refresh(Figures now)
    {
        shown = now;
        rank.Show(now.Rank, now.Plate);
        crown.SetDatas(now.Crown);
        name.Text = now.Name;
        // SetDatas must have run, as it decides whether the crown is active. With a crown the name
        // starts at 71 and may be 79 wide, without one at 52 and 98, so its right limit stays at
        // 150.
        name.X = NameLeft + (crown.Active ? CrownWidth : 0);
        name.MaxWidth = NameLeft + NameWidth - name.X;
        shoes.Text = $"{now.Shoes:N0}";
        money.Text = $"{now.Money:N0}";
        // The last rank has no next one to measure against, so its bar is full. Otherwise 300
        // gained with 700 to go fills 0.3, and the 1 in Math.Max keeps 0 and 0 from dividing by
        // zero.
        if (now.Rank == PlayerRank.Last)
            experience.Show(TextManager.GetText("common/header/lastRank"), share: 1);
        else
            experience.Show(TextManager.Format("common/header/nextExp", now.NextExp), now.Exp / Math.Max(1f, now.Exp + now.NextExp));
    }

    private void ShowExperience()
    {
        string format = shown.Rank == PlayerRank.Last ? "common/header/lastExpFormat" : "common/header/expFormat";
        // Takes the figures from shown, so the window agrees with the bar.
        PopupWindow.Show(TextManager.Format(format, shown.Exp, shown.NextExp), expButton);
    }

    /// <summary>
    /// A record struct compares by value, which is how LateUpdate notices a change. Whatever
    /// Refresh draws has to be a member here, or its changes alone won't redraw the header.
    /// </summary>
    private readonly record struct Figures(
        string Name, GrandPrixStatus Crown, int Rank, int Plate, int Exp, int NextExp, int Shoes, long Money)
    {
        /// <summary>
        /// The plate number is 0 until the basic info is known, and RankPlate draws that like plate
        /// 1.
        /// </summary>
        public static Figures Now => new(
            UserDataManager.GetNickname(),
            UserDataManager.GetGrandPrixStatus(),
            UserDataManager.GetRank(),
            NwCmdBasicInfo.Known?.PlateNo ?? 0,
            UserDataManager.GetExp(),
            UserDataManager.GetNextExp(),
            UserDataManager.GetGoldHorseShoe(),
            UserDataManager.GetMoney());
    }
}
