namespace Rosette.Shared;

/// <summary>The kinds of text. A feature's file in content/texts has a section for each that it uses, beginning small.</summary>
public enum TextType
{
    /// <summary>Labels and captions of the screens.</summary>
    Normal,

    /// <summary>Errors that the player has to acknowledge.</summary>
    Assert,

    /// <summary>Titles of the screens, by their class.</summary>
    TitleBoard,

    /// <summary>The line in the footer, by the screen's class.</summary>
    InfoBar,

    /// <summary>Title, detail and buttons of the dialogs.</summary>
    CommonWindow,

    /// <summary>What new players are told in the menus, and help.</summary>
    TutorialMenu,

    /// <summary>What new players are told in their first races.</summary>
    TutorialGame,

    /// <summary>Words that no name may contain.</summary>
    NgWord,
}
