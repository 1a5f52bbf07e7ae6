namespace Rosette.Client;

/// <summary>
/// A view into a world with depth that takes a part of the virtual screen, given in shares of it from the lower left
/// corner. A lower part shows less of the world, not the same in small.
/// </summary>
public class KZVerticalCamera : Space
{
    private const float ScreenWidth = GlobalConfig.DefaultWindowWidth;

    private Camera whole;
    private Vector4 localRect = new(0, 0, 1, 1);

    public KZVerticalCamera() => Anchor = Anchor.BottomLeft;

    /// <summary>How the world looks from the whole screen.</summary>
    public Camera WholeCamera
    {
        get => whole;
        set
        {
            whole = value;
            Fit();
        }
    }

    /// <summary>Shows the view in a part of the screen: x, y, width and height in shares of it.</summary>
    public void SetLocalRect(Vector4 part)
    {
        localRect = part;
        Fit();
    }

    /// <summary>Shows the view around a place of the virtual screen.</summary>
    public void SetLocalSize(Vector2 center, Vector2 size)
    {
        float height = GlobalConfig.DefaultWindowHeight;
        SetLocalRect(new((center.X - size.X / 2) / ScreenWidth, (center.Y - size.Y / 2 + height) / height, size.X / ScreenWidth, size.Y / height));
    }

    protected override void LateUpdate() => Fit();

    // Always from the whole camera: fitting twice changes nothing.
    private void Fit()
    {
        float height = GlobalConfig.DefaultWindowHeight;
        At = new(localRect.X * ScreenWidth, localRect.Y * height - height);
        Size = new(localRect.Z * ScreenWidth, localRect.W * height);
        Camera = whole with { Lens = whole.Lens * localRect.W };
    }
}
