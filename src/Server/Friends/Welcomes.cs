using System.Collections.Concurrent;

namespace Rosette.Server;

/// <summary>
/// When invented players have accepted a player's friend request, so that they were here. It is forgotten with the end of the server,
/// since a change of what is stored would keep older games from these stables.
/// </summary>
internal sealed class Welcomes : ConcurrentDictionary<(int Player, int Friend), DateTimeOffset>;
