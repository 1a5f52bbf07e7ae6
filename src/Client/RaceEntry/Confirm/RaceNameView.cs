namespace Rosette.Client.RaceEntry;

/// <summary>The names of the chosen race and of its stage, on a ribbon.</summary>
public sealed class RaceNameView : Node
{
    /// <summary>The height that a screen leaves for it.</summary>
    public const float Room = 66;

    private const float CompactZoom = 0.6f;

    private readonly Label raceName = new(Styles.Value.OnCloth()) { Y = 21, MaxWidth = 280 };
    private readonly Label subRaceName = new(Styles.Title.OnCloth()) { Y = -4, MaxWidth = 210 };

    public RaceNameView() => Add(new Sprite("ribbon") { Y = -8, Size = new(290, 38) }, raceName, subRaceName);

    public void SetRaceNames(string race, string stage)
    {
        raceName.Text = race;
        subRaceName.Text = stage;
    }

    public void AdjustTransformsForMultiLobby() => Zoom = CompactZoom;
}
