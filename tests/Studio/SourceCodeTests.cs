/*
 * Checks how source code is compared without its layout and comments, and which files a job in the
 * catalog counts as its sources.
 */
using Rosette.Studio;

namespace Rosette.Tests;

public sealed class SourceCodeTests
{
    /// <summary>
    /// Spaces and slashes inside a string do count, and the quote in '"' must not be taken for the
    /// start of one.
    /// </summary>
    [Theory]
    [InlineData("Draw(1, 2);", "// Draws.\nDraw(\n    1,\n    2); // twice", true)]
    [InlineData("Draw(1, 2);", "Draw(1, 3);", false)]
    [InlineData("Path(\"M1 23\");", "Path(\"M12 3\");", false)]
    [InlineData("Get('\"', \"http://a\");", "Get('\"', \"http://b\");", false)]
    public void Only_layout_and_comments_make_no_difference(string one, string other, bool same) =>
        Assert.Equal(same, SourceCode.Bare(one) == SourceCode.Bare(other));

    [Fact]
    public void An_atlas_depends_on_the_files_it_uses_and_on_no_others()
    {
        // Reduced to bare file names, so the folder doesn't matter.
        string?[] files = [.. Catalog.Jobs.Single(job => job.Name == "atlas-board").Sources.Select(Path.GetFileName)];

        Assert.Contains("BlockTreats.cs", files);
        Assert.DoesNotContain("DrawMachine.cs", files);
    }
}
