namespace Rosette.Tests;

/// <summary>A bare stage to try the engine on. It stays the thread's own until the next one comes.</summary>
public abstract class EngineTest
{
    protected EngineTest() => Stage.Enter();

    protected Stage Stage { get; } = new() { Pictures = GameContent.Pictures, Glyphs = GameContent.Glyphs, Theme = Styles.Theme };

    protected Node Root => Stage.Root;

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Stage.Frame();
    }
}
