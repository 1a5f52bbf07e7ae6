using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>All Leis that the player owns. A tap opens the detail of one.</summary>
public sealed class EvolutionItemBox() : EvolutionListManageBase(LeiSortCategory.Box);
