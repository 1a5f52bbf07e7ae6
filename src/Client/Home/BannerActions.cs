/*
 * Turns a banner's link type and value into an action: a menu location, a page in the web view,
 * the browser, the store page or a scene of the app. Messages from a page opened in the web view
 * arrive at WebViewCallback, which closes the view, rebuilds the strip or sends the message back
 * through ActionBanner as if a banner had been tapped. The reward list has a callback of its own,
 * TouchOffer, which reports the chosen offer to the server before the page that the answer names
 * is opened.
 */
using System.Text.RegularExpressions;
using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>Follows the links of banners, and the messages of the pages that they open.</summary>
/// <param name="rebuild">Starts the strip anew.</param>
public sealed partial class BannerActions(Action rebuild) : Node
{
    private const string Close = "close";

    private static MainMenuLogic Shell => MainMenuLogic.Instance!;

    public void ActionBanner(HomeLinkType linkType, string value)
    {
        switch (linkType)
        {
            // An unknown keyword makes LocationOf return null, so the guard fails and, with no
            // other case for this type, the tap does nothing. The reward list alone is given a
            // callback, since its messages carry offers.
            case HomeLinkType.LocationUrl when LocationOf(value) is { } location:
                Run(MainMenuLogic.OpenLocation(location, location == LocationType.RewardList ? TouchOffer : null));
                break;
            case HomeLinkType.OpenWebView:
                Shell.ShowWebview(value, WebViewCallback, isPlatform: true, isCloseBtn: true);
                break;
            case HomeLinkType.OpenUrl:
                // The value counts as a ranking page when it is part of the ranking address in the
                // basic info, and is then passed through GetHashUrl. Before the basic info is
                // known, or with an empty ranking address, it is opened as it stands.
                bool isRanking = NwCmdBasicInfo.Known?.RankingEventUrl is { Length: > 0 } ranking && ranking.Contains(value);
                Run(PageWindow.Browse(isRanking ? BasicInfo.GetHashUrl(value) : value));
                break;
            case HomeLinkType.Review:
                Run(StorePage.Open());
                break;
            case HomeLinkType.JumpEventPage:
                Run(PageWindow.Browse(BasicInfo.GetHashUrl(value)));
                break;
            case HomeLinkType.JumpAppScene:
                MainMenuLogic.JumpAppScene(value);
                break;
        }
    }

    /// <summary>A message of a page that a banner has named by its address.</summary>
    public void WebViewCallback(string message)
    {
        if (Uri.UnescapeDataString(message) == Close)
        {
            Shell.HideWebview();
            return;
        }

        // A message that can't be read as a known form rebuilds the strip. One that is read but
        // fits no case, such as an OpenUrl without Url, is ignored and leaves the view open.
        switch (WebViewCallbackMsg.Read(message))
        {
            case null:
                rebuild();
                break;
            case { Type: "LocationApi", Name: { } keyword }:
                ActionBanner(HomeLinkType.LocationUrl, keyword);
                break;
            case { Type: "OpenUrl", Url: { } url }:
                ActionBanner(HomeLinkType.OpenUrl, url);
                break;
            case { Type: "ReOpenWebView", Url: { } url }:
                ActionBanner(HomeLinkType.OpenWebView, url);
                break;
        }
    }

    private static LocationType? LocationOf(string keyword) => keyword switch
    {
        "SnsLink" => LocationType.SnsLink,
        "CampaignCode" => LocationType.CampaignEntry,
        "RewardList" => LocationType.RewardList,
        "FBRank" => LocationType.FaceBookRanking,
        "WinningTip" => LocationType.WinningTip,
        "Partner" => LocationType.Partner,
        _ => null,
    };

    /// <summary>
    /// The three keys must follow each other in this order. For
    /// "sponsor_media_cd=a1&amp;publish_media_cd=b2&amp;publish_uid=c3" groups 1 to 3 are a1, b2
    /// and c3, which Track passes on in that order.
    /// </summary>
    [GeneratedRegex(@"sponsor_media_cd=(\w+)&publish_media_cd=(\w+)&publish_uid=(\w+)")]
    private static partial Regex Offer();

    private void TouchOffer(string message) => Run(FollowOffer(message));

    // The player has chosen one of the offers on the reward list, or closed it.
    private async Routine FollowOffer(string message)
    {
        Shell.HideWebview();
        rebuild();
        if (message == Close)
            return;

        var tracking = NetworkManager.GetCmd<NwCmdRewardTracking>();
        Match offer = Offer().Match(message);
        // Track runs only for a message that matched. A network error ends the routine here, so
        // GetData below is read only after a request that went through.
        if (offer.Success && await Requests.Try(Track) != NetworkError.NoError)
            return;

        // The failure notice covers two cases: a message that holds no offer, and an answer in
        // which the server refuses it.
        if (offer.Success && tracking.GetData().IsSuccess)
            await PageWindow.Browse(tracking.GetData().NextUrl);
        else
            await AssertManager.Set(AssertType.ConnectFailed);

        Routine<NetworkError> Track() => tracking.ExecCmd(offer.Groups[1].Value, offer.Groups[2].Value, offer.Groups[3].Value);
    }
}
