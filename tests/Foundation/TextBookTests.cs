using System.Text.Json;

namespace Rosette.Tests;

public sealed class TextBookTests
{
    private readonly TextBook book = new();

    public TextBookTests() => book.Add("farm.json", """{ "normal": { "farm": { "sell": "Sell" } } }""");

    [Fact]
    public void Features_share_branches_and_types_keep_their_paths_apart()
    {
        book.Add("growth.json", """{ "normal": { "farm": { "feed": "Feed" } }, "titleBoard": { "farm": { "sell": "Market" } } }""");

        Assert.Equal("Sell", book.GetText(TextType.Normal, "farm/sell"));
        Assert.Equal("Feed", book.GetText(TextType.Normal, "farm/feed"));
        Assert.Equal("Market", book.GetText(TextType.TitleBoard, "farm/sell"));
    }

    [Theory]
    [InlineData("""{ "normal": { "farm": { "sell": ["Yes"] } } }""", "in farm.json and in shop.json")]
    [InlineData("""{ "normal": { "buy": "Buy", "buy": "Get" } }""", "in shop.json and in shop.json")]
    [InlineData("""{ "shop": { "buy": "Buy" } }""", "is no TextType")]
    public void A_key_that_stands_twice_or_in_no_section_fails(string json, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<JsonException>(() => book.Add("shop.json", json)).Message);
}
