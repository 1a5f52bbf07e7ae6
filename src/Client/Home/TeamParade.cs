using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>
/// The horses of the active team, one at a time and as large as there is room, in the light of their rank. In place of an empty team
/// the old mare stands there, and leads to it.
/// </summary>
public sealed class TeamParade : Node
{
    private const float TurningDrag = 16;
    private const float NameY = -77;
    private const float StarsY = -104;
    private const float LargestZoom = 1.14f;

    private static readonly Clip<Button> Beckon = new(1.2, Wrap.Loop)
    {
        { (arrow, x) => arrow.X = arrow.Scale.X * x, Ease.QuadInOut, (0, 135), (0.6, 140), (1.2, 135) },
    };

    private readonly RarityBack rarityBack = new() { HasGround = false };
    private readonly RingSlider ring = new(TurningDrag) { X = 160, Anchor = Anchor.Top };
    private readonly Node arrows = new() { At = new(160, NameY), Z = -1 };
    private NwDataUserHorse[] team = [];

    public TeamParade()
    {
        ring.Changed = ChangeRarityBack;
        arrows.Add(Arrow(-1), Arrow(1));
        Add(rarityBack, ring, arrows);
    }

    /// <summary>For whoever waits until a horse can come in with its aura, element and rank.</summary>
    public static IEnumerable<Texture> Textures =>
    [
        .. HorseEffect.Textures,
        App.Current.Pictures["rank-S"].Texture,
        App.Current.Pictures[$"block-{SaveData.BlockId}/0"].Texture,
    ];

    /// <summary>The horse in the middle; null for an empty team.</summary>
    public NwDataUserHorse? Current => team.ElementAtOrDefault(ring.Index);

    /// <summary>The values of a horse change to and fro, because it has a bonus these days.</summary>
    public bool ShowsBonus => ShowsValues && team.Any(static horse => horse.Master.Campaign != null);

    /// <summary>Where the hooves stand.</summary>
    public float GroundY => -ring.Height + (ShowsValues ? NameFrame.GaugesHeight : 0) + 17;

    // A short screen has no room for the values.
    private bool ShowsValues => team.Length > 0 && LayoutAdjuster.screenType == LayoutAdjuster.ScreenType.Screen_16_9;

    // The ears stay below the stars, and below the words about an empty team.
    private float HorseZoom => MathF.Min(LargestZoom, (StarsY - 11 - GroundY) / HorseFigureSprite.Tallest);

    private float HorseY => GroundY - HorseFigureSprite.Ground * HorseZoom;

    /// <param name="bottom">Where the room for horse and values ends.</param>
    /// <param name="firstId">The horse that is seen first, if it is still in the team. Otherwise that is the leader.</param>
    public void Show(float bottom, long? firstId = null)
    {
        team = [.. UserDataManager.GetUseTeamHorses().OfType<NwDataUserHorse>()];
        int first = Math.Max(0, Array.FindIndex(team, horse => horse.HorseId == firstId));
        ring.Size = new(App.Width, -bottom);
        ring.Show(Math.Max(1, team.Length), place => team.Length > 0 ? Page(place) : EmptyTeam(), first);
        arrows.Active = team.Length > 1;
        rarityBack.Focus = HorseY;
        ChangeRarityBack();
    }

    /// <summary>Fades the horses out and ends their auras, until the next <see cref="Show"/>.</summary>
    public void Disappear()
    {
        foreach (HorseFigureSprite figure in ring.All<HorseFigureSprite>().ToList())
            figure.Run(figure.DisappearTexture());
        foreach (HorseEffect aura in ring.All<HorseEffect>().ToList())
            aura.Remove();
    }

    private Button Arrow(int side)
    {
        var arrow = new Button { Look = "button-arrow", Scale = new(side, 1), Tapped = () => ring.Turn(side) };
        arrow.Play(Beckon);
        return arrow;
    }

    private Node Page(int place)
    {
        NwDataUserHorse horse = team[place];
        var aura = new HorseEffect();
        var figure = new HorseFigureSprite();
        var name = new NameFrame { Y = NameY };
        var stars = new HomeStars { Y = StarsY };
        var rank = new RankLabel { At = new(-84, StarsY - 2), Zoom = 0.7f };
        aura.ChangeEffect(horse.Master);
        figure.SetData(horse.Master);
        name.SetData(horse, showLeaderBadge: place == 0);
        stars.SetHomeRarity(horse.Master);
        rank.SetData(horse);
        if (ShowsValues)
            name.SetDataHorseParamGauge(y: NameFrame.GaugesHeight / 2 - ring.Height - NameY, visiblePlusText: false);

        return [new Node { Y = HorseY, Zoom = HorseZoom, Nodes = [aura, figure] }, name, stars, rank];
    }

    private Node EmptyTeam()
    {
        var mare = new HorseFigureSprite { Y = HorseY, Zoom = HorseZoom };
        mare.SetData(TutorialSpeaker.Card);
        string words = TextManager.Format("mypage/emptyTeam", UserDataManager.GetUseTeamId());
        return
        [
            mare,
            new Sprite("panel")
            {
                Y = -80,
                Size = new(210, 57),
                Nodes =
                [
                    new Label(words, Styles.Name) { Y = 15, MaxWidth = 190 },
                    new Button("mypage/formTeam")
                    {
                        Y = -10, Size = new(150, 25), Tapped = static () => MainMenuLogic.TouchFarm(FarmPhase.Team),
                    },
                ],
            },
        ];
    }

    private void ChangeRarityBack() => rarityBack.SetRarity(Current?.Master.Rank ?? default);
}
