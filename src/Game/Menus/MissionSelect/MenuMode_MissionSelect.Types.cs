/*
 * Fills and runs the row of buttons for a region's mission types, and words what a locked type
 * still asks for. ShowMissionTypes takes a RegionProgress and rebuilds two lists: types, whose
 * order matches the buttons, and openTypes, which holds those that can be picked. Clicks, arrow
 * keys, highlights and tutorial lookups all rely on these lists, so it must run before them
 * whenever the region changes. LeadOn may then move the choice once per visit to a type with an
 * unwon mission. The static methods for locks, prompts and the boss announcement work without an
 * open screen.
 */
using static MenuMode_Helpers;
using static MissionManager;

// The buttons for a region's types of mission, and what locks them.
public sealed partial class MenuMode_MissionSelect
{
    const string FirstRegion = "RegionSHP";
    const string CountToken = "CRITERIA:";
    const string CountPlace = "<VALUE>";
    const string TypePlace = "<TYPE>";
    const float TypeButtonSeconds = 0.2f;

    /// <summary>
    /// Used as a negative margin, so the chosen button gets 32 wider and 12 higher in all.
    /// </summary>
    static readonly Vector2 SelectedTypeGrows = new(16, 6); // to each side

    /// <summary>The stories of bosses that have been told since the boot.</summary>
    static readonly HashSet<string> doneBossUnlock = [];

    /// <summary>
    /// A subset of types, limited to those that have a button. It is refilled in place by
    /// ShowMissionTypes.
    /// </summary>
    readonly List<string> openTypes = [];
    List<string> types = []; // of the region, in the order of their buttons
    /// <summary>
    /// Button i belongs to types[i]. The array is filled once by BindMissionTypes and reused for
    /// every region.
    /// </summary>
    XUIButtonSecondaryA[] regionProgressUIs = [];

    public static bool GetIsMissionTypeLocked(string regionID, string missionType) =>
        new RegionProgress(regionID).IsLocked(missionType);

    /// <summary>Announces that the way to the region's boss is open, unless the player knows that already.</summary>
    /// <returns>Whether it has gone to the story board.</returns>
    public static bool CheckBossUnlock()
    {
        var region = MissionManager.Instance.ProfileRegion(rifleMissionType);
        // The pattern is tested first, so a boss without a story is never added to the set. Add
        // returns false for a story already told, which stops the second announcement until Forget
        // clears the set.
        if (
            MissionCriteria.FindNextBoss(region, useRoundImage: false) is not { UnlockMsg: { Length: > 0 } story }
            || !doneBossUnlock.Add(story)
        )
            return false;
        // The story and its orders are set before the transition, so they are there when the story
        // board opens.
        MenuMode_StoryBoard.SetStory(story, MenuMode_StoryBoard.StoryType.Unlock);
        MenuMode_StoryBoard.SetNewOrders(region, bossMissionType);
        MenuController.TransitionToMode(MenuController.MenuModes.storyBoard);
        return true;
    }

    public static Colour GetMissionTypePanelColour(string missionType) =>
        missionType switch
        {
            automaticMissionType => FromBytes(255, 150, 0, 254),
            pistolMissionType => FromBytes(79, 199, 79, 254),
            rifleMissionType => FromBytes(0, 120, 200, 254),
            shotgunMissionType => FromBytes(255, 9, 0, 254),
            bossMissionType => FromBytes(98, 255, 0, 254),
            _ => Colour.White,
        };

