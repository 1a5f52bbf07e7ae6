namespace Rosette.Client.Racing;

/// <summary>The band that says in one line what a rival or a skill is doing. A new message replaces the old one at once.</summary>
public sealed class BroadCastSkill : Node
{
    private const float BandWidth = 320;

    private static readonly Clip<BroadCastSkill> In = new(0.2)
    {
        { (band, height) => band.Scale = new(1, height), Ease.BackOut, (0, 0), (0.2, 1) },
    };

    private static readonly Clip<BroadCastSkill> Out = new(0.15)
    {
        { (band, height) => band.Scale = new(1, height), Ease.QuadIn, (0, 1), (0.15, 0) },
        { 0.15, band => band.Active = false },
    };

    private readonly Label message = new(Styles.Name.OnCloth()) { MaxWidth = 0.9f * BandWidth };
    private ClipPlaying? moving;
    private bool isOpen;

    public BroadCastSkill()
    {
        Add(new Sprite("band") { Size = new(BandWidth + 8, 38) }, message);
        Active = false;
    }

    public bool IsIdle() => moving is not { IsCompleted: false };

    public void Open(string text)
    {
        message.Text = text;
        Active = true;
        if (!isOpen)
            Move(In);
        isOpen = true;
    }

    public void Close()
    {
        if (isOpen)
            Move(Out);
        isOpen = false;
    }

    private void Move(Clip<BroadCastSkill> clip)
    {
        moving?.Stop();
        moving = this.Play(clip);
    }
}
