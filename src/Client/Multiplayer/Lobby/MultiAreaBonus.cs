namespace Rosette.Client.Multiplayer;

/// <summary>The mark of a rider who is near another one and earns the area bonus: a flag, and arrows that climb.</summary>
public sealed class MultiAreaBonus : Node
{
    private const float StepTime = 0.4f;
    private const float ArrowPitch = 6;

    private readonly Sprite[] arrows;

    public MultiAreaBonus()
    {
        int count = MultiLobbyStatus.MultiType == MultiType.Host ? 3 : 2;
        Size = new(36, 16);
        arrows = [.. Enumerable.Range(0, count).Select(static index => new Sprite("skill-up") { X = 2 + index * ArrowPitch })];
        Add([new Sprite("icon-race") { X = -10, Size = new(16) }, .. arrows]);
    }

    protected override void Update()
    {
        int animIndex = (int)(App.Current.Clock.FrameTime / StepTime) % arrows.Length;
        for (int i = 0; i < arrows.Length; i++)
            arrows[i].Active = i <= animIndex;
    }
}
