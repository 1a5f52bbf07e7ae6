using Rosette.Client.Growth;

namespace Rosette.Gallery;

/// <summary>Plays a growth show again and again.</summary>
internal sealed class Replay(Func<GrowthEffect> create) : Node
{
    protected override void Start() => Run(Play());

    private async Routine Play()
    {
        while (true)
            await create().Play(static () => Routine.All());
    }
}
