/*
 * Follows one texture through a screen's comings and goings, asking after each step whether the
 * preloads still list it.
 */
namespace Rosette.Tests;

public sealed class PreloadTests
{
    [Fact]
    public void A_screen_keeps_its_textures_from_before_it_comes_until_it_has_been_away_for_long()
    {
        using var game = TestGame.Start();
        Texture texture = game.App.Pictures.Pages("titles")[0];
        Node screen = game.Open(static () => new Node { Suspended = true });
        game.Do(() => game.App.Preloads.Add(screen, texture));
        Assert.True(IsWanted());

        screen.Suspended = false;
        Assert.True(IsWanted());
        screen.Suspended = true;
        Assert.True(IsWanted());
        // Leaving starts a period of grace: the texture is dropped only after these frames, or at
        // once through ReleaseAway.
        game.Frames(Preloads.FramesAfterLeaving);
        Assert.False(IsWanted());
        screen.Suspended = false;
        Assert.True(IsWanted());
        screen.Suspended = true;
        Assert.True(IsWanted());
        game.App.Preloads.ReleaseAway();
        Assert.False(IsWanted());
        screen.Suspended = false;
        Assert.True(IsWanted());
        game.Do(screen.Destroy);
        Assert.False(IsWanted());

        bool IsWanted()
        {
            // Each question lets a frame pass first, so that the preloads can take note of the
            // change.
            game.Frames(1);
            Preloads preloads = game.App.Preloads;
            return Enumerable.Range(0, preloads.Count).Any(index => preloads[index] == texture);
        }
    }
}
