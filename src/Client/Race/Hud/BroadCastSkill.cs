/*
 * Shows a text on a band that opens and shuts by its height. Open always replaces the text but
 * plays In only if the band was shut; Close plays Out only if it was open, and the end of Out
 * deactivates the node. isOpen holds what was last asked for, while moving tells whether a clip
 * still runs.
 */
namespace Rosette.Client.Racing;

/// <summary>The band that says what a rival or a skill is doing. A new message replaces the old one at once.</summary>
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

    private readonly Label message = new(Styles.Name.OnCloth()) { WrapWidth = 0.94f * BandWidth, LineHeight = 0.9f, Align = Align.Center };
    private readonly Sprite band = new("band");
    private readonly Sprite namePlate = new("panel-night") { Size = new(160, 20) };
    private readonly Sprite element = new() { X = -69, Size = new(16) };
    private readonly Label name = new(Styles.Value.OnCloth().In(Colors.GoldLight)) { X = 7, MaxWidth = 132 };
    private ClipPlaying? moving;
    private bool isOpen;

    public BroadCastSkill()
    {
        namePlate.Add(element, name);
        Add(band, message, namePlate);
        Active = false;
    }

    /// <summary>
    /// Also true while the band stands open and still: it only tells that no clip is playing.
    /// </summary>
    public bool IsIdle() => moving is not { IsCompleted: false };

    /// <summary>Opens, stays for a while, and begins to close.</summary>
    public async Routine Say(string text, float seconds)
    {
        Open(text);
        await Seconds(seconds);
        Close();
    }

    /// <param name="speaker">The rival whose words they are: its name stands above them.</param>
    public void Open(string text, EnemySnapshot? speaker = null)
    {
        message.Text = text;
        // The text must be set before this, since its wrapped height decides the band's, and the
        // name plate then sits 3 above the band's upper edge.
        band.Size = new(BandWidth + 8, message.TextExtent.Y + 22);
        namePlate.Y = band.Height / 2 + 3;
        namePlate.Active = speaker != null;
        if (speaker != null)
        {
            name.Text = TextManager.Format("ingame/enemyskill/speaker", speaker.Name);
            element.Show($"element-{speaker.Element}");
        }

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
        // Without this, an Out still running would deactivate a band that has just been opened
        // again.
        moving?.Stop();
        moving = this.Play(clip);
    }
}
