using Rosette.Client.Racing;

namespace Rosette.Client.Home;

/// <summary>A horse of the race course that gallops on the spot, as an ornament of the home screen.</summary>
public sealed class Horse3D : Space
{
    private readonly NwDataRaceHorse looks;

    public Horse3D(NwDataRaceHorse looks)
    {
        this.looks = looks;
        Size = new(96, 80);
        Camera = Camera.LookAt(new(3, 2.4f, 8), new(0, 1.2f, 0), 0.18f);
    }

    // The model may still be loading, and routines end whenever home hides the horse.
    protected override void Update()
    {
        if (Children.Count > 0 || !RunnerModel.Shared.IsCompletedSuccessfully)
            return;

        var horse = new Horse(RunnerModel.Shared.Result, looks, gate: 0, isForCloseUps: false) { Body.Shadow(2.6f, 1) };
        horse.Reset(HorseState.Gallop, phase: 0);
        Add(horse);
    }
}