    /// <summary>What the player must do to open a type.</summary>
    public static string LockedTypePrompt(string regionID, string type)
    {
        // The pattern covers both types, so this is true for either of the two in the first region
        // and false everywhere else.
        var hasOwnText = regionID == FirstRegion && type is pistolMissionType or automaticMissionType;
        var prompt = TextManager.Msg($"TX_MISSION_LockedType{(hasOwnText ? "2" : "")}_{type}_Prompt");
        // Outside the first region a boss prompt is built from the next boss itself. If there is
        // none, the general text below is used.
        if (
            regionID != FirstRegion
            && type == bossMissionType
            && MissionCriteria.FindNextBoss(regionID, true) is { } boss
        )
            return PromptBarUI.WayTo(boss);

        // Null if the region has no mission of this type. The gate made from it can be null too,
        // which CanFill takes into account.
        var condition = new RegionProgress(regionID).OfType(type).FirstOrDefault()?.showCriteria;
        var gate = MissionCriteria.GateOf(regionID, condition);
        var rest = prompt;
        // The count comes from a criteria token in the text if there is one, else from the gate if
        // the text has a place for it. Null means that no count is known.
        var hasToken = ExtractToken(CountToken, ref rest, out string? token) >= 0;
        var count =
            hasToken ? CountOf(token!)
            : prompt.Contains(CountPlace) && gate != null ? FormatNumber(gate.Value.Missing)
            : null;
        // The singular text is taken only if its own places can be filled; otherwise the first
        // prompt stays.
        if (count == "1" && TextManager.Msg($"TX_MISSION_LockedType_{type}_PromptSingular") is var one && CanFill(one))
            prompt = one;
        // Falls back to a general sentence rather than show the player an unfilled placeholder.
        if (!CanFill(prompt))
            return TextManager.Msg("TX_MISSION_LockedType_Prompt");
        // The token is replaced by the count worked out above, and by nothing if there is none.
        // The two places are filled afterwards.
        ReplaceTokenUsingString(CountToken, ref prompt, _ => count ?? "");
        return prompt
            .Replace(CountPlace, count)
            .Replace(TypePlace, TextManager.Msg($"TX_MISSION_Mode_{gate?.MissionType}"));

        // A place needs a value only if the text contains it, so a plain text passes without count
        // or gate.
        bool CanFill(string text) =>
            (count != null || !text.Contains(CountPlace)) && (gate != null || !text.Contains(TypePlace));
    }

    /// <param name="token">One less than the number that is needed, and the expression that counts towards it.</param>
    static string CountOf(string token) =>
        (token.Split(':') is { Length: 2 } pair ? pair : token.Split(',')) is [var number, var expression]
        && int.TryParse(number, out var most)
            ? $"{most + 1 - ProfileManager.Instance.EvaluateExpression(expression)}"
            : "";

    /// <summary>Whether the last mission was won for the first time, and the player sees the map for the first time since.</summary>
    bool HasJustWon =>
        MissionManager.LastStartedMission is { MissionSuccess: true, IsArena: false, IsPVP: false } mission
        && mission != ledOnFrom
        && !mission.CachedObjectiveState(0);

    /// <summary>
    /// Puts the first letter in upper case, so "abc" gives "Icon_Points_Abc". An empty type would
    /// throw, which is why ShowMissionTypes skips unlisted buttons first.
    /// </summary>
    static string IconOf(string type) => $"Icon_Points_{char.ToUpperInvariant(type[0])}{type[1..]}";

    void BindMissionTypes()
    {
        regionProgressUIs = Array.ConvertAll(
            elements.uiElementsMissionTypePanelParents,
            static parent => parent.SceneObject.GetBelow<XUIButtonSecondaryA>(includeInactive: true)!
        );
        foreach (var (index, button) in regionProgressUIs.Index())
        {
            button.SetRowHeights(1, 1);
            // The type is looked up at the click, not at binding, so the same handler serves
            // whatever region is shown then.
            button.GetButton().OnClick(() => OnClickMissionType(types[index]));
        }
    }

    void ShowMissionTypes(RegionProgress region)
    {
        openTypes.Clear();
        types = region.Types();
        foreach (var (index, button) in regionProgressUIs.Index())
        {
            // A region may have fewer types than there are buttons. The spare ones get an empty
            // type and are hidden below.
            var type = types.ElementAtOrDefault(index) ?? "";
            var isOpen = !region.IsLocked(type);
            var isListed = type != "" && (isOpen || !Tutorial.HasKey("hideLockedMissions"));
            elements.uiElementsMissionTypePanelParents[index].SetPresent(isListed);
            if (!isListed)
                continue;
            button.SetIcon(isOpen ? IconOf(type) : "MET_Icon_Padlock_Closed");
            button.SetTitle(TextManager.Msg($"TX_MISSION_Mode_{type}"));
            if (isOpen)
                ShowOpen(button, type, region.ShareOf(type));
            else
                ShowClosed(button);
        }
        // The choice can come from another region where its type was open. If it isn't open here,
        // the first open type replaces it; with no open type it is left alone.
        if (openTypes is [var first, ..] && !openTypes.Contains(MissionSelection.MissionType))
            MissionSelection.MissionType = first;
        elements.uiElementsMissionType.SetShown(true);
        elements.fadeInMissionType.FadeIn();

        void ShowOpen(XUIButtonSecondaryA button, string type, float share)
        {
            openTypes.Add(type);
            // The share is a fraction: 0.425 rounds to 42 per cent, as MathF.Round takes a half to
            // the even number.
            button.SetValue(FormatNumberAsPercentage((long)MathF.Round(share * 100)));
            button.ShowProgress(share);
        }

        static void ShowClosed(XUIButtonSecondaryA button)
        {
            button.SetValue(TextManager.Msg("TX_MISSION_LockedType_State"));
            button.HideProgress();
        }
    }

