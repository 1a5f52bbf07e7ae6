/*
 * Plays the reveal of a player's place among all players, on a panel with a pyramid above a plate
 * of texts. SetData must store the record before the opening animation ends, because EndInAnim
 * then starts PlayPyramidAnim, which reads it on each frame. That loop raises the light, spins
 * title and number, and counts the percentage down from 100, then writes the record's real values
 * over them. Once the closing animation ends the menu destroys itself.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>Where a record stands among all players: the pyramid fills up to the title while names and numbers spin.</summary>
public sealed class PlayerRecordRanking : MenuBase
{
    // A frame each.
    private const int Steps = 150;
    /// <summary>
    /// 150 / 3 = 50, so the large percentage changes at steps 50, 100 and 150, the last of them on
    /// the final step of the loop.
    /// </summary>
    private const int StepsBetweenShouts = Steps / 3;

    // The fill ends so many times as fast as its start.
    private const float SpeedUp = 5;

    /// <summary>
    /// Needs at least one entry: SetData reads names[0], and the animation takes the step modulo
    /// the count.
    /// </summary>
    private readonly IReadOnlyList<string> names = TextManager.GetTexts("userrank/pyramidGauging/rankNames");
    private readonly RankPyramid pyramid;
    private readonly RankPlate rosette = new() { X = -116, Zoom = 1.1f };
    private readonly Label title = new(Styles.Name) { At = new(-84, 10), Anchor = Anchor.Left, MaxWidth = 136 };
    private readonly Label place = new(Styles.Text) { At = new(-84, -11), Anchor = Anchor.Left, MaxWidth = 136 };
    private readonly Label percent = new(Styles.Title.In(Colors.Claret)) { X = 98, MaxWidth = 80 };
    /// <summary>
    /// Starts as an empty record, so the animation has something to read even before SetData.
    /// </summary>
    private NwDataUserRank record = new();

    public PlayerRecordRanking()
    {
        Preload("pyramid");
        var sky = new Sprite("panel-night") { Size = new(RecordPanel.PanelWidth, RankPyramid.FullHeight + 18) };
        sky.Add(pyramid = new RankPyramid(names) { At = new(32, -RankPyramid.FullHeight / 2) });
        var frame = new Sprite("panel") { Size = new(RecordPanel.PanelWidth, 58), Nodes = [rosette, title, place, percent] };
        var both = new Column(sky, frame) { Gap = 3 };
        Add(both, new LayoutAdjuster(() => both.At = Area.Middle));
    }

    public void SetData(NwDataUserRank record)
    {
        this.record = record;
        rosette.Show(record.Rank, record.PlateNo);
        pyramid.Fill(0);
        pyramid.Caption.Text = percent.Text = Percent(100);
        title.Text = names[0];
        place.Text = Place("");
    }

    protected override void EndInAnim() => Run(PlayPyramidAnim());

    // Each showing starts afresh, and its pictures are large.
    protected override void EndOutAnim() => Destroy();

    private static string Percent(float value) => TextManager.Format("userrank/pyramidGauging/dataPercent", value);

    private static string Place(object number) => TextManager.Format("userrank/pyramidGauging/rankDetail", number);

    /// <summary>
    /// Jumps to one and a half times the size and shrinks back to 1 within five clock steps.
    /// </summary>
    private static void Emphasise(Label label)
    {
        label.Zoom = 1.5f;
        label.ScaleTo(1, 5 * Clock.Step, Ease.Linear);
    }

    private async Routine PlayPyramidAnim()
    {
        await Seconds(0.25f);
        float lastShouted = 0;
        for (int step = 1; step <= Steps; step++)
        {
            float share = (float)step / Steps;
            float shown = MathF.Round(float.Lerp(100, record.DistributionPercentage, share), 1);
            // Share times the speed factor runs from 0 to 1, slowly at first: halfway it is 0.5 *
            // 3 / 5 = 0.3. PlateNo / Steps scales that to the player's own step, so plate 6 of 15
            // ends at 0.4. The product is a float from the left on, so nothing is cut by integer
            // division.
            pyramid.Fill(share * float.Lerp(1, SpeedUp, share) / SpeedUp * record.PlateNo / RankPyramid.Steps);
            pyramid.Caption.Text = Percent(shown);
            title.Text = names[step % names.Count];
            place.Text = Place(App.Current.Random.Next(1_000_000, 9_999_999));
            if (step % StepsBetweenShouts == 0)
            {
                // Shouts whole numbers, but falls back to one decimal when the whole number would
                // repeat. For a record of 98.8 the shouts are 100, 99 and then 98.8, since 98.8
                // rounds to 99 again.
                float whole = MathF.Round(shown);
                percent.Text = Percent(whole == lastShouted ? shown : whole);
                lastShouted = whole;
                Emphasise(percent);
            }

            await NextFrame;
        }

        title.Text = TextManager.Format("userrank/pyramidGauging/rankCaption", record.PresentTitle);
        pyramid.Caption.Text = percent.Text = Percent(record.DistributionPercentage);
        place.Text = Place(record.DistributionRank);
        Emphasise(pyramid.Caption);
        Emphasise(place);
    }
}
