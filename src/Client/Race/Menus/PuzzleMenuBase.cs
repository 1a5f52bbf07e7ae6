namespace Rosette.Client.Racing;

/// <summary>A panel of the pause menu or of a defeat. Its owner darkens the race, so that it stays dark between two panels.</summary>
public abstract class PuzzleMenuBase : CommonWindow
{
    protected PuzzleMenuBase(string format, float height) : base(new(format, size: new(298, height))) =>
        Curtain.Color = Color.Clear;

    /// <summary>Opens the panel, and tells whether the player has closed it with its first button.</summary>
    public async Routine<bool> Show() => await Ask() == 0;

    /// <summary>Closes it without an answer.</summary>
    public void Hide() => Panel.Chosen?.Invoke(-1);

    /// <summary>Hangs the banner of the race below the panel, except in the tutorial.</summary>
    protected void AddBanner()
    {
        if (TutorialManager.CurPhase == TutorialPhase.End)
            Panel.Add(new PuzzleMenuBanner { Y = -Panel.Height / 2 - 34 });
    }
}
