namespace Rosette.Client.Multiplayer;

/// <summary>The legend of the chat: each player's name in the colour of their stamps.</summary>
internal sealed class MultiChatColorChanger : Row
{
    /// <param name="self">This player's place among the names; -1 if they are not there.</param>
    public MultiChatColorChanger(IReadOnlyList<string> names, int self)
    {
        SelfColor = self >= 0 && self < PlayerBadge.Inks.Count ? PlayerBadge.Inks[self] : Color.Black;
        foreach ((int player, (string name, Color ink)) in names.Zip(PlayerBadge.Inks).Index())
        {
            var label = new Label(Styles.SmallValue.In(ink)) { IsPlain = true, Text = name, MaxWidth = 52 };
            Add(new Row(new PlayerBadge(player), label) { Gap = 2 });
        }
    }

    public Color SelfColor { get; }

    public static Color ToRGB(uint value) => new((byte)(value >> 16), (byte)(value >> 8), (byte)value);

    /// <summary>The own colour as it travels: 0xRRGGBB.</summary>
    public uint ToHEX() => (uint)(SelfColor.R << 16 | SelfColor.G << 8 | SelfColor.B);
}
