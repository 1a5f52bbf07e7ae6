using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>A show in which the horse becomes another card. It ends with the new figure, its name and its stars.</summary>
public abstract class TransformEffect : GrowthEffect
{
    private const float NameY = -142;
    private const float StarGap = 0.13f;

    private readonly HorseFigureSprite next = new() { Alpha = 0, Tint = Color.White };
    private readonly HorseEffect aura = new();
    private readonly float zoom;

    protected TransformEffect(GrowthRoute route, IEnumerable<Node> materials) : base(route.BaseCard, materials)
    {
        Target = route.Result.Master;
        EndColor = Color.White;
        zoom = aura.Zoom = next.Zoom = Figure.Zoom;
        next.SetData(Target);
        Middle.Insert(0, aura);
        Middle.Add(next);
    }

    protected MasterHorseData Target { get; }

    /// <summary>Shows the white shape of the old horse or that of the new one.</summary>
    protected void ShowShape(bool isNew) => (Figure.Alpha, next.Alpha) = isNew ? (0, 1) : (1, 0);

    /// <summary>The new horse comes out of a flash, in its aura and under a word.</summary>
    protected void ShowNewHorse(string word)
    {
        SoundManager.PlaySe(SeType.EvolutionHorse);
        ShowShape(isNew: true);
        Flash(0.6f);
        aura.ChangeEffect(Target);
        next.Zoom = zoom * 1.25f;
        next.ScaleTo(zoom, 0.5f, Ease.BackOut);
        next.Tween(0.8f, share => next.Tint = Color.White.WithAlpha(1 - share), Ease.QuadOut);
        Announce(word);
    }

    /// <summary>Shows the new name, stamps its stars under it one by one, and lets the player look.</summary>
    protected async Routine CountStars()
    {
        var name = new Label(Target.Name, Styles.Large.OnCloth()) { Y = NameY, MaxWidth = 300, Alpha = 0 };
        var stars = new RarityCreater { Y = NameY - 28, Zoom = 1.6f };
        stars.Set(Target.Rarity);
        Middle.Add(name, stars);
        foreach (Node star in stars.Children)
            star.Alpha = 0;
        await name.FadeTo(1, 0.3f, Ease.Linear, delay: 0.5f).Done;

        foreach ((int index, Node star) in stars.Children.Index())
        {
            SoundManager.PlayStep(index);
            star.Alpha = 1;
            star.Zoom = 2.5f;
            star.ScaleTo(1, 0.25f, Ease.BackOut);
            await Seconds(StarGap);
        }

        SoundManager.PlayJingle(Target.Rank >= HorseRank.L ? SeType.JingleGetItemURare : SeType.JingleGetItemSRare);
        await Seconds(1.6f);
    }
}
