namespace Rosette.Engine;

/// <summary>A button that is on or off. It shows one picture for each.</summary>
public class Toggle : Button
{
    private readonly string off;
    private readonly string on;
    private bool isOn;

    public Toggle(string off, string on, string? caption = null) : base(caption ?? "", off) => (this.off, this.on) = (off, on);

    public bool On
    {
        get => isOn;
        set
        {
            isOn = value;
            Look = value ? on : off;
        }
    }

    /// <summary>Called when the player has switched it.</summary>
    public Action<bool>? Changed { get; set; }

    protected override void OnTap()
    {
        On = !On;
        base.OnTap();
        Changed?.Invoke(On);
    }
}
