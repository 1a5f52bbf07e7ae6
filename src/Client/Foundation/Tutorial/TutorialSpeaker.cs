namespace Rosette.Client;

/// <summary>The stable's old mare, who speaks all tutorials and the help of a first visit.</summary>
public static class TutorialSpeaker
{
    private const int CardId = 1840;
    private const float PortraitSide = 40;
    private const float ButtonWidth = 104;

    public static MasterHorseData Card => MasterDataManager.Instance.GetHorseData(CardId);

    /// <summary>Puts her portrait and name beside a dialog's only button. Two buttons leave no room for them.</summary>
    public static void Sign(WindowPanel panel, Color nameColor)
    {
        if (panel.Buttons is not [var button])
            return;

        button.Width = ButtonWidth;
        button.X = panel.Paper.Right - ButtonWidth / 2;

        var portrait = new AssetSprite { At = new(panel.Paper.Left + PortraitSide / 2, button.Y), Size = new(PortraitSide) };
        portrait.ShowHorse(AssetType.HorseCard, CardId);
        panel.Add(
            portrait,
            new Label(Card.Name, Styles.Value.In(nameColor)) { At = portrait.At + new Vector2(27, 0), Anchor = Anchor.Left });
    }
}
