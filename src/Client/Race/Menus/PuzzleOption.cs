/*
 * Stacks three on-off rows, each with one function that reads its setting and one that writes it,
 * so there is nothing to confirm or undo when the panel closes.
 */
namespace Rosette.Client.Racing;

/// <summary>The settings that can be changed during a race. Each acts at once.</summary>
public sealed class PuzzleOption : PuzzleMenuBase
{
    public PuzzleOption(RaceHud hud) : base("PuzzleOption", height: 222)
    {
        Panel.Add(new Column(
            Setting("music", static () => SoundManager.IsBgmEnabled, static on => SoundManager.IsBgmEnabled = on),
            Setting("sounds", static () => SoundManager.IsSeEnabled, static on => SoundManager.IsSeEnabled = on),
            Setting("element", static () => SaveData.ElementFlag, SetElement))
        {
            At = Panel.Paper.Middle,
        });

        // Unlike the sound settings, this one shows on the race screen, so the diagram is
        // repainted after the flag is stored.
        void SetElement(bool on)
        {
            SaveData.ElementFlag = on;
            hud.RepaintDiagram();
        }
    }

    private OptionRow Setting(string name, Func<bool> isOn, Action<bool> set) =>
        OptionRow.OnOff(TextManager.GetText($"puzzlemenu/option/{name}"), new(Panel.Paper.Width, 42), isOn, set);
}
