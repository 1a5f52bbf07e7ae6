using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>How the logins and races of a <see cref="Career"/> reach the server.</summary>
public interface ICareerPlayer
{
    SampleServer Server { get; }

    int Id { get; }

    void LogIn();

    /// <summary>Takes a helper, enters the stage with the active team, plays the ride and reports how it has ended.</summary>
    void Ride(Ride ride);
}
