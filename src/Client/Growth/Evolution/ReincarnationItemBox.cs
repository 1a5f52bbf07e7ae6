using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>All Leis that the player owns, in the order chosen for their box. A tap opens the detail of one, or picks it.</summary>
public abstract class ReincarnationListManageBase : EvolutionListManageBase
{
    /// <param name="picks">The places that the player fills; null for a list that only shows.</param>
    protected ReincarnationListManageBase(Selection<NwDataUserLei>? picks = null) : base(LeiSortCategory.Box)
    {
        Selection = picks;
        if (picks != null)
            Panel = new SelectPanel("", TouchClear, TouchSelect);
    }

    /// <summary>Reads the Leis anew and forgets the picks.</summary>
    public void RefreshList()
    {
        TouchClear();
        Refresh();
    }

    protected override async Routine Tap(NwDataUserLei lei)
    {
        if (Selection == null)
            await ShowDetail(lei);
        else
            Selection.Toggle(lei);
    }
}

/// <summary>That list as a box of Leis. No menu leads here.</summary>
public sealed class ReincarnationItemBox : ReincarnationListManageBase;