    /// <summary>From a type whose missions are all won to the next job. Later the player is left where he was.</summary>
    void LeadOn(RegionProgress region)
    {
        if (!leadsOn)
            return;
        (leadsOn, ledOnFrom) = (false, MissionManager.LastStartedMission);
        // In order of preference: the type already chosen, the one the tutorial teaches, the one
        // the prompt bar marks, then the open ones in button order. A player whose chosen type
        // still has an unwon mission therefore stays there.
        string[] candidates = [MissionSelection.MissionType, TaughtType(), promptBarUI.NotifyMissionType, .. openTypes];
        if (Array.Find(candidates, HasNewJob) is { } next)
            MissionSelection.MissionType = next;

        // Being open is checked too, because the taught type may be locked or empty.
        bool HasNewJob(string type) =>
            openTypes.Contains(type)
            && region.Playable(type).Exists(static mission => RegionProgress.StarsOf(mission) == 0);

        string TaughtType() =>
            Tutorial.GetActiveTutorialKey("mission")?.Split(':') is [var set, var stage, ..]
                ? MissionManager.Instance.MissionData(region.ID, set, stage)?.MissionType ?? ""
                : "";
    }

    void OnClickMissionType(string type)
    {
        // A locked type isn't selected; the click explains what opens it.
        if (!openTypes.Contains(type))
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                UIPalette.Expand(TextManager.Msg($"TX_MISSION_LockedType_{type}_Title")),
                LockedTypePrompt(MissionSelection.RegionID, type),
                TextManager.Msg("TX_GENERIC_OK"),
                buttonAction: null
            );
        else if (type != MissionSelection.MissionType)
            ShowMissions(type, Math.Sign(types.IndexOf(MissionSelection.MissionType) - types.IndexOf(type)));
    }

    void StepMissionType(int step)
    {
        // Steps through the open types and so jumps over locked ones. Past either end the lookup
        // gives null, so the choice doesn't wrap round.
        if (
            elements.uiElementsMissionType.GetIsVisibleInHierarchy()
            && openTypes.ElementAtOrDefault(openTypes.IndexOf(MissionSelection.MissionType) + step) is { } type
        )
            OnClickMissionType(type);
    }

    /// <summary>
    /// Types get into openTypes only from the loop over the buttons, so the index found here always
    /// has a button.
    /// </summary>
    UIElement? ButtonOfType(string? type) =>
        type != null && openTypes.Contains(type) ? regionProgressUIs[types.IndexOf(type)].GetUI() : null;

    void HighlightMissionType(string chosen)
    {
        // Zip stops at the shorter list, so buttons without a type are left alone.
        foreach (var (button, type) in regionProgressUIs.Zip(types))
        {
            button.ShowHighlighted(type == chosen);
            button
                .GetNotifyIcon()
                ?.Show(type == promptBarUI.NotifyMissionType && openTypes.Contains(type), XUINotifyIcon.Badge.Red);
            Grow(button.GetUI()!, type == chosen ? SelectedTypeGrows : Vector2.Zero);
        }

        static void Grow(UIElement button, Vector2 by)
        {
            // Ends a tween still running on this button, or two would set its margin at once. The
            // new one starts from the present margin, so there is no jump.
            Tween.CancelAll(button.SceneObject);
            Tween
                .Value(
                    button.SceneObject,
                    new Vector2(button.Margin.left, button.Margin.top),
                    -by,
                    TypeButtonSeconds,
                    Set
                )
                .Ease(TweenEase.CubicInOut);

            void Set(Vector2 margin)
            {
                // Margins are whole numbers, so each step is rounded. A target of (-16, -6) ends
                // as -16 left and right and -6 above and below.
                var (x, y) = ((int)MathF.Round(margin.X), (int)MathF.Round(margin.Y));
                button.SetMargin(x, x, y, y);
            }
        }
    }
}
