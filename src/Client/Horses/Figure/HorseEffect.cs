namespace Rosette.Client.Horses;

/// <summary>
/// The aura of a horse, which stands at the place of its <see cref="HorseFigureSprite"/> and behind it. The stars give the shape and the
/// elements the colours: a shine, ripples, a halo, flames, two blazes, wings, and for eight stars a winged rosette. Both wings wear both
/// colours: with one each, the duller looked as if it had failed to light up.
/// </summary>
public sealed class HorseEffect : Node
{
    private const float Left = -1;
    private const float Right = 1;

    public HorseEffect() => Preload(Textures);

    /// <summary>For whoever waits until a horse can come in with its aura.</summary>
    public static IEnumerable<Texture> Textures => [.. App.Current.Pictures.Pages("auras"), .. App.Current.Pictures.Pages("blazes")];

    public void ChangeEffect(MasterHorseData card)
    {
        Remove();
        var main = new Auras(card.Element);
        var sub = new Auras(card.SubElement == HorseElement.None ? card.Element : card.SubElement, isSecond: true);
        Node[] layers = card.Rarity switch
        {
            1 => [],
            2 => [main.Shine()],
            3 => [main.Shine(), main.Ripples(), main.Sparks()],
            5 => [main.Seal(), main.Flames(), main.Motes()],
            6 => [main.Seal(), main.Blaze(Left), sub.Blaze(Right), main.Motes(), sub.Sparks()],
            7 => [main.Seal(), main.Wings(1), sub.Wings(0.55f), main.Motes(), sub.Sparks()],
            8 =>
            [
                main.Seal(), main.Wings(1.2f), sub.Wings(0.66f), sub.Pleats(196, Left), main.Pleats(150, Right),
                sub.Shine(), main.Shine(), sub.Motes(), main.Motes(), sub.Sparks(), main.Sparks(),
            ],
            _ => [main.Seal(), main.Halo(), main.Shine(), main.Motes()],
        };
        Add(layers);
    }

    public void Remove() => Clear();
}
