using Rosette.Client.Horses;

namespace Rosette.Client.Growth;

/// <summary>All Leis that the player owns, in the order chosen for their box. A tap opens the detail of one. No menu leads here.</summary>
public sealed class ReincarnationItemBox() : EvolutionListManageBase(LeiSortCategory.Box);
