using Rosette.Desktop;

namespace Rosette.Tests;

public sealed class HandoutTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-handout-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void A_newer_folder_leads_to_the_same_server_until_the_player_writes_home()
    {
        var player = new Storage();
        string? Start(string written)
        {
            File.WriteAllText(Path.Combine(folder.FullName, "server.txt"), $"# An address, such as http://stables:1\n\n{written}\n");
            return Handout.ServerIn(folder.FullName, player);
        }

        Assert.Null(Start(""));
        Assert.Equal("http://pip:5080", Start(" http://pip:5080 "));
        Assert.Equal("http://pip:5080", Start(""));
        Assert.Equal("ask Pip", Start("ask Pip"));
        Assert.Equal("http://pip:5080", Start(""));
        Assert.Equal("http://pip:5090", Start("http://pip:5080\nhttp://pip:5090"));
        Assert.Equal("http://rowan:5080", Start(string.Concat("http://rowan:5080\r\n".Select(static letter => $"{letter}\0"))));
        Assert.Null(Start("\"Home\""));
        Assert.Null(Start(""));
    }
}
