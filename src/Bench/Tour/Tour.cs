using Rosette.Client.Horses;
using Rosette.Client.Startup;
using Rosette.Gallery;
using static Rosette.Gallery.Visitor;

namespace Rosette.Bench;

/// <summary>What follows the <see cref="Evening"/> in the window: more pictures than a new player meets, and the title again.</summary>
internal static class Tour
{
    /// <summary>In their order: each begins where the one before it has ended.</summary>
    public static (string Name, Func<Routine> Visit)[] Stops { get; } =
    [
        ("600 cards", Cards),
        ("every horse", EveryHorse),
        ("horse details", Details),
        ("title again", TitleAgain),
    ];

    // A long list, flicked to its end while none of its pictures is in memory.
    private static async Routine Cards()
    {
        int[] cards = [.. MasterDataManager.Instance.Horses.Select(horse => horse.HorseCardId)];
        ScrollList list = new() { At = new(160, -284), Size = new(300, 500), Columns = 5, RowLength = 54 };
        list.Fill(600, index =>
        {
            AssetSprite card = new();
            card.ShowHorse(AssetType.HorseCard, cards[index % cards.Length]);
            return card;
        });
        App.Current.Load(() => new Scene { list });
        await new Wait(0.2f);
        while (list.Offset < list.MaxOffset)
        {
            await Drag(new(160, -500), new(160, -400), new(160, -300), new(160, -200));
            await new Wait(0.5f);
        }
    }

    // The card and the figure of every horse, faster than a player would page through them.
    private static async Routine EveryHorse()
    {
        AssetSprite card = new() { At = new(40, -60) };
        AssetSprite figure = new() { At = new(160, -260) };
        App.Current.Load(() => new Scene { new Sprite("ground-menu") { Anchor = Anchor.TopLeft }, card, figure });
        foreach (MasterHorseData horse in MasterDataManager.Instance.Horses)
        {
            card.ShowHorse(AssetType.HorseCard, horse.HorseCardId);
            figure.ShowHorse(AssetType.HorseDetail, horse.HorseCardId);
            await Routine.Until(() => !card.IsComing && !figure.IsComing);
            await new Wait(0.1f);
        }
    }

    // The detail window of a horse of each rank, with its backdrop and its aura.
    private static async Routine Details()
    {
        App.Current.Load(static () => new Scene());
        await new Wait(0.2f);
        foreach (MasterHorseData card in MasterDataManager.Instance.Horses.DistinctBy(card => card.Rank))
        {
            Routine shown = MenuHorseDetail.Show(new(card, card.MaxLevel));
            await new Wait(1.5f);

            // On a busy machine its pictures take longer, and until then it doesn't close.
            await Routine.Until(static () => !App.Current.InputLock.Locked);
            TitleBoardManager.Instance.TouchBack();
            await shown;
        }
    }

    private static async Routine TitleAgain()
    {
        App.Current.Load(App.Current.Title);
        await Reach<TitleLogic>();
        await new Wait(4);
    }
}
