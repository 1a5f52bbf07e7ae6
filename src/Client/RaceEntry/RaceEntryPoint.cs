/*
 * Runs the refill from the offer to the message about the new points. Check asks the server for
 * the carrots owned and goes to UseCarrot if there are any, otherwise to UseGoldHorseShoe. Both
 * pay through Purchase and return true only when the payment came back without an error. The order
 * of Carrots ties everything together: the counts, the window's buttons and the choice it returns
 * share the same index.
 */
using Rosette.Client.Menus;
using Rosette.Client.Rewards;
using static Rosette.Shared.NwDataRecoveryItems;

namespace Rosette.Client.RaceEntry;

/// <summary>Refills the entry points: with a carrot if the player has one, otherwise for a gold horse shoe.</summary>
public static class RaceEntryPoint
{
    private const string Picture = "energy";

    /// <summary>The carrots on offer, in the order of their buttons.</summary>
    private static readonly ItemId[] Carrots = [ItemId.Carrot50, ItemId.Carrot100];

    /// <summary>
    /// Only the dialog for the horse shoe depends on this. The carrot window is the same for both.
    /// </summary>
    public enum Purpose { ShortEntryPointBeforeRace, RecoveryEntryPoint }

    /// <summary>Offers the refill, and tells whether it was done. The player has seen the outcome by then.</summary>
    public static async Routine<bool> Check(Purpose purpose)
    {
        var owned = NetworkManager.GetCmd<NwCmdGetOwnRecoveryItem>();
        // Without the counts there is no telling which offer is right, so a failed request ends
        // the refill before a window opens.
        if (await Requests.Try(owned.ExecCmd) != NetworkError.NoError)
            return false;

        int[] counts = [.. Carrots.Select(owned.GetData().GetQuantity)];
        if (!await (counts.Any(static count => count > 0) ? UseCarrot(counts) : UseGoldHorseShoe(purpose)))
            return false;

        string points = TextManager.Format("RecoveryResult/detail", TextType.CommonWindow, UserDataManager.GetEntryPoint());
        await RewardWindow.Ask("RecoveryResult", Picture, points);
        return true;
    }

    private static async Routine<bool> UseCarrot(int[] counts)
    {
        int choice = await CarrotWindow.Ask(counts);
        // The carrots have the first places, 0 and 1. A higher number is the way out, and must not
        // reach the array below.
        if (choice >= Carrots.Length)
            return false;

        ItemId carrot = Carrots[choice];
        if (await Purchase.Pay(NetworkManager.GetCmd<NwCmdItemPointRecovery>().ExecCmd(carrot), WantsItStill) != NetworkError.NoError)
            return false;

        // The player's own points are raised here only after the payment has succeeded, and before
        // Check reads them for its message.
        if (carrot == ItemId.Carrot50)
            UserDataManager.RecoveryEntryPointHalf();
        else
            UserDataManager.RecoveryOverEntryPoint();
        return true;

        // Asks nothing as long as no request has gone unanswered. After that the window opens
        // again, and only the same button means yes.
        async Routine<bool> WantsItStill(bool isUnanswered)
        {
            // Other carrots get a count of 0, which disables their buttons: counts of 3 and 5 with
            // choice 1 become 0 and 5. That way a repeat can't turn into another purchase.
            int[] chosen = [.. counts.Select((count, place) => place == choice ? count : 0)];
            return !isUnanswered || await CarrotWindow.Ask(chosen, isUnanswered) == choice;
        }
    }

    private static async Routine<bool> UseGoldHorseShoe(Purpose purpose)
    {
        string dialog = purpose == Purpose.RecoveryEntryPoint ? "RecoveryMain" : "ShortEntryPoint";
        var recovery = NetworkManager.GetCmd<NwCmdEntryPointRecovery>();
        NetworkError? error = await Purchase.PayGold(
            recovery.ExecCmd(), dialog, Picture, static () => [UserDataManager.GetMaxEntryPoint()]);
        // The error may also be null, which counts as not refilled, like a real error.
        return error == NetworkError.NoError;
    }

    /// <summary>The two carrots side by side, each with its count and its button, and the way out under them.</summary>
    private sealed class CarrotWindow() : CommonWindow(new("ShortEntryPointCarrot", size: new(298, 260)))
    {
        public static Routine<int> Ask(int[] counts, bool isUnanswered = false)
        {
            var window = new CarrotWindow();
            if (isUnanswered)
                window.Panel.Detail.Text = TextManager.GetText("common/unanswered");
            window.Arrange(counts);
            return window.Ask();
        }

        private void Arrange(int[] counts)
        {
            Panel.Detail.Y = 61;
            foreach ((int index, int count) in counts.Index())
            {
                // The dialog must have a button for each carrot, in the order of Carrots, and the
                // way out after them as its last.
                Button button = Panel.Buttons[index];
                Place(button, new(index == 0 ? -65 : 65, -42));
                button.Look = "button-turf";
                button.Enabled = count > 0;
                string picture = PresentIcons.SymbolOf(new(PresentItemType.Carrot, (int)Carrots[index], count))!;
                Panel.Add(
                    new Sprite(picture) { At = new(button.X - 18, 8), Size = new(46), Alpha = count > 0 ? 1 : 0.4f },
                    new Label($"×{count}", Styles.Large) { At = new(button.X + 10, 2), Anchor = Anchor.Left, MaxWidth = 48 });
            }

            // Only X changes, so the way out keeps its height and stands midway between the
            // carrots at -65 and 65.
            Place(Panel.Buttons[^1], Panel.Buttons[^1].At with { X = 0 });
        }

        private static void Place(Button button, Vector2 at)
        {
            button.At = at;
            button.Width = 120;
            button.Caption!.MaxWidth = button.Width - 16;
        }
    }
}
