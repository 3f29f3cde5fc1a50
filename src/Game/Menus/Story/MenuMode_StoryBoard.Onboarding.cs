/*
 * Leads a new player from his name to his head, then perhaps to the question about blood, and on
 * to the flight to his first region. ShowOnboarding sets up the controls that the current story
 * needs. Rename moves on to the choice of a head and AskNameAgain goes back; InstallHead stores
 * the choice and either asks about blood or finishes. FinishOnboarding is where both ways meet.
 */
using System.Collections;
using Ulvar;
using MenuModes = MenuController.MenuModes;

// What a new player is asked, one story after the other: his name, his face, and whether he wants to see blood.
public sealed partial class MenuMode_StoryBoard
{
    static readonly string[] Loadouts =
    [
        MissionManager.rifleMissionType,
        MissionManager.arenaMissionType,
        MissionManager.pvpMissionType,
    ];

    NameField? nameField;
    string? namingStory; // once the player has answered it on this visit
    HeadGrid headGrid = null!;

    /// <summary>The field for the name, until it holds one.</summary>
    public static UIElement? GetEnterNameButton() =>
        Shown is { nameField.IsValid: false } board ? board.elements.xuiButtonInputText.GetUI() : null;

    void ShowOnboarding()
    {
        var asksName = storyType == StoryType.EnterName && IsLastPage;
        // On the way back from the heads the field starts with the name already given; on a first
        // visit it does not take over the profile's name.
        var known = namingStory == null ? "" : ProfileManager.Instance.GetName();
        elements.uiGridInput.SetPresent(asksName);
        elements.uiGridCardSelect.SetPresent(storyType == StoryType.SelectHead);
        // The field receives the function that shows or hides the continue button, so the button
        // can follow what is typed.
        nameField = asksName
            ? new NameField(elements.xuiButtonInputText, elements.buttonContinue.GetUI().SetShown, known)
            : null;
        nameField?.Edit();
        if (storyType == StoryType.SelectHead)
            headGrid.Populate("head");
    }

    void EndOnboarding()
    {
        if (nameField != null)
            OSKHelper.Instance.Hide();
        nameField = null;
        namingStory = null;
        headGrid.Release();
    }

    void Rename()
    {
        if (nameField is { IsValid: true })
            nameField.Submit(() =>
            {
                // Kept before Tell goes on to the next story, as AskNameAgain needs this text to
                // return.
                namingStory = storyMsg;
                Tell("TX_STORY_SelectHead_Prompt", StoryType.SelectHead);
            });
    }

    void AskNameAgain()
    {
        if (!isTurning && namingStory != null)
            Tell(namingStory, StoryType.EnterName);
    }

    IEnumerator InstallHead()
    {
        // Null if the grid had no cards; then the profile is left as it is.
        if (headGrid.SelectedCardFID is { } head)
            yield return errands.Blocking(Wear(head));
        // Set before the ways part, so it holds whether or not the question about blood follows.
        GameSessionController.Instance.SetNextSession(Controller.CreateUISession("Mission UI"));
        if (MetaConstsManager.metaConsts.onboardingChooseBlood && !SettingsManager.GetIsBloodDisabled())
            Tell("TX_STORY_Blood", StoryType.Blood);
        else
            FinishOnboarding();
    }

    /// <summary>Gets the head from the catalogue, and puts it into each loadout.</summary>
    static IEnumerator Wear(string head)
    {
        var profile = ProfileManager.Instance;
        // Takes an item that holds this head and nothing else, so a bundle that contains it is not
        // bought.
        var item = MetaPurchaseManager
            .Instance.GetPurchaseItemsByCardID(head)
            ?.Find(item => item.items is [var only] && only == head);
        // A player who already owns the head, perhaps from an earlier try, does not buy it again.
        if (item != null && profile.FindCard(head) == null)
            yield return Answered(profile.RequestPurchaseItem(item.id), "RequestPurchaseItem");
        // Looked up again because the purchase may have added it. If it is still missing there is
        // no IID to attach, and the loadouts stay as they are.
        if (profile.FindCard(head)?.IID is not { } owned)
            yield break;
        foreach (var type in Loadouts)
        {
            // A mission type without a gear loadout is passed over, and the others still get the
            // head.
            if (PerkManager.Instance.GetMissionPerkCard(type, "gear")?.IID is not { } loadout)
                continue;
            var worn = PerkManager.Instance.GetMissionPerks(type, "gear").Select(static card => card.IID!);
            // What is worn already goes in together with the head, so the request carries the
            // whole set and not the head alone.
            var slots = PerkManager.Instance.BuildGearSlotDictionary([owned, .. worn]);
            yield return Answered(
                profile.RequestAttachIIDs(loadout, [.. slots.Values, MetaID.EmptySlot]),
                "RequestAttachIIDs"
            );
        }

        static IEnumerator Answered(RequestHandle request, string name)
        {
            yield return request;
            // A true result is logged as an error but stops nothing: the player goes on even if
            // the head could not be stored.
            if (request.AckResponse())
                Log.Error($"{name} : True");
        }
    }

    static void ChooseBlood(bool shown)
    {
        SettingsManager.Instance.ShowBlood = shown;
        FinishOnboarding();
    }

    /// <summary>Flies a player who has joined to his first region, which leads to the globe.</summary>
    static void FinishOnboarding()
    {
        TutorialManager.Instance.Advance();
        // Has to be set before leaving, since the flight reads it at its end. With true it goes to
        // the globe and looks for no mission.
        MenuMode_CutsceneNewRegion.useNewRegionUnlockedFlow = true;
        LeaveFor(MenuModes.cutsceneNewRegion);
    }
}
