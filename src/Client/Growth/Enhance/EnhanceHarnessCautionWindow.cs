using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>
/// Warns that a piece of harness is lost for a new one: that of the same kind, or, when all places are taken, one that the
/// player chooses.
/// </summary>
public sealed class EnhanceHarnessCautionWindow : CommonWindow
{
    private const int PiecesInARow = 5;
    private const float PieceGap = 4;
    private const float Pitch = Card.Side + PieceGap;

    private readonly Label chosenName = new(" ", Styles.Small.In(Colors.Claret));
    private MasterHarnessData? chosen;

    private EnhanceHarnessCautionWindow(HarnessCautionReason reason, NwDataUserHorse horse, List<MasterHarnessData> dropped)
        : base(new($"EnhanceHarnessCautionWindow/{reason.Why}", size: SizeFor(reason, horse)))
    {
        Node[] pieces = reason.Why == HarnessCautionReason.Reason.ExistsSameHarnessType
            ? [new HarnessBoard(reason.BeforeHarness), Arrow(), new HarnessBoard(reason.AfterHarness)]
            : [Choice(horse, dropped), chosenName, Arrow(), new HarnessBoard(reason.AfterHarness)];
        Panel.Add(new Column([Panel.Detail, .. pieces]) { At = Panel.Paper.Middle, Gap = 4 });
        Choose(reason.Why == HarnessCautionReason.Reason.ExistsSameHarnessType ? reason.BeforeHarness : null);
    }

    /// <summary>Asks about each piece that must go. Returns all that the horse wears afterwards, or null if the player cancels.</summary>
    public static async Routine<List<MasterHarnessData>?> AskOutfit(NwDataUserHorse horse, IReadOnlyList<MasterHarnessData> pieces)
    {
        List<MasterHarnessData> dropped = [];
        foreach (HarnessCautionReason reason in HarnessEnhanceUsecase.FindCautionReason(horse, pieces))
        {
            var window = new EnhanceHarnessCautionWindow(reason, horse, dropped);
            if (await window.Ask() != 0)
                return null;
            dropped.Add(window.chosen!);
        }

        return HarnessEnhanceUsecase.EnhanceHarness(horse, pieces, dropped);
    }

    private static Vector2 SizeFor(HarnessCautionReason reason, NwDataUserHorse horse)
    {
        int rows = (horse.Harness.Count() + PiecesInARow - 1) / PiecesInARow;
        return new(306, reason.Why == HarnessCautionReason.Reason.ExistsSameHarnessType ? 312 : 262 + rows * Pitch);
    }

    private static Node Arrow() => new() { Size = new(20), Nodes = [new Sprite("button-arrow") { Angle = -90, Zoom = 0.7f }] };

    // What an earlier window has taken off is dark.
    private Row Choice(NwDataUserHorse horse, List<MasterHarnessData> dropped) => new(horse.Harness.Select(piece => dropped.Contains(piece)
        ? new HarnessIconSprite(piece) { Marks = new(CardStatus.Unavailable) }
        : new HarnessSelectIcon(piece, one => one == chosen, isWanted => Choose(isWanted ? piece : null))))
    {
        Gap = PieceGap, WrapWidth = PiecesInARow * Pitch,
    };

    private void Choose(MasterHarnessData? piece)
    {
        chosen = piece;
        chosenName.Text = piece == null ? "" : TextManager.Format("farm/enhance/harnessGoes", piece.Name);
        Panel.Buttons[0].Enabled = piece != null;
    }
}
