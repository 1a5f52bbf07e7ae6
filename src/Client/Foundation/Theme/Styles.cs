namespace Rosette.Client;

/// <summary>
/// The text styles of the interface, as they stand on paper.
/// <code>new Label(name, Styles.Name.OnCloth())</code>
/// </summary>
public static class Styles
{
    /// <summary>The smallest text there may be.</summary>
    public static readonly TextStyle Fine = Ink(Font.Bold, 8);

    public static readonly TextStyle Small = Ink(Font.Bold, 10);

    public static readonly TextStyle Text = Ink(Font.Bold, 12.5f);

    /// <summary>Numbers on badges and cards.</summary>
    public static readonly TextStyle FineValue = Ink(Font.Black, 8);

    public static readonly TextStyle SmallValue = Ink(Font.Black, 10);

    public static readonly TextStyle Value = Ink(Font.Black, 12.5f);

    /// <summary>Names, rows of menus and buttons.</summary>
    public static readonly TextStyle Name = Ink(Font.Black, 15);

    /// <summary>Titles of screens and windows, and main buttons.</summary>
    public static readonly TextStyle Title = Ink(Font.Black, 17);

    /// <summary>The one number or word that a window is about.</summary>
    public static readonly TextStyle Large = Ink(Font.Black, 20);

    public static readonly Theme Theme = new()
    {
        Text = Text,
        Caption = static look => look is "button-claret" or "button-turf" or "tab" ? Name.OnCloth() : Name,
        FadedCaption = Name,
        ButtonPicture = "button-gold",
        TextFieldPicture = "panel-inset",
        ScrollBarPictures = ("scroll-track", "scroll-thumb"),
    };

    /// <summary>White with an ink outline, for cloth, dark enamel and pictures.</summary>
    public static TextStyle OnCloth(this TextStyle style) => style with { Color = Color.White, Outline = 0.13f };

    private static TextStyle Ink(Font font, float size) => new(font, size, Colors.Ink);
}
