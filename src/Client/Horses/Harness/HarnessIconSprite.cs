namespace Rosette.Client.Horses;

/// <summary>The card of a kind of harness.</summary>
public class HarnessIconSprite : Card
{
    public HarnessIconSprite(MasterHarnessData harness)
    {
        Harness = harness;
        ShowPicture(AssetType.HarnessIcon, harness.Id, AssetBundleManager.DefaultImageVersion);
    }

    public MasterHarnessData Harness { get; }
}

/// <summary>A card of harness that is switched on and off. A tap only tells the wish: the check follows what its owner says.</summary>
public sealed class HarnessSelectIcon : HarnessIconSprite
{
    private static readonly CardMarks Checked = new() { Number = 1, ShowsCheck = true };

    private readonly Func<MasterHarnessData, bool> isSelected;

    /// <param name="wished">Called with true when the player wants it selected, and with false when no longer.</param>
    public HarnessSelectIcon(MasterHarnessData harness, Func<MasterHarnessData, bool> isSelected, Action<bool> wished) : base(harness)
    {
        this.isSelected = isSelected;
        IgnoresSecondClick = true;
        Tapped = () => wished(!isSelected(harness));
        Follow();
    }

    protected override void Update() => Follow();

    private void Follow()
    {
        CardMarks marks = isSelected(Harness) ? Checked : CardMarks.None;
        if (!ReferenceEquals(Marks, marks))
            Marks = marks;
    }
}
