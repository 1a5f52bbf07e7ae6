namespace Rosette.Tests;

public sealed class SaveTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("rosette-player-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Two_games_keep_their_settings_apart_and_find_them_again()
    {
        var ann = new Storage();
        var ben = new Storage();
        using (new App(ann).Enter())
        {
            SaveData.UserId = 1234567;
            SaveData.BgmFlag = false;
            App.Current.Preferences.Flush();
        }

        using (new App(ben).Enter())
        {
            Assert.Equal(-1, SaveData.UserId);
            Assert.True(SaveData.BgmFlag);
        }

        using (new App(ann).Enter())
        {
            Assert.Equal(1234567, SaveData.UserId);
            Assert.False(SaveData.BgmFlag);
        }
    }

    [Fact]
    public void A_stable_that_moves_in_finds_no_race_of_the_one_before()
    {
        using TestGame game = TestGame.Start();
        game.Do(static () =>
        {
            SaveData.UserId = 1;
            RaceData.Begin(new() { RaceId = 1, RaceExecId = 1, CurStep = 0, MyOrder = -1 });
            RaceData.Save(SavePoint.AtRest);
        });

        Assert.Equal((true, false), game.Do(static () => (HasRace(userId: 1), HasRace(userId: 2))));

        static bool HasRace(int userId)
        {
            SaveData.UserId = userId;
            bool isRemembered = RaceData.IsContinue();
            RaceData.LoadStatus();
            return isRemembered || RaceData.IsContinue();
        }
    }

    [Fact]
    public void A_profile_is_open_in_one_game_at_a_time()
    {
        var storage = new Storage(folder);
        using (storage.Reserve())
            Assert.Null(new Storage(folder).Reserve());

        using IDisposable? again = storage.Reserve();
        Assert.NotNull(again);
    }

    [Fact]
    public void A_file_that_a_virus_scanner_still_reads_is_taken_later()
    {
        var storage = new Storage(folder);
        storage.Write("link", "an invitation");

        using (new FileStream(Path.Combine(folder, "link"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Null(storage.Take("link"));

        Assert.Equal(("an invitation", null), (storage.Take("link"), storage.Take("link")));
    }

    [Fact]
    public void Of_a_setting_that_stands_twice_the_last_counts()
    {
        var storage = new Storage();
        storage.Write("settings.json", """{ "UserId": "12", "BgmFlag": 1, "UserId": "13" }""");
        using var game = new App(storage).Enter();

        Assert.Equal(13, SaveData.UserId);
        SaveData.BgmFlag = false;
        App.Current.Preferences.Flush();
        Assert.DoesNotContain("12", storage.Read("settings.json"));
    }

    [Fact]
    public void The_game_waits_for_room_on_the_disk()
    {
        string obstacle = Directory.CreateDirectory(Path.Combine(folder, "settings.json.new")).FullName;
        using TestGame game = TestGame.Start(new App(new(folder)));
        game.Do(() => SaveData.UserId = 1234567);
        game.WaitFor(() => game.Sees("Please make some room"));
        Directory.Delete(obstacle);

        game.Tap("Try again");
        game.WaitFor(() => !game.Sees("Try again"));

        Assert.Contains("1234567", File.ReadAllText(Path.Combine(folder, "settings.json")));
    }

    [Fact]
    public void The_secure_code_is_never_stored_in_plain_text()
    {
        using (new App(new(folder)).Enter())
        {
            SaveData.SecureCode = "sesame-open";
            App.Current.Preferences.Flush();
        }

        Assert.All(Directory.GetFiles(folder), file => Assert.DoesNotContain("sesame", File.ReadAllText(file)));
        using (new App(new(folder)).Enter())
            Assert.Equal("sesame-open", SaveData.SecureCode);

        File.Delete(Path.Combine(folder, "key"));
        using (new App(new(folder)).Enter())
            Assert.Null(SaveData.SecureCode);
    }

    [Theory]
    [InlineData("""{ "UserId": "12e" }""")]
    [InlineData("""{ "UserId": "12", """)]
    public void An_unreadable_account_is_not_taken_for_none(string settings)
    {
        var storage = new Storage();
        storage.Write("settings.json", settings);
        using var game = new App(storage).Enter();

        Assert.False(SaveData.IsAccountReadable);
        Assert.Throws<FormatException>(() => SaveData.UserId);
        SaveData.BgmFlag = false;
        App.Current.Preferences.Flush();
        Assert.Contains("12", storage.Read("settings.json"));
    }
}
