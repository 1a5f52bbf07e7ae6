/*
 * Holds the two settings pages and the push setting, which is collected in IsPush and sent once
 * instead of at each touch. In copies the stored value, SettingsBasic changes the copy, and Out or
 * SaveChanges sends it if it differs.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Options;

/// <summary>The settings, on two pages side by side: the options and the design of the blocks.</summary>
public sealed class SettingsMain : MenuBase
{
    private const float HeadHeight = 44;

    public SettingsMain() => AnimType = MenuAnimType.UpDown;

    /// <summary>Whether the player wants messages. The server hears of it when the screen is left.</summary>
    internal bool IsPush { get; set; }

    /// <summary>
    /// Switching there and back again counts as no change, so nothing is sent.
    /// </summary>
    private bool IsChanged => IsPush != UserDataManager.GetIsPushInfo();

    public override void In()
    {
        // Must come before the pages are built, since their push row reads it.
        IsPush = UserDataManager.GetIsPushInfo();
        float headY = Area.Height / 2 - HeadHeight / 2;
        var pages = new Carousel(Area.Size) { At = Area.Middle, Wraps = false, ArrowsY = headY, LampsY = 7 - Area.Height / 2 };
        // With a height of 400 the room is 342: the panel reaches from the head's lower edge at
        // 156 down to -186, which leaves 14 for the lamps.
        var room = new Vector2(306, Area.Height - HeadHeight - 14);
        pages.Show(2, index =>
        [
            new Label(TextManager.GetTexts("mypage/settings/pages")[index], Styles.Title) { Y = headY },
            new Sprite("panel")
            {
                Y = headY - (HeadHeight + room.Y) / 2,
                Size = room,
                Nodes = [index == 0 ? new SettingsBasic(this, room) : new SettingsBlock(room)],
            },
        ]);
        Clear();
        Add(pages);
        base.In();
    }

    public override void Out()
    {
        if (IsChanged)
            Run(SaveBeforeLeaving(SavePushInfo));

        base.Out();
    }

    public override Routine<bool>? SaveChanges() => IsChanged ? SavePushInfo() : base.SaveChanges();

    private async Routine<bool> SavePushInfo()
    {
        // After a failure the stored value stays as it was, so IsChanged remains true and a later
        // save sends it again.
        if (!await Request(() => NetworkManager.GetCmd<NwCmdPushInfo>().ExecCmd(IsPush ? 1 : 0)))
            return false;

        UserDataManager.UpdatePushInfo(IsPush);
        return true;
    }
}
