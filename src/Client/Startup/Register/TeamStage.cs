using Rosette.Client.Horses;

namespace Rosette.Client.Startup;

/// <summary>Presents a team: one horse on the podium with its name and stats, and a row of icons to choose from.</summary>
public sealed class TeamStage : Node
{
    private static readonly Clip<TeamStage> Enter = new(0.4)
    {
        { (stage, zoom) => stage.figure.Zoom = zoom, Ease.BackOut, (0, 0.88), (0.4, 1.08) },
    };

    private readonly Sprite rays;
    private readonly HorseFigureSprite figure = new() { Y = 53 };
    private readonly Label name;
    private readonly Sprite element;
    private readonly StatBar speed = new("common/horse/speed", "gauge-speed") { Y = -102 };
    private readonly StatBar stamina = new("common/horse/stamina", "gauge-stamina") { Y = -120 };
    private readonly StatBar recovery = new("common/horse/recovery", "gauge-entry") { Y = -138 };
    private readonly Sprite mark = new("field-focus") { Y = -182, Size = new(55, 55) };
    private readonly Node places = new() { Y = -182 };
    private IReadOnlyList<NwDataUserHorse> team = [];

    public TeamStage()
    {
        Add(
            rays = new Sprite("rays") { Y = 50, Size = new(420, 420), Alpha = 0.5f },
            new Sprite("podium") { Y = -46, Size = new(236, 53) },
            figure,
            new Sprite("panel-night") { Y = -112, Size = new(280, 76) },
            new Sprite("name-plate") { Y = -74, Size = new(214, 34) },
            element = new Sprite { At = new(-88, -74) },
            name = new Label(Styles.Title.OnCloth()) { At = new(8, -74), MaxWidth = 150 },
            speed,
            stamina,
            recovery,
            mark,
            places);
    }

    /// <summary>Shows a team, starting with its leader.</summary>
    public void Show(IReadOnlyList<NwDataUserHorse> horses)
    {
        team = horses;
        places.Clear();
        for (int i = 0; i < team.Count; i++)
        {
            int place = i;
            var icon = new AssetSprite { Size = new(48, 48) };
            icon.ShowHorse(AssetType.HorseCard, team[i].Master.HorseCardId);
            var button = new Button { X = PlaceOf(i), Size = new(50, 50), Tapped = () => Show(place) };
            button.Add(icon);
            places.Add(button);
        }

        Show(0);
    }

    protected override void Update() => rays.Angle += 6 * App.Current.Clock.Delta;

    private float PlaceOf(int index) => (index - (team.Count - 1) / 2f) * 58;

    private void Show(int place)
    {
        NwDataUserHorse horse = team[place];
        mark.X = PlaceOf(place);
        name.Text = horse.Master.Name;
        element.Show($"element-{horse.Master.Element}");
        figure.SetData(horse.Master, () => this.Play(Enter));
        speed.Show(horse.Speed, team.Max(static one => one.Speed));
        stamina.Show(horse.Stamina, team.Max(static one => one.Stamina));
        recovery.Show(horse.Recovery, team.Max(static one => one.Recovery));
    }

    /// <summary>One stat, with a bar relative to the team's best value.</summary>
    private sealed class StatBar : Node
    {
        private const float Length = 128;

        private readonly Sprite bar;
        private readonly Label number;

        public StatBar(string caption, string look) => Add(
            new Label(TextManager.GetText(caption), Styles.Text.In(Color.White)) { X = -128, Anchor = Anchor.Left },
            new Sprite("gauge") { X = 12, Size = new(Length + 4, 12) },
            bar = new Sprite(look) { X = 12, Size = new(Length, 9), Fill = 0 },
            number = new Label(Styles.Value.In(Colors.GoldLight)) { X = 128, Anchor = Anchor.Right });

        public void Show(int value, int best)
        {
            float from = bar.Fill, to = 0.85f * value / Math.Max(1, best);
            number.Text = $"{value:N0}";
            bar.StopTweens();
            bar.Tween(0.4f, share => bar.Fill = float.Lerp(from, to, share), Ease.QuadOut);
        }
    }
}
