namespace Rosette.Client.Racing;

/// <summary>The settings that can be changed during a race. Each acts at once.</summary>
public sealed class PuzzleOption : PuzzleMenuBase
{
    public PuzzleOption(RaceHud hud) : base("PuzzleOption", height: 222)
    {
        float width = Panel.Paper.Width;
        Panel.Add(new Column(
            new Setting("music", width, SoundManager.IsBgmEnabled, static on => SoundManager.IsBgmEnabled = on),
            new Setting("sounds", width, SoundManager.IsSeEnabled, static on => SoundManager.IsSeEnabled = on),
            new Setting("element", width, SaveData.ElementFlag, SetElement))
        {
            At = Panel.Paper.Middle,
        });

        void SetElement(bool on)
        {
            SaveData.ElementFlag = on;
            hud.RepaintDiagram();
        }
    }

    /// <summary>A name with "On" and "Off". The one in force is coloured and takes no tap.</summary>
    private sealed class Setting : Sprite
    {
        private readonly Button on;
        private readonly Button off;

        public Setting(string name, float width, bool isOn, Action<bool> set) : base("panel-inset")
        {
            Size = new(width, 42);
            Add(
                new Label(TextManager.GetText($"puzzlemenu/option/{name}"), Styles.Name) { X = 10 - width / 2, Anchor = Anchor.Left },
                on = new Button("puzzlemenu/option/on") { X = width / 2 - 90, Size = new(50, 30), Tapped = () => Choose(true) },
                off = new Button("puzzlemenu/option/off") { X = width / 2 - 33, Size = new(50, 30), Tapped = () => Choose(false) });
            Mark(isOn);

            void Choose(bool choice)
            {
                set(choice);
                Mark(choice);
            }
        }

        private void Mark(bool isOn)
        {
            on.Look = isOn ? "button-turf" : "button-cream";
            off.Look = isOn ? "button-cream" : "button-claret";
            on.Touchable = !isOn;
            off.Touchable = isOn;
        }
    }
}
