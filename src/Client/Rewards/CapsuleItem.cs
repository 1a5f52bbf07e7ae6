using Rosette.Client.Horses;

namespace Rosette.Client.Rewards;

/// <summary>A capsule with a reward in it, as large as a card.</summary>
public sealed class CapsuleItem : Node
{
    private const float ShakeTime = 0.3f;
    private const float PopTime = 0.25f;

    // Leaves a gap between the neighbours of a grid.
    private const float IconZoom = 0.88f;

    private readonly Capsule capsule;
    private readonly PresentIcons icon;
    private readonly Confetti confetti = Confetti.Cannon(reach: 36);

    /// <param name="rarity">The capsule's colour, from 1 to 8.</param>
    /// <inheritdoc cref="PresentIcons(Shared.Reward, int?, bool)"/>
    public CapsuleItem(Reward reward, int rarity, int? imageId = null) : this(reward, new Capsule(rarity), imageId)
    {
    }

    public CapsuleItem(NwDataUserHorse horse) : this(new(PresentItemType.HorseCard, horse.Master.HorseCardId, 1), Capsule.Of(horse), null)
    {
    }

    public CapsuleItem(NwDataUserLei lei) : this(new(PresentItemType.Lei, lei.Master.Id, 1), lei.Master.Rarity)
    {
    }

    private CapsuleItem(Reward reward, Capsule capsule, int? imageId)
    {
        Size = new(Card.Side);
        Preload(GetItemAnim.Atlas);
        this.capsule = capsule;
        capsule.Zoom = 1.1f;
        confetti.Z = -1;
        Add(icon = new PresentIcons(reward, imageId) { Zoom = IconZoom, Alpha = 0 }, capsule, confetti);
    }

    /// <summary>The reward wears the NEW mark once it is seen.</summary>
    public bool IsNew { get; init; }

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
    }
}
