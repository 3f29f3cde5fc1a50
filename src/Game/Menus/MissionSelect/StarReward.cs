/// <summary>One reward along a region's bar of stars. It pulses while it can be collected.</summary>
sealed class StarReward(UIElement uiThis)
{
    const float Reach = 60; // how far beside it a click counts, in reference units

    readonly UIBorder? uiBorderBackground = Helper.FindInChildren<UIBorder>(uiThis.SceneObject, "Border: Background");
    readonly UIBorder? uiBorderGradient = Helper.FindInChildren<UIBorder>(uiThis.SceneObject, "Border: Gradient");
    readonly UIImage? uiImageReward = Helper.FindInChildren<UIImage>(uiThis.SceneObject, "Image: Reward");
    readonly XUINotifyIcon? notifyIcon = uiThis.SceneObject.GetBelow<XUINotifyIcon>(includeInactive: true);

    StarBarManager.RegionRewardInfo rewardInfo = new();
    int collected;
    /// <summary>
    /// Starts as Hidden, the enum's first value, so an element that was never shown ignores clicks.
    /// </summary>
    State state;

    enum State
    {
        Hidden,
        Locked,
        Unlocked,
        Collected,
    }

    bool IsShown => state != State.Hidden;

    /// <summary>
    /// IsShown comes first, so the camera and root that FromPointer needs are not touched while the
    /// reward is hidden.
    /// </summary>
    public bool IsPointedAt => IsShown && FromPointer < Reach;

    /// <summary>In reference units.</summary>
    public float FromPointer
    {
        get
        {
            var middle = UIRoot.ConvertControlPointToWorldPoint(uiThis, uiThis.RenderSize.ToVector() / 2);
            var pixels = Vector2.Distance(
                uiThis.Root!.ActiveCamera()!.WorldToScreen(middle).AsVector2(),
                Input.Pointer
            );
            // Scaling by height makes Reach independent of the resolution. With 1080 pixels of
            // height, a reference height of 720 and a scalar of 1, a distance of 90 pixels gives
            // 60 units, which is just too far to count.
            return pixels / Screen.Height * UIManager.AspectCorrecUIReferenceSize.Height / UIManager.DefinitionScalar;
        }
    }

    /// <summary>
    /// Each region has one integer on the card, with one bit per reward. If it is 10, binary 1010,
    /// the rewards with index 1 and 3 are taken. A missing card or entry counts as not taken.
    /// </summary>
    bool IsTaken =>
        ProfileManager.Instance.FindCard("miscStarBar")?.GenericIntA?.ElementAtOrDefault(rewardInfo.region) is { } bits
        && (bits >> rewardInfo.index % 32 & 1) != 0;

    /// <param name="stars">How many the player has in the region.</param>
    public void Show(int column, StarBarManager.RegionRewardInfo reward, int stars)
    {
        (uiThis.Column, rewardInfo, collected) = (column, reward, stars);
        uiThis.SetPresent(true);
        Refresh();
    }

    public void Hide()
    {
        state = State.Hidden;
        uiThis.SetPresent(false);
    }

    public void Update()
    {
        // A triangle wave that rises from 0 to 1 and falls back each time UnscaledNow grows by
        // one: 0 gives 0, 0.25 gives 0.5, 0.5 gives 1 and 0.75 gives 0.5 again.
        if (state == State.Unlocked)
            Glow(1 - MathF.Abs((float)(2 * Time.UnscaledNow % 2) - 1));
    }

    public void OnClick()
    {
        // A locked reward opens the popup too, but only to be looked at. Hidden and collected ones
        // do nothing.
        if (state is State.Locked or State.Unlocked)
            ModalDialog_StarBarPopup.Show(
                uiThis,
                rewardInfo,
                canCollect: state == State.Unlocked,
                () => IsPointedAt,
                Collect
            );
    }

    void Refresh()
    {
        // The stars are compared first, and reaching the number exactly is enough: for a reward at
        // 10 stars, 9 leave it locked and 10 unlock it unless its bit is already set.
        state =
            collected < rewardInfo.stars ? State.Locked
            : IsTaken ? State.Collected
            : State.Unlocked;
        var commodity = Array.Find(
            rewardInfo.rewards,
            static reward => reward.StartsWith("commodity", StringComparison.Ordinal)
        );
        uiImageReward?.AtlasSprite =
            state == State.Collected ? "Icon_Tick"
            : commodity == null ? "MET_Icon_Cards"
            : MenuMode_Helpers.GetCommodityAtlasSprite(ProfileManager.TrimFriendly(commodity), ensureGreyscale: false);
        notifyIcon?.Show(state == State.Unlocked, XUINotifyIcon.Badge.Red);
        // Update stops colouring the borders once the state is no longer Unlocked, so without this
        // reset they would keep the shade of their last pulse.
        Glow(0);
    }

    void Glow(float share)
    {
        uiBorderBackground?.VertexColour = Blend.Linear(UIPalette.cGyD, UIPalette.cG, share);
        uiBorderGradient?.VertexColour = Blend.Linear(UIPalette.cBk, UIPalette.cG, share);
    }

    void Collect()
    {
        // The popup holds this method as a callback, so the state is tested when it is called and
        // not only when the popup opened.
        if (state != State.Unlocked)
            return;
        CardUIStateManager.Instance.PrepareForCardRewards();
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestStarBarReward(rewardInfo.region, rewardInfo.index, done),
            _ => OnCollected()
        );
    }

    /// <summary>
    /// The state stays Unlocked until the reward dialog completes. Refresh then reads the card
    /// again and shows the tick.
    /// </summary>
    void OnCollected()
    {
        var table = MenuMode_Helpers.ReceiveRewards(
            flattenToSingleChest: true,
            AnalyticsDataManager.BuildContextInformation(null, "StarBar")
        );
        ModalDialog_CardReward.Show(
            table,
            ModalDialog_CardReward.ChestType.PvP_1,
            onVisible: null,
            onComplete: Refresh,
            static card => ["TX_CARTELMESSAGE_Brag_StarBar", card]
        );
    }
}
