namespace Rosette.Tests;

public sealed class HarnessTests
{
    [Theory]
    [InlineData("A1 B2 C3", "X1 Y4", "A1>X1 B2>Y4", "C3 X1 Y4")]
    [InlineData("A1", "B2", "A1>B2", "B2")]
    [InlineData("A1 B2 -", "X1", "A1>X1", "B2 X1")]
    [InlineData("A1 B2 C3", "", "", "A1 B2 C3")]
    [InlineData("A1 - -", "Y4", "", "A1 Y4")]
    public void New_harness_replaces_its_kind_and_then_the_oldest(string worn, string materials, string reasons, string after)
    {
        // A letter is the piece, a digit its kind; the horse has a place for each word.
        var horse = new NwDataUserHorse { Master = new() { Rarity = worn.Split(' ').Length }, Harness = Pieces(worn) };
        MasterHarnessData[] given = [.. Pieces(materials)];

        List<HarnessCautionReason> found = HarnessEnhanceUsecase.FindCautionReason(horse, given);

        Assert.Equal(reasons, string.Join(' ', found.Select(reason => $"{reason.BeforeHarness.Name}>{reason.AfterHarness.Name}")));
        var enhanced = HarnessEnhanceUsecase.EnhanceHarness(horse, given);
        Assert.Equal(after, string.Join(' ', enhanced.Select(piece => piece.Name)));
    }

    private static IEnumerable<MasterHarnessData> Pieces(string words) => words.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Where(word => word != "-")
        .Select(word => new MasterHarnessData { Id = word[0], Name = word, Type = (HarnessType)(word[1] - '0') });
}
