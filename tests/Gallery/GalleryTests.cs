using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class GalleryTests
{
    public static TheoryData<string> Pages => [.. Page.All.Select(page => page.Name)];

    [Theory]
    [MemberData(nameof(Pages))]
    public void Every_page_opens_and_draws(string name)
    {
        using var game = TestGame.Start();

        game.Open(Page.Find(name)[0].Open);
        game.WaitFor(() => !SampleLogin.IsRunning(game.App));
        game.Seconds(1);

        Assert.NotEqual(0, game.Draw().Quads);
    }
}
