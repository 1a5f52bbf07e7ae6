/*
 * Places the racecourse and the game's name by the stage's height, then lets the name grow once
 * the scene starts.
 */
namespace Rosette.Client;

/// <summary>The first picture of the game: its name over the racecourse.</summary>
public sealed class Welcome : Scene
{
    private readonly Label name;

    public Welcome()
    {
        float height = Stage.Current.Height;
        Add(
            new Sprite("ground-course") { At = new(160, -height / 2), Size = new(320, 569) },
            name = new Label("Rosette") { At = new(160, -140), TextSize = 57, Font = Font.Black, Color = Color.White, Edge = 6 });
    }

    protected override void Start()
    {
        // The growth starts from 0.8, and BackOut carries it slightly past 1 before it settles.
        name.Zoom = 0.8f;
        name.ScaleTo(1, 0.5f, Ease.BackOut);
    }
}
