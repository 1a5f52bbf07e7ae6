namespace Rosette.Client.Multiplayer;

/// <summary>One lane of the chat: a speech bubble that flies to the left. The lane is free while it is inactive.</summary>
internal sealed class MultiChatObject : Sprite
{
    public const float End = -720;

    // Speeds are units in a thirtieth of a second.
    private const float BaseSpeed = 3.6f;
    private const float Ticks = 30;
    private const float PictureSize = 27;
    private const float TextX = 30;
    private const float Gap = 8;

    private float speed;

    public MultiChatObject() : base("stamp-bubble")
    {
        Anchor = Anchor.Left;
        Active = false;
    }

    /// <summary>Its stamp has crossed the screen, or it has none.</summary>
    public bool HasPassed => !Active || X + Width < -App.Width;

    /// <summary>How far a later stamp in a lane may fly. A picture is higher than its lane and reaches into those beside it.</summary>
    public float TailFor(MultiChatObject lane) => !HasPassed && MathF.Abs(lane.Y - Y) < PictureSize + 2 ? X + Width + Gap : End;

    public void SetData(ChatStamp stamp, Color color)
    {
        var words = new Label(stamp.Text, Styles.Value.In(color)) { X = TextX, Anchor = Anchor.Left };
        Width = TextX + words.TextExtent.X + 9;
        Clear();
        Add(stamp.Icon(PictureSize, new(12, 2)), words);

        int sender = PlayerBadge.Inks.ToList().IndexOf(color);
        if (sender >= 0)
            Add(new PlayerBadge(sender) { At = new(Width - 6, 10), Zoom = 0.9f });

        X = 0;
        speed = BaseSpeed + 2 * App.Current.Random.NextSingle() - 1;
        Active = true;
    }

    /// <summary>Flies on for a frame, but no further left than <paramref name="tail"/>.</summary>
    public void Fly(float tail)
    {
        X = MathF.Max(tail, X - speed * Ticks * App.Current.Clock.Delta);
        Active = X > End;
    }
}
