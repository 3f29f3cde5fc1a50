/*
 * Shows one of three prompts and answers a click according to the same state: connect, like, or
 * open the page. Show chooses the prompt from the profile and the constants; Answer checks them
 * again, runs the request that fits, then calls Show for the new state. Connecting goes through
 * PageSocial, which the options page shares. Each click takes one step, so a player who has just
 * connected sees the next prompt and must click again.
 */
using System.Collections;
using static MenuMode_Helpers;
using static OptionsHelpers;

/// <summary>
/// Invites the player, in the top strip, to connect to the social network and then to like the game's page there, each for
/// a reward. Afterwards it leads to that page.
/// </summary>
public sealed class XUITopStripFacebook : XUIWidget
{
    const string Texts = "TX_MAINMENU_Facebook_";

    public XUIButtonHelper? button;
    public UITextBlock? uiTextBlockPrompt;
    public UIImage? uiImageCommodity; // of the reward

    static MetaConsts Consts => MetaConstsManager.metaConsts;

    static Profile Profile => ProfileManager.Instance.GetProfile();

    static bool OffersLike => !Profile.FBLiked && Consts.options_FacebookLike;

    public void Show()
    {
        var isConnected = PageSocial.IsConnectedAndRegisteredWithFacebook();
        // A player who was gifted before and has logged out is still asked to connect, but no
        // reward is promised.
        if (!isConnected)
            ShowPrompt("ConnectPrompt", Profile.FBGifted ? [] : Consts.facebookLoginReward);
        else if (OffersLike)
            ShowPrompt("LikePrompt", Consts.facebookLikeReward);
        else
            ShowPrompt("PagePrompt", []);
        // The invitation to connect needs no address. Once connected, the widget is hidden if
        // there is no page to lead to, even while a like is on offer.
        GetUI().SetPresent(!isConnected || Consts.optionsURL_Facebook != "");
    }

    public void Hide() => GetUI().SetPresent(false);

    public bool GetIsVisible() => GetIsActive() && GetVisibility() == UIElement.VisibilityType.Visible;

    protected override void OnWake()
    {
        base.OnWake();
        button.OnClick(() => StartCoroutine(Answer()));
    }

    /// <summary>
    /// Prefers the app's address, but only if the app is installed and such an address is set;
    /// otherwise the web address is used.
    /// </summary>
    static void OpenFacebookPage() =>
        ViewWebPage(
            UlvarFacebookManager.IsFacebookAppInstalled() && Consts.options_FacebookApp != ""
                ? Consts.options_FacebookApp
                : Consts.optionsURL_Facebook
        );

    void ShowPrompt(string name, string[] rewards)
    {
        // Only the first reward is shown. Without one, or if it can't be split, the prompt stands
        // alone and the sprite name is empty.
        var hasReward = CommodityText.TrySplit(rewards.FirstOrDefault(), out var commodity, out var count);
        uiTextBlockPrompt?.Text =
            TextManager.Msg(Texts + name) + (hasReward ? $" {WithValue($"{Texts}RewardPrompt", count)}" : "");
        uiImageCommodity.ShowSprite(hasReward ? $"MET_{commodity}" : "");
    }

    IEnumerator Answer()
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        // Read before connecting and not updated by it, so a click that connects doesn't open the
        // page as well.
        var leadsToPage = PageSocial.IsConnectedAndRegisteredWithFacebook();
        if (!leadsToPage)
            yield return PageSocial.Connect();
        else if (OffersLike)
        {
            var request = ProfileManager.Instance.RequestProfileRegisterFBLike();
            yield return request;
            // The page opens after a like only if AckResponse returns false. Either way the dialog
            // is dismissed and the prompt drawn again.
            leadsToPage = !request.AckResponse();
        }
        UIHelper.DismissServerWaitDialog();
        Show();
        if (leadsToPage)
            OpenFacebookPage();
    }
}
