/*
 * Shows scroll lists that are long, in columns, nested or jumping to a far row. Each page
 * configures a list and hands it to Filled, which derives the button size from it.
 */
namespace Rosette.Gallery;

public static class ListPages
{
    [Gallery("Engine/List of a thousand rows")]
    public static Node Thousand() => Filled(new ScrollList { Size = new(300, 480), RowLength = 44 }, 1000);

    [Gallery("Engine/List as a grid")]
    public static Node Grid() => Filled(new ScrollList { Size = new(300, 400), RowLength = 60, Columns = 4 }, 100);

    /// <summary>The direction of a drag decides which list follows it.</summary>
    [Gallery("Engine/Lists in a list")]
    public static Node Nested()
    {
        var outer = new ScrollList { Size = new(300, 400), RowLength = 70 };
        outer.Fill(12, _ => Filled(new ScrollList { Size = new(300, 70), RowLength = 90, Horizontal = true }, 20));
        return outer;
    }

    [Gallery("Engine/List flicked", Frames = [20, 40, 120])]
    public static Node Flicked()
    {
        ScrollList list = Filled(new ScrollList { Size = new(300, 400), RowLength = 44 }, 1000);
        // Comes after the filling, so that there are rows to travel to.
        list.JumpTo(500, gently: true);
        return list;
    }

    /// <summary>
    /// Size, RowLength, Columns and Horizontal must be set before the call, since the button size
    /// is read from them. Four columns in a width of 300 give 300 / 4 - 6 = 69 across and the full
    /// row length along; the 6 leaves a gap between neighbours.
    /// </summary>
    private static ScrollList Filled(ScrollList list, int count)
    {
        float along = list.RowLength;
        float across = (list.Horizontal ? list.Height : list.Width) / list.Columns - 6;
        Vector2 size = list.Horizontal ? new(along, across) : new(across, along);
        list.Fill(count, index => new Button($"{index + 1}", "row") { Size = size });
        return list;
    }
}
