namespace Rosette.Client.Horses;

/// <summary>
/// Lies over a horse's aptitudes, with a sign on its right edge, and tells what they do in a race. Their panel names the cost too.
/// </summary>
public sealed class AptitudeInfo : Button
{
    /// <param name="size">That of the panel with the aptitudes.</param>
    public AptitudeInfo(Vector2 size, float signY)
    {
        Size = size;

        // The sign also lies in front of the tap that ends a prize's window.
        var sign = new Button
        {
            At = new(size.X / 2 - 12, signY), Z = -3, Size = new(30), Nodes = [new Sprite("button-info") { Size = new(15, 16) }],
        };
        sign.Tapped = Tapped = () =>
            PopupWindow.Show(TextManager.Format("common/horse/detail/aptitude", UserDataManager.GetMaxCost()), this);
        Add(sign);
    }
}
