/*
 * Compares what the game's code and enums ask for with the files in content, and the built results
 * with their sources. Names come from three places: quoted strings found by CodeWord, enum members
 * joined to a prefix, and ids in the season's tables. The tests gather whatever is missing or
 * wrong as lines of text and mostly hand them to Report, which fails with the whole list. Apart
 * from the text paths, which are read once, they share no state of their own, so their order
 * doesn't matter.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Rosette.Client.Friends;
using Rosette.Client.Growth;
using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Options;
using Rosette.Client.RaceEntry;
using Rosette.Client.Result;
using Rosette.Studio;

namespace Rosette.Tests;

/// <summary>Everything that the game asks for is there, and is what its sources say.</summary>
public sealed partial class ContentTests
{
    /// <summary>
    /// Branches are included because code may name one and add the rest later: "a/b/c" gives "a",
    /// "a/b" and "a/b/c".
    /// </summary>
    private static readonly HashSet<string> TextPaths = ReadTextPaths();

    [Fact]
    public void All_results_match_their_sources()
    {
        Ledger ledger = new();

        // A job without a fault returns null. The jobs are checked in parallel, and AsOrdered
        // keeps the report in the order of the catalog.
        List<string> faults =
        [
            .. from job in Catalog.Jobs.AsParallel().AsOrdered()
               let fault = Workshop.Fault(ledger, job)
               where fault != null
               select $"{job.Name} {fault}",
        ];
        if (!ArchiveVersions.AreCurrent(ledger))
            faults.Add("archives/versions.json has old versions");

        Report(faults, "Run \"dotnet run --project src/Studio\" and commit what it makes:");
    }

    [Fact]
    public void All_pictures_are_there()
    {
        // The folder of a name counts as a name too: "medal/0" adds "medal". For a name without a
        // slash LastIndexOf gives -1, which Max turns into 0, so only an empty name is added.
        HashSet<string> names =
            [.. GameContent.Pictures.Names, .. GameContent.Pictures.Names.Select(name => name[..Math.Max(0, name.LastIndexOf('/'))])];
        // The first part of a name, so "button-gold" belongs to "button". Words of other families
        // are taken for something other than a picture.
        HashSet<string> families = [.. names.Select(name => name.Split('-', '/')[0])];

        // A word is asked for in two ways. Either it has the form of a picture's name, belongs to
        // a known family and is no text path; or it directly follows code that takes a picture,
        // and then its form doesn't matter. Words after Preload( are exempt from the first way
        // only.
        var asked =
            from word in CodeWord.All
            let isNamedLikeOne = PictureName().IsMatch(word.Text)
                && families.Contains(word.Text.Split('-', '/')[0]) && !IsKnown(word, TextPaths)
            where (isNamedLikeOne && !word.Before.Contains("Preload(")) || AsksForPicture().IsMatch(word.Before)
            select word;
        // These names are put together from enum members, so no quoted string in the code shows
        // them whole. A new member of these enums needs a picture here.
        string[] named =
        [
            .. Members<SkillIconType>("skill-"), .. Members<LSkillIconType>("leader-"), .. Members<HorseType>("type-"),
            .. Members<HorseRank>("rank-"), .. Members<HorseElement>("element-"),
        ];

        Report(
            [
                .. from word in asked where !IsKnown(word, names) select $"{word.Place} \"{word.Text}\"",
                .. from name in named where !names.Contains(name) select name,
            ],
            "No atlas in content/pictures has these pictures:");
    }

    [Fact]
    public void No_two_pictures_have_the_same_name()
    {
        // Groups across the JSON files of the folder, since a name has to be unique among the
        // atlases together and not just within one.
        var names =
            from file in Directory.EnumerateFiles(GameContent.Path("pictures"), "*.json")
            from picture in JsonDocument.Parse(File.ReadAllText(file)).RootElement.GetProperty("pictures").EnumerateObject()
            group Path.GetFileName(file) by picture.Name into same
            where same.Count() > 1
            select $"{same.Key} in {string.Join(", ", same)}";

        Report([.. names], "Only one of them can be shown:");
    }

    /// <summary>
    /// Looks for solid pixels along the outline of a picture's part of the page. Pictures that
    /// stretch, that are at least as wide as the app, or whose names are listed in ReachesItsEdge
    /// may touch it and are left out.
    /// </summary>
    [Fact]
    public void No_picture_is_cut_off_at_its_edge()
    {
        (string Name, Engine.Picture Picture)[] free =
        [
            .. from name in GameContent.Pictures.Names
               let picture = GameContent.Pictures[name]
               where !picture.Stretches && picture.Size.X < App.Width && !ReachesItsEdge().IsMatch(name)
               select (name, picture),
        ];

        // Grouped by texture, so a page is read once for the pictures on it, and pages can be
        // worked on in parallel.
        Report(
            [
                .. from page in free.GroupBy(one => one.Picture.Texture).AsParallel()
                   from name in CutOn(page.Key, page)
                   select name,
            ],
            "They are cut off. Paint them smaller or give them a margin:");

        static List<string> CutOn(Texture page, IEnumerable<(string Name, Engine.Picture Picture)> pictures)
        {
            using Mipmaps pixels = page.Read();
            // The list is filled before the method returns; a lazy query would run after the
            // pixels have been disposed.
            return [.. from one in pictures where IsCut(one.Picture.Part) select one.Name];

            // Z and W lie one past the last column and row, hence the -1: a part from 10 to 20 has
            // its edges at 10 and 19.
            bool IsCut(Vector4 part)
            {
                (int left, int top, int right, int bottom) = ((int)part.X, (int)part.Y, (int)part.Z - 1, (int)part.W - 1);
                return Enumerable.Range(left, right - left).Any(x => IsInk(x, top) || IsInk(x, bottom))
                    || Enumerable.Range(top, bottom - top).Any(y => IsInk(left, y) || IsInk(right, y));
            }

            // Looks at the fourth byte of a pixel, its alpha. With 4 channels and a page 1000
            // wide, the pixel at x 5, y 2 has it at 4 * 2005 + 3 = 8023. Up to 127 counts as
            // empty, so a faint glow or shadow may reach the edge.
            bool IsInk(int x, int y) => pixels.Level(0)[pixels.Channels * (y * page.Width + x) + 3] > 127;
        }
    }

    [Fact]
    public void All_texts_are_there()
    {
        // Only words whose first step begins a known path are judged, so other strings with a
        // slash raise no alarm. The price is that a family without a single text goes unnoticed.
        HashSet<string> families = [.. TextPaths.Where(path => path.Contains('/')).Select(path => path.Split('/')[0])];

        Report(
            [
                .. from word in CodeWord.All
                   where TextPath().IsMatch(word.Text) && families.Contains(word.Text.Split('/')[0]) && !IsKnown(word, TextPaths)
                   where !GameContent.Pictures.Names.Contains(word.Text)
                   select $"{word.Place} \"{word.Text}\"",
            ],
            "No file in content/texts has these texts:");
    }

    [Fact]
    public void All_dialogs_have_their_words()
    {
        // A dialog's name is the string right after the opening bracket of the call. Names with
        // gaps are left out, because their path to the buttons can't be completed.
        IEnumerable<string> dialogs = from word in CodeWord.All where AsksPlayer().IsMatch(word.Before) && !word.HasGaps select word.Text;

        Report(
            [
                .. from dialog in dialogs.Distinct()
                   where TextManager.GetTexts($"{dialog}/btns", TextType.CommonWindow).Count == 0
                   select $"commonWindow: {dialog}/btns",
            ],
            "content/texts lacks what the player has to read:");
    }

    [Fact]
    public void All_screens_have_a_title()
    {
        // They write their own, leave it to the screen around them, or show none.
        string[] others =
        [
            nameof(HelpMain.HelpEntries), nameof(HelpMain.HelpDetail), nameof(FriendRankingSubList), nameof(RaceSubList),
            nameof(EvolutionMain), nameof(ResultMenu), nameof(ResultMain), nameof(ResultHelperMain),
            nameof(HomeTop), nameof(InformationMain), nameof(LoadingManageBase), nameof(LoginMenu),
        ];

        // The title is looked up by the name of the class, so renaming a screen means renaming its
        // text as well. Classes derived from TopMenu and abstract ones are exempt.
        Report(
            [
                .. from type in typeof(App).Assembly.GetTypes()
                   where type.IsSubclassOf(typeof(MenuBase)) && !type.IsSubclassOf(typeof(TopMenu)) && !type.IsAbstract
                   select type.Name into name
                   where !others.Contains(name) && !TextManager.TryGetText(name, TextType.TitleBoard, out _)
                   select $"titleBoard: {name}",
            ],
            "These screens would keep the title of the one before:");
    }

    [Fact]
    public void All_archives_of_the_season_are_there()
    {
        // Most ids come from the season's tables, so a new row there demands its pictures here. A
        // course has two goals: track 7 asks for 72 and 73. Ranking banners are numbered from 1 to
        // the count of races whose list is "Ranking".
        SeasonSources season = SeasonSources.Open();
        (AssetType Type, IEnumerable<int> Ids)[] wanted =
        [
            (AssetType.HorseCard, Ids(season.Horses)), (AssetType.HorseDetail, Ids(season.Horses)),
            (AssetType.HarnessIcon, Ids(season.Harness)),
            (AssetType.EvolutionItem, Ids(season.Leis)), (AssetType.EvolutionDetail, Ids(season.Leis)),
            (AssetType.RaceGoal, Ids(season.Courses).SelectMany(track => new[] { track * 10 + 2, track * 10 + 3 })),
            (AssetType.RaceCourse, Numbers<CourseAssetType>()),
            (AssetType.RankBackground, Numbers<HorseRank>()), (AssetType.RaceMenuBoard, [0, 1, 2]),
            (AssetType.TutorialEnhance, [1, 2, 3, 4, 5]), (AssetType.HomeBackground, [1]),
            (AssetType.Legend, HorseWork.Champions.Select(horse => horse.Id)),
            (AssetType.Gacha, JsonNode.Parse(season.Text("draws.json"))!["draws"]!.AsArray().Select(draw => (int)draw!["id"]!)),
            (AssetType.RankingBanner, Enumerable.Range(1, season.Races.Rows.Count(race => race.Text("list") == "Ranking"))),
        ];

        // Number 0 comes with the game and stands in for whatever can't be had.
        IEnumerable<AssetType> pictures = Enum.GetValues<AssetType>().Where(type => type is not (AssetType.BGM or AssetType.All));
        // The names come from the game's own naming methods, so the test looks where those point.
        // They have no extension yet.
        IEnumerable<string> names =
        [
            .. from kind in wanted from id in kind.Ids select $"archives/{AssetBundleManager.GetBaseFileName(kind.Type, id)}",
            .. from type in pictures select $"packaged/{AssetBundleManager.GetFileName(type, 0, 0)}",
        ];

        // Either format will do; a name is reported only if both files are absent.
        Report(
            [.. names.Where(name => !File.Exists(GameContent.Path($"{name}.png")) && !File.Exists(GameContent.Path($"{name}.jpg")))],
            "content/ has no such pictures:");

        static IEnumerable<int> Ids(SourceTable table) => table.Rows.Select(row => row.Int("id"));
        // Takes the enum's numbers as they are and, unlike Members, leaves out no member.
        static IEnumerable<int> Numbers<T>() where T : struct, Enum => Enum.GetValues<T>().Select(value => Convert.ToInt32(value));
    }

    [Fact]
    public void Games_see_by_its_version_that_a_picture_has_changed()
    {
        MasterTables tables = Season.Make(SeasonSources.Open()).Season!.Tables;
        // Three separate lists, so a horse and a lei may share a version, but two horses may not.
        int[][] versions =
        [
            [.. tables.Horses.Select(horse => horse.ImageVersion)], [.. tables.Leis.Select(lei => lei.ImageVersion)],
            [.. tables.Harnesses.Select(piece => piece.ImageVersion)],
        ];

        // No two pictures are the same, so neither are two versions.
        Assert.All(versions, of => Assert.Distinct(of));
        Assert.All(versions, of => Assert.DoesNotContain(0, of));
    }

    [Fact]
    public void All_sounds_are_there()
    {
        // Sounds and voices are found by their member's name, tunes by their number with at least
        // two digits: 5 becomes bgm05. None has no tune.
        string[] files =
        [
            .. Members<SeType>("sounds/"), .. Members<VoiceType>("voices/"),
            .. Enum.GetValues<BgmType>().Where(tune => tune != BgmType.None).Select(tune => $"archives/Sounds/BGM/bgm{(int)tune:D2}"),
        ];

        Report([.. files.Where(file => !File.Exists(GameContent.Path(file + ".ogg")))], "content/ has no such sounds:");
    }

    /// <summary>The path of every text, and of every branch on the way to it.</summary>
    private static HashSet<string> ReadTextPaths() =>
    [
        .. from path in GameContent.Texts.Paths
           let steps = path.Split('/')
           from count in Enumerable.Range(1, steps.Length)
           select string.Join('/', steps[..count]),
    ];

    /// <summary>
    /// With gaps only the beginning can be compared, so one name that starts with it is enough. A
    /// word that begins with its gap has an empty text and passes as long as there are names.
    /// Without gaps the whole name must match.
    /// </summary>
    private static bool IsKnown(CodeWord word, HashSet<string> names) =>
        word.HasGaps ? names.Any(name => name.StartsWith(word.Text, StringComparison.Ordinal)) : names.Contains(word.Text);

    /// <summary>
    /// None and All are skipped, so they need no file or picture.
    /// </summary>
    private static IEnumerable<string> Members<T>(string prefix) where T : struct, Enum =>
        Enum.GetNames<T>().Where(name => name is not ("None" or "All")).Select(name => prefix + name);

    /// <summary>
    /// Puts the faults into one message, so a single run shows them together and not just the
    /// first.
    /// </summary>
    private static void Report(IReadOnlyCollection<string> faults, string title) =>
        Assert.True(faults.Count == 0, $"{title}\n{string.Join('\n', faults)}");

    /// <summary>At least two parts: "button-gold", "medal/0".</summary>
    [GeneratedRegex(@"^[a-z]+([-/][A-Za-z0-9]*)+$")]
    private static partial Regex PictureName();

    /// <summary>They fill their room, or touch its edge with no more than an outline.</summary>
    [GeneratedRegex("^(card-remove|course-.*|footer-tab|hurt|loading/.*|route-arrows|white)$")]
    private static partial Regex ReachesItsEdge();

    /// <summary>
    /// Matched against the code before a word, hence the $ at the end: the string must follow
    /// directly. A string further on in the same expression is found only by its form.
    /// </summary>
    [GeneratedRegex(@"(new Sprite\(|\bLook = |\bPictures\[)\$?$")]
    private static partial Regex AsksForPicture();

    /// <summary>
    /// Works only while the name is the first argument and stands on the line of the call.
    /// </summary>
    [GeneratedRegex(@"\b(Ask|AskNow|PageWindow\.Open|OpenNow|WindowPanel)\($")]
    private static partial Regex AsksPlayer();

    /// <summary>
    /// At least one slash is needed. A step may be empty, so "help/", the beginning of a word with
    /// a gap, still matches.
    /// </summary>
    [GeneratedRegex(@"^[A-Za-z0-9]+(/[A-Za-z0-9]*)+$")]
    private static partial Regex TextPath();
}
