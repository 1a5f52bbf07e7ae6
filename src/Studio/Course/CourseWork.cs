using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The race course: its scenery, and what dresses it for a race. The everyday dress comes with the game, the festive one of event
/// races from the archives.
/// </summary>
public static class CourseWork
{
    private static readonly string[] Sources =
    [
        "src/Studio/Course", "src/Shared/Races/CourseGround.cs", "src/Shared/Races/CourseSky.cs", "src/Studio/Interface/Painting",
        PictureFile.Source,
    ];

    public static IEnumerable<Job> Jobs =>
    [
        new("course/scenery", Sources, CourseSheet.Write),
        new("course/dress", Sources, results => Dress(results, "packaged", festive: false)),
        new("course/dress-festive", Sources, results => Dress(results, "archives", festive: true)),
        new("course/goals", [.. Sources, "src/Studio/Season/courses.csv"], Goals),
    ];

    private static void Dress(Results results, string folder, bool festive)
    {
        foreach (bool night in new[] { false, true })
        {
            string when = night ? "Night" : "";
            Write($"Race/Ground/ground{when}.jpg", GroundPicture.Paint(festive));
            Write($"Race/Ground/sky{when}.jpg", SkyPicture.Paint(night, festive));
            if (!festive)
                Write($"Race/Ground/sky_gacha{(night ? "_night" : "")}.jpg", SkyPicture.PaintForDraws(night));
            Write($"Race/Ground/rachi{when}.png", TracksidePictures.Rail(outer: false, festive, night));
            Write($"Race/Ground/rachiout{when}.png", TracksidePictures.Rail(outer: true, festive, night));
            foreach (bool turf in new[] { true, false })
            {
                foreach (string variant in new[] { "", "New", "RNew" })
                    Write(
                        $"Race/Start/{(turf ? "turf" : "dirt")}{(night ? "Night" : "Day")}{variant}.jpg",
                        TracksidePictures.Gate(turf, festive, night));
            }
        }

        void Write(string name, SKBitmap picture)
        {
            using (picture)
                results.Write($"{folder}/{name}", picture, quality: 80);
        }
    }

    /// <summary>The last digit says turf or dirt, and everyday or festive.</summary>
    private static void Goals(Results results)
    {
        foreach (SourceRow track in SeasonSources.Open().Courses.Rows)
        {
            for (int kind = 0; kind < 4; kind++)
            {
                using SKBitmap picture = TracksidePictures.Goal(track.Text("name"), turf: kind % 2 == 0, festive: kind > 1);
                results.Write(
                    $"{(kind > 1 ? "archives" : "packaged")}/Race/Goal/goal_{track.Int("id") * 10 + kind:D3}.jpg", picture, quality: 82);
            }
        }
    }
}
