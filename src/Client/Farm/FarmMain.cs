/*
 * Lists the horses of the stable; a tap asks whether to switch that horse's favourite mark, sends
 * the answer and redraws.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Farm;

/// <summary>All horses of the stable. The player marks the favourites.</summary>
public sealed class FarmMain() : HorseListManageBase(HorseSortCategory.Farm)
{
    protected override async Routine Tap(NwDataUserHorse horse)
    {
        // Fixed before the question, so the request carries the opposite of the mark the player
        // saw.
        bool wanted = !horse.IsFavorite;
        if (!await HorseSelectWindow.Ask(horse, horse.IsFavorite ? ButtonSetType.FavoriteOn : ButtonSetType.FavoriteOff))
            return;

        var mark = NetworkManager.GetCmd<NwCmdHorseFavorite>();
        await Request(() => mark.ExecCmd(horse.HorseId, wanted));
        Refresh();
    }
}
