using Rosette.Client.Horses;

namespace Rosette.Client.Rewards;

/// <summary>A capsule with a reward in it, as large as a card. When its grid is open, a tap tells more about the reward.</summary>
public sealed class CapsuleItem : Button
{
    private const float ShakeTime = 0.3f;
    private const float PopTime = 0.25f;

    // Leaves a gap between the neighbours of a grid.
    private const float IconZoom = 0.88f;

    private const float PlateHeight = 28;
    private const int RadiantRarity = 5;

    // Leaves a gap between the names of neighbours. Their grid is enlarged, so they stay readable below the smallest size.
    private const float NameWidth = Card.Side - 4;
    private const float NameSize = 7;
    private const int MostNameLines = 2;

    /// <summary>The height with name and stars.</summary>
    public const float IntroducedHeight = Card.Side + PlateHeight;

    private readonly Node body = new();
    private readonly Capsule capsule;
    private readonly PresentIcons icon;
    private readonly Confetti confetti = Confetti.Cannon(reach: 36);
    private readonly string name;
    private readonly int stars;

    /// <param name="rarity">The capsule's colour, from 1 to 8.</param>
    /// <inheritdoc cref="PresentIcons(Shared.Reward, int?, bool)"/>
    public CapsuleItem(Reward reward, int rarity, int? imageId = null) : this(reward, new Capsule(rarity), stars: 0, imageId) =>
        Tapped = () => Run(RewardWindow.Ask("Prize", reward, name));

    public CapsuleItem(NwDataUserHorse horse)
        : this(new(PresentItemType.HorseCard, horse.Master.HorseCardId, 1), Capsule.Of(horse), horse.Master.Rarity) =>
        Tapped = () => Run(MenuHorseDetail.Show(horse));

    public CapsuleItem(NwDataUserLei lei)
        : this(new(PresentItemType.Lei, lei.Master.Id, 1), new Capsule(lei.Master.Rarity), lei.Master.Rarity) =>
        Tapped = () => Run(MenuLeiDetail.Show(lei));

    private CapsuleItem(Reward reward, Capsule capsule, int stars, int? imageId = null)
    {
        this.capsule = capsule;
        this.stars = stars;
        name = PresentItemHelper.GetName(reward.Type, reward.Id);
        Size = new(Card.Side);
        Touchable = false;
        Preload(GetItemAnim.Atlas);
        capsule.Zoom = 1.1f;
        confetti.Z = -1;
        body.Add(icon = new PresentIcons(reward, imageId) { Zoom = IconZoom, Alpha = 0 }, capsule, confetti);
        Add(body);
    }

    /// <summary>The capsule's colour, from 1 to 8.</summary>
    public int Rarity => capsule.Rarity;

    /// <summary>The reward wears the NEW mark once it is seen.</summary>
    public bool IsNew { get; init; }

    /// <summary>Leaves room for name and stars, which come with the reward. The rarer it is, the brighter it shines.</summary>
    public bool IsIntroduced
    {
        get;
        init
        {
            field = value;
            Height = IntroducedHeight;
            body.Y = PlateHeight / 2;
        }
    }

    public bool IsOpen { get; private set; }

    /// <summary>Shakes, bursts and shows the reward. Ends with the burst, so that the next capsule can follow.</summary>
    public async Routine Open()
    {
        if (IsOpen)
            return;

        await Shake();
        Burst();
    }

    /// <summary>The first half of <see cref="Open"/>, for a screen that puts a <see cref="GetItemAnim"/> in between.</summary>
    /// <param name="whiteness">How white it turns, from 0 to 1.</param>
    public async Routine Shake(float whiteness = 1) => await capsule.Shake(ShakeTime, whiteness).Done;

    /// <summary>The second half of <see cref="Open"/>.</summary>
    public void Burst()
    {
        if (IsOpen)
            return;

        SoundManager.PlaySe(SeType.ChangeCapsule);
        capsule.Burst();
        confetti.Burst(10);
        ShowReward();
        icon.Zoom = 0.3f;
        icon.ScaleTo(IconZoom, PopTime, Ease.BackOut);
    }

    /// <summary>Shows the reward without movement or sound.</summary>
    public void OpenAtOnce()
    {
        if (IsOpen)
            return;

        capsule.Active = false;
        ShowReward();
    }

    private void ShowReward()
    {
        IsOpen = true;
        icon.Alpha = 1;
        if (IsNew)
            icon.Add(new Sprite("card-mark/1") { At = new(18, 18) });
        if (IsIntroduced)
            Introduce();
    }

    private void Introduce()
    {
        // Behind all cards of the grid.
        var light = new Node { Z = 0.1f, Alpha = 0 };
        light.Add(new Sprite("glow") { Size = new(Card.Side * 2), Color = capsule.Light, Glows = true });
        if (Rarity >= RadiantRarity)
            light.Add(new Rays(diameter: Card.Side * 2.4f) { Color = capsule.Light });
        var row = new RarityCreater { Y = -27, Zoom = 0.42f };
        row.Set(stars);
        var plate = new Label(name, Styles.FineValue.OnCloth() with { Size = NameSize })
        {
            Y = -32, Anchor = Anchor.Top, WrapWidth = NameWidth, MaxWidth = NameWidth, Align = Align.Center, LineHeight = 0.9f,
        };
        if (plate.Lines > MostNameLines)
            plate.WrapWidth = 1.3f * NameWidth;
        light.FadeTo(Rarity / 8f, PopTime, Ease.Linear);
        body.Add(light, row, plate);
    }
}
