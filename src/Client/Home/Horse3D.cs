using Rosette.Client.Racing;

namespace Rosette.Client.Home;

/// <summary>A horse of the race course that gallops on the spot, as an ornament of the home screen.</summary>
public sealed class Horse3D : Composite
{
    private readonly NwDataRaceHorse looks;
    private readonly Space space = new() { Camera = Camera.LookAt(new(3, 2.4f, 8), new(0, 1.2f, 0), 0.18f) };

    public Horse3D(NwDataRaceHorse looks)
    {
        this.looks = looks;
        Size = space.Size = new(96, 80);
        Fine = true;
        Add(space);
    }

    // The model may still be loading, and routines end whenever home hides the horse.
    protected override void Update()
    {
        if (space.Children.Count > 0 || !RunnerModel.Shared.IsCompletedSuccessfully)
            return;

        var horse = new Horse(RunnerModel.Shared.Result, looks, gate: 0, isForCloseUps: false) { Body.Shadow(2.6f, 1) };
        horse.Reset(HorseState.Gallop, phase: 0);
        space.Add(horse);
    }
}
