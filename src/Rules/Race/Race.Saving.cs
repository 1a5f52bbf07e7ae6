using System.Security.Cryptography;
using System.Text;

namespace Rosette.Rules;

public sealed partial class Race
{
    /// <summary>Equal for two races exactly when they would be saved alike.</summary>
    public long Hash
    {
        get
        {
            var saved = new RaceSaveData();
            Save(saved);
            return BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes(Wire.Write(saved))));
        }
    }

    /// <summary>Writes the state of the resting race into the record. What the race menu has put there stays.</summary>
    public void Save(RaceSaveData saved)
    {
        saved.IsInit = false;
        saved.Phase = Phase;
        saved.Pieces = Board.GetColors(addDarkInformation: true);
        saved.Order = [.. Order.Horses];
        saved.IsBonusWaiting = IsBonusWaiting;
        saved.MultipleDragSeconds = MultipleDragSeconds;

        Turns.Save(saved);
        Treasures.Save(saved);
        Statistics.Save(saved);
        Team.Save(saved);
        Enemies.Save(saved);
        Skills.Save(saved);
        Leaders.Save(saved);
    }

    /// <summary>The race as it was saved, with fresh random numbers. No skill starts anew.</summary>
    /// <exception cref="InvalidDataException">The record doesn't fit the setup.</exception>
    public static Race Resume(RaceSetup setup, RaceSaveData saved, int seed)
    {
        var race = new Race(setup, seed);
        try
        {
            race.Load(saved);
        }
        catch (Exception fault) when (fault is IndexOutOfRangeException or ArgumentException or KeyNotFoundException)
        {
            throw new InvalidDataException("The saved race doesn't fit its setup.", fault);
        }

        return race;
    }

    private void Load(RaceSaveData saved)
    {
        if (!Board.SetColors(saved.Pieces))
            throw new InvalidDataException("The saved race has no board.");
        if (saved.CurStep < 0 || saved.CurStep > Setup.Reply.Steps.Length - (saved.Phase == GamePhase.Goal ? 0 : 1))
            throw new InvalidDataException($"The race has no step {saved.CurStep}.");

        Phase = saved.Phase;
        Order = new(Setup.Reply.Horses, saved.Order);
        IsBonusWaiting = saved.IsBonusWaiting;
        MultipleDragSeconds = saved.MultipleDragSeconds;

        Turns.Load(saved);
        Treasures = RaceTreasures.Load(saved);
        Statistics.Load(saved);

        // Skills name their horses and rivals, and leader skills belong to whoever leads now.
        Team.Load(saved);
        Enemies.Load(saved);
        Skills.Load(saved);
        Leaders.Load(saved);
    }
}
