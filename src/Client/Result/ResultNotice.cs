using Rosette.Client.Rewards;

namespace Rosette.Client.Result;

/// <summary>A piece of good news that pops up over the winner: a new rank, a first win, a present, a ranking prize.</summary>
internal sealed class ResultNotice : Node
{
    private const float TextWidth = 214;

    /// <summary>A higher pane would touch the header, and so grows downwards.</summary>
    private const float MostCentredHeight = 60;

    /// <summary>The size of the ribbon, whose place it takes.</summary>
    private static readonly Vector2 PaneSize = new(296, 50);

    private ResultNotice(Node content, SeType jingle)
    {
        Box bounds = LayoutGroup.Bounds(content);
        var pane = new Sprite("panel-night") { Size = PaneSize with { Y = Math.Max(PaneSize.Y, bounds.Height + 6) }, Nodes = [content] };
        pane.Y = Math.Min(0, (MostCentredHeight - pane.Height) / 2);
        Add(pane);
        Zoom = 0.5f;
        Alpha = 0;
        ScaleTo(1, 0.25f, Ease.BackOut);
        FadeTo(1, 0.12f, Ease.Linear);
        SoundManager.PlayJingle(jingle);
    }

    /// <summary>Names the limits that have grown.</summary>
    public static ResultNotice RankUp(NwDataLevelUpParam growth)
    {
        (string Text, int More)[] limits =
            [("entryPointUpFormat", growth.EntryPoint), ("costUpFormat", growth.Cost), ("friendNumUpFormat", growth.FriendNum)];
        var lines = new Row(limits
            .Where(static limit => limit.More > 0)
            .Select(static limit => new Label(TextManager.Format($"result/{limit.Text}", limit.More), Styles.SmallValue.OnCloth())))
        {
            Gap = 12,
        };
        return new(new Column(new Sprite("word-rank-up") { Zoom = 0.66f }, lines) { Gap = -1 }, SeType.ResultLevelUp);
    }

    public static ResultNotice Prize(Reward reward, string heading, string detail)
    {
        var words = new Column(
            new Label(heading, Styles.Name.OnCloth().In(Colors.Gold)) { MaxWidth = TextWidth },
            new Label(detail, Styles.SmallValue.OnCloth()) { WrapWidth = TextWidth, Align = Align.Left })
        {
            Gap = 0,
            Align = Align.Left,
        };
        return new(new Row(new PresentIcons(reward) { Zoom = 0.88f }, words) { Gap = 10 }, SeType.JingleUserLevelUp);
    }

    public static ResultNotice Message(string text) =>
        new(new Label(text, Styles.Text.OnCloth()) { WrapWidth = 260 }, SeType.JingleUserLevelUp);

    public void Leave()
    {
        StopTweens();
        ScaleTo(0.8f, 0.15f, Ease.QuadIn);
        FadeTo(0, 0.15f, Ease.Linear).Ended = Destroy;
    }
}
