namespace Rosette.Tests;

public sealed class TextTests
{
    [Fact]
    public void The_caller_decides_whether_an_at_sign_breaks_the_line()
    {
        const string path = "common/ngWordException";

        Assert.Contains("@", TextManager.GetText(path, atmarkToNewline: false));
        Assert.Contains("\n", TextManager.GetText(path));
        Assert.DoesNotContain("\n", TextManager.GetText(path, atmarkToNewline: false));
    }

    [Fact]
    public void A_missing_text_fails_unless_it_is_optional()
    {
        Assert.Throws<KeyNotFoundException>(() => TextManager.GetText("no/such/text"));
        Assert.Throws<KeyNotFoundException>(() => TextManager.GetTexts("common/ngWordException"));
        Assert.Throws<KeyNotFoundException>(() => new App().Word("no/such/caption"));
        Assert.False(TextManager.TryGetText("common", TextType.Normal, out _));
    }

    [Theory]
    [InlineData("Morning Star", false)]
    [InlineData("xxBITCHxx", true)]
    [InlineData("", false)]
    public void Names_stay_friendly(string name, bool refused) => Assert.Equal(refused, GlobalHelper.CheckNgWord(name));
}
