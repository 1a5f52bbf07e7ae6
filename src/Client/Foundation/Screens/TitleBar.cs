namespace Rosette.Client;

/// <summary>The title bar that a screen asks for.</summary>
/// <param name="SubText">A short text at the right, such as the order of a list.</param>
/// <param name="Extra">What the button at the right does, if the type has one.</param>
/// <param name="ExtraSub">What the second button does.</param>
public sealed record TitleBar(TitleBoardType Type, string SubText = "", Action? Extra = null, Action? ExtraSub = null)
{
    /// <summary>The bar slides out of the way.</summary>
    public static TitleBar None { get; } = new(TitleBoardType.Normal);

    /// <summary>The title, and a back button if there is a way back.</summary>
    public static TitleBar Plain => new(TitleBoardManager.Instance.HasCallback ? TitleBoardType.WithBackBtn : TitleBoardType.Normal);

    public void Show()
    {
        if (ReferenceEquals(this, None))
            TitleBoardManager.Instance.OutBoard();
        else
            TitleBoardManager.Instance.InBoard(Type, SubText, Extra, ExtraSub);
    }
}
