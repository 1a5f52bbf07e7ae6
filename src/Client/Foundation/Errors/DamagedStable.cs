namespace Rosette.Client;

/// <summary>The way back for a player whose stable can't be read, if the server runs inside this game.</summary>
internal static class DamagedStable
{
    /// <summary>Asks whether to go back to the newest good copy of this stable. False if there is none to offer.</summary>
    public static async Routine<bool> OfferCopy()
    {
        while (true)
        {
            try
            {
                return await Offer();
            }
            catch (IOException error)
            {
                await AssertManager.Tell("DiskFull", TextManager.Format("DiskFull/detail", TextType.CommonWindow, error.Message));
            }
        }
    }

    private static async Routine<bool> Offer()
    {
        if (App.Current.FindCopy is not { } find || await Routine.From(find(SaveData.UserId)) is not { } copy)
            return false;

        if (await AssertManager.Tell("StableDamaged", TextManager.Format("StableDamaged/detail", TextType.CommonWindow, copy.Time)) == 0)
        {
            await Routine.From(copy.Restore());

            // The copy may know an older login code than this game, which gets a new one, since it runs the server.
            SaveData.SecureCode = null;
        }

        return true;
    }
}
