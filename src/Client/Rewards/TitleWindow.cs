using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Rewards;

/// <summary>Congratulates the player on a new title, which a race, an evolution or a reincarnation has brought.</summary>
public sealed class TitleWindow : CommonWindow
{
    private const int RecordButton = 1;

    private readonly Confetti confetti = Confetti.Cannon(reach: 130);

    private TitleWindow(int plateNo, string title)
        : base(new WindowPanel("GetTitle", TextManager.Format("userrank/getTitle", title), new(298, 264)))
    {
        Preload("titles");
        Panel.Detail.Y = Panel.Paper.Bottom + 22;
        var rosette = new RankPlate { Y = 58, Zoom = 1.4f };
        rosette.Show(UserDataManager.GetRank(), plateNo);
        Panel.Add(new Sprite("glow") { Y = 40, Size = new(240, 120), Color = Colors.Gold }, rosette, confetti);
        Panel.Add(new TitlePlate(plateNo) { Y = 10, Zoom = 1.4f });
    }

    /// <summary>
    /// Gives the player the title of a reply, if it has one, and shows it. False if the player has left for the play record:
    /// the caller then has nothing more to do.
    /// </summary>
    public static async Routine<bool> Show(int plateNo, string title)
    {
        if (plateNo == 0)
            return true;

        // Titles can be earned out of their order: the highest stays.
        if (NwCmdBasicInfo.Known is { } info)
            info.PlateNo = Math.Max(info.PlateNo, plateNo);
        return await new TitleWindow(plateNo, title).Ask() != RecordButton || !await MainMenuLogic.TryPlayerRecord();
    }

    protected override void Start()
    {
        SoundManager.PlayJingle(SeType.JingleUserLevelUp);
        confetti.Burst(60);
    }
}
