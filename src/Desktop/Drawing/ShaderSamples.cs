using Rosette.Engine;
using Texture = Rosette.Engine.Texture;

namespace Rosette.Desktop;

/// <summary>
/// A picture that uses each shader with each kind of texture. Drivers compile a shader once more for every such combination that they
/// meet, which takes a software renderer up to 100 ms. So this is drawn before the game's first frame, and no later one is held up.
/// </summary>
internal static class ShaderSamples
{
    // Drivers tell apart whether the sides are powers of two.
    private static readonly Texture[] Textures = [Blank(8, 8), Blank(8, 12), Blank(12, 8), Blank(12, 12)];

    public static Stage For(Stage game)
    {
        Stage stage = new() { Pictures = game.Pictures, Glyphs = game.Glyphs, Theme = game.Theme };
        using (stage.Enter())
        {
            foreach (Texture texture in Textures)
                stage.Root.Add(new Sprite(Picture.Whole(texture)));

            // A glyph shares the batch of the sprite before it.
            foreach (Texture texture in Textures)
                stage.Root.Add(new Sprite(Picture.Whole(texture)), new Label("A"));

            stage.Root.Add(
                View([.. Bodies(static () => new Backdrop()), .. Bodies(static () => new Backdrop { Smear = 0.01f })]),
                new Composite
                {
                    Size = new(4),
                    Fine = true,
                    Nodes = [View([.. Bodies(static () => new Body()), .. Bodies(static () => new Body { SeeThrough = true })])],
                });
        }

        return stage;
    }

    private static Texture Blank(int width, int height) => new(new Pixels(width, height, 4, new byte[width * height * 4]));

    private static Space View(Node[] bodies) => new() { Size = new(4), Nodes = bodies };

    private static IEnumerable<Body> Bodies(Func<Body> create)
    {
        Mesh mesh = new();
        mesh.AddQuad(new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0), Color.White);
        foreach (Texture? texture in Textures.Prepend(null))
        {
            Body body = create();
            (body.Mesh, body.Picture) = (mesh, texture);
            yield return body;
        }
    }
}
