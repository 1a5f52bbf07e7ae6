using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>A player at a <see cref="TestTable"/>, whose race is written down as it goes.</summary>
public sealed class Racer
{
    private readonly TestTable table;

    public Racer(TestTable table, TestGame game)
    {
        this.table = table;
        Game = game;
        Id = game.Do(static () => SaveData.UserId);
        Name = game.Account.Nickname;
        table.FramePassed += Watch;
    }

    public TestGame Game { get; }
    public string Name { get; }
    public int Id { get; }

    /// <summary>The game runs no frames, while its line stays open.</summary>
    public bool Hangs
    {
        get => table.Hanging.Contains(Game);
        set => _ = value ? table.Hanging.Add(Game) : table.Hanging.Remove(Game);
    }

    /// <summary>The race on the screen, also when it has ended.</summary>
    public GameLogic? Screen { get; private set; }

    public Race Race => Screen!.Race;

    public bool HasLeftRace => Screen is { Alive: false };

    /// <summary>Each move with the seat that had the turn, and the state after it.</summary>
    public List<(string Move, int Seat, long Hash)> History { get; } = [];

    public IEnumerable<int> DraggingSeats => History.Where(played => played.Move == nameof(Move.Drag)).Select(played => played.Seat);

    /// <summary>Swaps two blocks in a corner.</summary>
    public void Drag() => Game.Do(() => Screen!.Ridden(turns: 1, [new(0, 0), new(1, 0)]));

    /// <summary>Sends a call over this player's line that the game knows nothing of.</summary>
    public void Forge(RelayCall call, params int[] arguments) => table.LineOf(Game).Send(call, arguments);

    private void Watch()
    {
        if (Screen != null || Game.App.Scenes.FirstOrDefault() is not GameLogic screen)
            return;

        Screen = screen;
        screen.MovePlayed += move => History.Add((move.GetType().Name, MultiPlayManager.TrueTurnNumber, Race.Hash));
    }
}
