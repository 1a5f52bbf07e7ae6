namespace Rosette.Client.Startup;

/// <summary>Three teams side by side, each with its leader in front.</summary>
public sealed class RegisterSelectHorse : Node
{
    /// <param name="chosen">Called with the index of the team.</param>
    public RegisterSelectHorse(IReadOnlyList<StarterSet> sets, Action<int> chosen)
    {
        foreach ((int index, StarterSet set) in sets.Index())
            Add(new RegisterSelectBoard(set, index) { At = new(160, -170 - index * 138), Tapped = () => chosen(index) });
    }
}

/// <summary>One of the teams: the whole board is the button.</summary>
public sealed class RegisterSelectBoard : Button
{
    // As the leaders' elements: fire, water and wind.
    private static readonly string[] Looks = ["row-ticket", "row-allies", "row-normal"];

    public RegisterSelectBoard(StarterSet set, int index)
    {
        Size = new(306, 130);
        Look = Looks[index];
        var figure = new AssetSprite { At = new(-84, 5), Size = new(142, 142) };
        Add(
            figure,
            new Label(set.Name, Styles.Name) { At = new(-16, 42), Anchor = Anchor.Left, MaxWidth = 160 },
            new Label(TextManager.GetTexts("register/teams")[index], Styles.Small)
            {
                At = new(-16, 14),
                Anchor = Anchor.Left,
                WrapWidth = 156,
                LineHeight = 1.05f,
            });
        figure.ShowHorse(AssetType.HorseDetail, set.HorseCardIds[0]);
        for (int i = 1; i < set.HorseCardIds.Length; i++)
        {
            var icon = new AssetSprite { At = new(-37 + i * 39, -30), Size = new(37, 37) };
            icon.ShowHorse(AssetType.HorseCard, set.HorseCardIds[i]);
            Add(icon);
        }
    }
}
