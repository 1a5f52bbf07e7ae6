namespace Rosette.Tests;

/// <summary>A bare stage to try the engine on.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest() => Stage.Enter();

    protected Stage Stage { get; } = new() { Pictures = GameContent.Pictures, Letters = GameContent.Letters };

    protected Node Root => Stage.Root;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Stage.Frame();
    }
}
