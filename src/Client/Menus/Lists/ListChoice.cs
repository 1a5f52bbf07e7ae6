namespace Rosette.Client.Menus;

/// <summary>A number that the player chooses for a list, its order or a filter, and where that number is kept.</summary>
public sealed class ListChoice(Func<int> read, Action<int> write)
{
    public int Value { get => read(); set => write(value); }

    /// <summary>A choice that lasts only as long as its list.</summary>
    public static ListChoice Unsaved(int first = 0) => new(() => first, value => first = value);

    /// <summary>One of several numbers that are saved in one text, joined by commas. A text of another form reads as all zeros.</summary>
    public static ListChoice InText(Func<string> load, Action<string> save, int index, int count)
    {
        return new(() => Numbers()[index], Write);

        void Write(int value)
        {
            int[] numbers = Numbers();
            numbers[index] = value;
            save(string.Join(',', numbers));
        }

        int[] Numbers()
        {
            string[] parts = load().Split(',');
            bool isSound = parts.Length == count && parts.All(static part => int.TryParse(part, out _));
            return isSound ? [.. parts.Select(int.Parse)] : new int[count];
        }
    }
}
