namespace Rosette.Client.Multiplayer;

/// <summary>The sign that blinks on the covered board and tells how many turns the player has to wait.</summary>
internal sealed class MultiPlayOneTurn : Sprite
{
    private const float FadeTime = 1;

    private readonly Tween blink;

    public MultiPlayOneTurn(int restTurn) : base("panel-night")
    {
        string text = restTurn == 1 ? TextManager.GetText("turns/oneLeft") : TextManager.Format("turns/left", restTurn);
        var words = new Label(text, Styles.Value.OnCloth());
        Size = new(words.TextExtent.X + 20, 20);
        Alpha = 0;
        Add(words);
        blink = FadeTo(1, FadeTime, Ease.Linear);
        blink.PingPong = true;
    }

    public async Routine Leave()
    {
        blink.Stop();
        await FadeTo(0, Alpha * FadeTime, Ease.Linear).Done;
        Destroy();
    }
}
