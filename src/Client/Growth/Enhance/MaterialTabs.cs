using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>The tabs above each of the three lists of materials.</summary>
internal static class MaterialTabs
{
    public static TabRow Of(MenuBase list, EnhanceSelectType own) =>
        new(TextManager.GetTexts("farm/enhance/tabs"), tab => list.Above<EnhanceConfirm>()!.OpenTab((EnhanceSelectType)tab))
        {
            Chosen = (int)own,
        };
}
