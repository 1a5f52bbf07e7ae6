/*
 * Shows HTML in the game's own page view, once with a sample that mixes headings, links, a list
 * and a form, and otherwise with plain pages taken from the server's code. No server has to run
 * for this.
 */
namespace Rosette.Gallery;

public static class WebPages
{
    [Gallery("Shell/Web page")]
    public static Node All() => Shown("""
        <title>Sample</title>
        <h1>The Rosette Gazette</h1>
        <p>Everybody talks about <a href="rosette://gacha/12">the grey mare</a> who won at Harbour Mile. Her jockey says:
        <br>"She heard the crowd and forgot that she was tired."</p>
        <h2>Tomorrow</h2>
        <ul><li>Carnival race at noon</li><li>Free carrots for all foals</li></ul>
        <form action="/"><input type="hidden" name="pid" value="code">
        <input name="code" placeholder="Code of the day" maxlength="12"><button>Send it</button></form>
        <a href="https://example.org/">More on the web</a>
        """);

    [Gallery("Shell/Web page, terms")]
    public static Node Terms() => Shown(Server.Page.Plain("terms")!);

    [Gallery("Shell/Web page, guide")]
    public static Node Guide() => Shown(Server.Page.Plain("guide_top")!);

    private static Sprite Shown(string html)
    {
        var paper = new Sprite("panel") { Size = new(292, 400) };
        // The page gets no pictures, and its callback does nothing. The view is 12 narrower and 16
        // lower than the panel, which leaves a rim.
        paper.Add(new PageView(new(280, 384), WebPage.Read(html), new Dictionary<string, Picture>(), static _ => { }));
        return paper;
    }
}
