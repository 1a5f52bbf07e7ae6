using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Racing;
using Rosette.Client.Startup;
using Rosette.Gallery;
using static Rosette.Bench.Visitor;

namespace Rosette.Bench;

/// <summary>A new player's way from the first screen through every scene. A new scene joins it with a stop of its own.</summary>
internal static class Tour
{
    /// <summary>In their order: each begins where the one before it has ended.</summary>
    public static (string Name, Func<Routine> Visit)[] Stops { get; } =
    [
        ("title", Title),
        ("registration", Register),
        ("menus", Menus),
        ("race", Race),
        ("600 cards", Cards),
        ("every horse", EveryHorse),
        ("horse details", Details),
        ("title again", TitleAgain),
    ];

    private static async Routine Title()
    {
        await Tap("I agree");
        await Tap("Fine by me");
        await Tap("Open my stable");
    }

    private static async Routine Register()
    {
        await Reach<TextField>();
        await new Wait(1);
        App.Current.Root.Find<TextField>()!.Text = "Hazel";
        await Tap("That's me");
        await Tap("Splash and Friends");
        await Tap("Move in!");
        await Tap("Skip");
    }

    // Every tab, from right to left. Their help at the first visit counts as read.
    private static async Routine Menus()
    {
        Array.ForEach(Enum.GetValues<HelpMessageType>()[..^1], TutorialManager.UpdateHelpMessage);
        await GoOnUntil(static () => MainMenuLogic.Instance?.CurMenuType == MenuType.HomeList);
        foreach (FooterTab tab in FooterManager.Instance!.All<FooterTab>().Reverse())
        {
            await Reach<MainMenuLogic>();
            await Drag(tab.StageAt);
            await new Wait(1.5f);
        }
    }

    // From the gate to the goal, and home with the prizes.
    private static async Routine Race()
    {
        await Tap("To the race");
        await SampleEntries.TapToHelper();
        await Tap("Choose");
        await Tap("To the gate!");
        await Reach<GameLogic>();
        GameLogic race = App.Current.Root.Find<GameLogic>()!.Ridden();
        await Routine.Until(() => race.Race.Phase is GamePhase.Goal or GamePhase.Lose);
        await Tap("OK");
        await Reach<Client.Result.ResultMain>();
        await GoOnUntil(static () => MainMenuLogic.Instance!.CurMenuType != MenuType.Result);
    }

    // Whatever comes: a dialog is confirmed, a detail window is left, and all else goes on with a tap.
    private static async Routine GoOnUntil(Func<bool> isThere)
    {
        for (await new Wait(1); !isThere(); await new Wait(1))
        {
            Node root = App.Current.Root;
            Button? ok = root.Find<WindowPanel>(static panel => !panel.SuspendedInTree)?.Buttons[^1]
                ?? root.Find<Button>(static button => button is { Caption.Text: "OK", SuspendedInTree: false });
            if (ok == null && SubMenu.IsOpen)
                TitleBoardManager.Instance.TouchBack();
            else
                await Drag(ok?.StageAt ?? new(160, -60));
        }
    }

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
