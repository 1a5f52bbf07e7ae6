using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.RaceEntry;

/// <summary>A list of races, or of the stages of one.</summary>
public abstract class PlateListScreen<T> : MenuBase where T : class
{
    private const float SideSlideTime = 0.15f;
    private const int FewestOpenRows = 3;

    private readonly float roomAbove;
    private readonly WaitingTeam team = new();
    private readonly Node underList = new();
    private int count = 1;
    private float restingAt;

    /// <param name="roomAbove">What the tabs of the title bar take.</param>
    protected PlateListScreen(float roomAbove)
    {
        this.roomAbove = roomAbove;
        List = new(Row) { Gap = 4 };
        underList.Add(team);
        Add(List, underList, new LayoutAdjuster(Place));
    }

    protected PagedList<T> List { get; }

    private Box Room => new(Area.Left + 7, Area.Top - roomAbove, Area.Right - 7, Area.Bottom);

    public override void In()
    {
        CommonScrollBar.Instance.SetData(List.Scroll);
        restingAt = List.Scroll.Offset;
        team.Room = Room with { Top = Room.Top + restingAt - 2 * List.Scroll.Padding - count * (List.RowLength + List.Gap) };
        base.In();
        if (AnimType == MenuAnimType.ScrollListHigh)
            Run(SlideFromTheSide());
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        underList.Y = List.Scroll.Offset - restingAt;
    }

    protected abstract Node Row(T thing);

    /// <param name="share">What each thing may take, to fill the screen together.</param>
    protected virtual float RowLength(float share) => RacePlate.PlateHeight;

    /// <summary>Shows the things from the top, or from a row.</summary>
    /// <param name="closed">How many of them are still closed. Blanks let a few open rows scroll up from under those.</param>
    protected void Show(IReadOnlyList<T> things, int closed, int firstRow, bool fromTheSide)
    {
        AnimType = fromTheSide ? MenuAnimType.ScrollListHigh : MenuAnimType.Default;
        count = Math.Max(1, things.Count);
        team.Active = things.Count > 0;
        List.Show([]);
        Place();
        List.Show(things, atLeast: closed == 0 ? 0 : closed + FewestOpenRows);
        List.Scroll.JumpTo(Math.Max(0, firstRow));
    }

    private void Place()
    {
        List.RowLength = RowLength((Room.Height - 2 * List.Scroll.Padding - (count - 1) * List.Gap) / count);
        List.Area = Room;
    }

    private async Routine SlideFromTheSide()
    {
        using IDisposable hold = App.Current.InputLock.Hold("race list");
        List.X = App.Width;
        await List.MoveTo(Vector2.Zero, SideSlideTime, Ease.Linear).Done;
    }
}
