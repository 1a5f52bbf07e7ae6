using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>The turn display and the chat over a race. Nobody else rides: the pages tell them what to show.</summary>
public static class TurnPages
{
    private static readonly TurnPlayer[] Players = [new(0, "Marigold"), new(1, "Bramble"), new(2, "Winterlark")];

    [Gallery("Together/Another's turn", Frames = [20, 70, 190])]
    public static Node Others() => OverRace(async (display, _) =>
    {
        display.ShowOthersTurn([Players[1], Players[2], Players[0]], restTurn: 2);
        await new Wait(2);
        display.ShowInput();
    });

    [Gallery("Together/A lost player, short screen", Frames = [70], IsShort = true)]
    public static Node Lost() => OverRace(async (display, _) =>
    {
        await Wait.Frame;
        display.ShowOthersTurn([Players[2], Players[0], Players[1] with { IsLost = true }], restTurn: 1);
    });

    [Gallery("Together/Your turn", Frames = [60, 170])]
    public static Node Own() => OverRace(CountDown);

    [Gallery("Together/Your turn, short screen", Frames = [60, 230], IsShort = true)]
    public static Node OwnShort() => OverRace(CountDown);

    [Gallery("Together/Chat", Frames = [130, 180, 240])]
    public static Node Chat() => OverRace(Talk);

    [Gallery("Together/Chat, short screen", Frames = [130, 240], IsShort = true)]
    public static Node ChatShort() => OverRace(Talk);

    private static async Routine CountDown(TurnDisplay display, MultiChat chat)
    {
        int seconds = 6;
        display.ShowOwnTurn(() => seconds > 0 ? seconds : null);
        for (; seconds > 0; seconds--)
            await new Wait(1);
    }

    private static async Routine Talk(TurnDisplay display, MultiChat chat)
    {
        display.ShowOthersTurn([Players[0], Players[1]], restTurn: 1);
        chat.Find<Button>(static button => button.Look == "button-chat")!.Tap();
        chat.Receiver.ReceiveChat(index: 11, color: 0x1E6FE0);
        await new Wait(1.2f);
        foreach (int index in new[] { 16, 2, 7, 17 })
            chat.Receiver.ReceiveChat(index, color: 0xCC1740);
        for (int page = 1; page < 3; page++)
        {
            await new Wait(1);
            chat.All<Button>().Last(static button => button.Look == "button-arrow").Tap();
        }
    }

    private static Scene OverRace(Func<TurnDisplay, MultiChat, Routine> show) => Samples.Veteran.Opens(() =>
    {
        GameLogic race = RaceScenes.FourRivals().InBattle();
        RaceHud hud = race.Find<RaceHud>()!;
        var display = new TurnDisplay(hud);
        MultiChat chat = null!;
        chat = new(hud, [.. Players.Select(static player => player.Name)], self: 0, (index, ink) => chat.Receiver.ReceiveChat(index, ink));
        chat.RenewSendLimit();
        race.Add(display, chat, new Script(() => show(display, chat)));
        return race;
    });
}
