/*
 * Shows one page of the stamp card, at most 15 days in rows of five, and stamps today's field
 * while the player watches. Show picks the page, the constructor lays out the days and remembers
 * today's item, and Start runs StampToday, which plays that item's animation. The first button is
 * disabled meanwhile, so that the stamp is seen before the board is closed with it.
 */
using Rosette.Client.Rewards;

namespace Rosette.Client.Home;

/// <summary>The stamp card: a present for each day. It can be closed once today's stamp is on it.</summary>
public sealed class LimitedLoginBonusBoard : CommonWindow
{
    private const int DaysInRow = 5;
    private const int DaysOnPage = 15;
    private const float AroundDays = 132;
    private const float StampDelay = 1.25f;

    private static readonly Vector2 Pitch = new(54, 70);

    private readonly LoginBonusItem? today;

    private LimitedLoginBonusBoard(Stamprally rally, int first, int count)
        : base(new("StampRally", size: new(298, AroundDays + Pitch.Y * Math.Max(1, (count + DaysInRow - 1) / DaysInRow))))
    {
        Panel.Detail.Y = Panel.Paper.Bottom + 12;
        for (int i = 0; i < count; i++)
        {
            // Days count from 1, while ItemInfo counts from 0.
            int day = first + i + 1;
            var item = new LoginBonusItem(day, rally.ItemInfo[day - 1], rally.GetDayNo)
            {
                At = new((i % DaysInRow - DaysInRow / 2) * Pitch.X, Panel.Paper.Top - (i / DaysInRow + 0.5f) * Pitch.Y),
            };
            Panel.Add(item);
            if (day == rally.GetDayNo)
                today = item;
        }
    }

    public static Routine<int> Show(Stamprally rally)
    {
        // Day 17 of a card of 30 starts at index 15 and shows days 16 to 30. Day 15, or a card of
        // 15 days or fewer, stays on the first page.
        int first = rally.GetDayNo > DaysOnPage && rally.ItemInfo.Length > DaysOnPage ? DaysOnPage : 0;
        return new LimitedLoginBonusBoard(rally, first, Math.Min(rally.ItemInfo.Length - first, DaysOnPage)).Ask();
    }

    protected override void Start() => Run(StampToday());

    private async Routine StampToday()
    {
        // No field is today's when the day number isn't on the page; the button then stays enabled
        // from the start.
        if (today == null)
            return;

        Panel.Buttons[0].Enabled = false;
        await Seconds(StampDelay);
        await today.PlayGetAnim();
        Panel.Buttons[0].Enabled = true;
    }

    /// <summary>One day: its number, its present, and a stamp when it has passed. A tap tells what the present is.</summary>
    private sealed class LoginBonusItem : Sprite
    {
        private const float StampedAlpha = 0.7f;

        private readonly PresentIcons icon;
        private readonly Sprite stamp = new("stamp-done") { At = new(11, -8), Size = new(26), Z = -2, Angle = 12 };

        public LoginBonusItem(int day, StamprallyInfo gift, int today) : base(day == today ? "field-focus" : "panel-inset")
        {
            Size = new(51, 66);
            var present = new Reward(gift.ItemTypeId, gift.ItemId, gift.ItemCount);
            icon = new(present, gift.ImageId, isFramed: false) { Zoom = 0.76f };
            // Past days are dimmed and stamped from the start. Today's stamp stays hidden until
            // PlayGetAnim, and its present keeps its full colour even then.
            icon.Alpha = day < today ? StampedAlpha : 1;
            stamp.Active = day < today;
            TextStyle dayStyle = Styles.FineValue.In(day == today ? Colors.Claret : Colors.Quiet);
            Add(
                new Label(TextManager.Format("login/loginBonus/NowLoginDateFormat", day), dayStyle) { Y = 25.5f },
                icon,
                new Label(TextManager.Format("login/loginBonus/receiveCountFormat", gift.ItemCount), Styles.FineValue) { Y = -25.5f },
                stamp,
                new Button { Size = Size, Z = -3, Tapped = () => PopupWindow.Show(Tell(present), this) });
        }

        public async Routine PlayGetAnim()
        {
            stamp.Active = true;
            stamp.Zoom = 4;
            stamp.Alpha = 0;
            // The fade isn't awaited: it runs beside the longer shrinking from four times the
            // size, so the stamp is opaque before it lands and the confetti bursts.
            stamp.FadeTo(1, 0.15f, Ease.Linear);
            await stamp.ScaleTo(1, 0.25f, Ease.QuadIn).Done;

            Confetti confetti = Confetti.Cannon(reach: 50);
            confetti.Z = stamp.Z;
            Add(confetti);
            confetti.Burst(28);
            SoundManager.PlaySe(SeType.GetItem);
            Zoom = 0.85f;
            await ScaleTo(1, 0.3f, Ease.BackOut).Done;
        }

        /// <summary>
        /// Trimming removes the line break that is left when the present has no purpose to tell.
        /// </summary>
        private static string Tell(Reward present) => $"{PresentItemHelper.Describe(present)}\n{Purpose.Of(present)}".TrimEnd();
    }
}
