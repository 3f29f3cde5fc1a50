/*
 * Shows the active tutorial's texts and pointer on each screen, and starts the stories or missions
 * it asks for. ProcessTutorial runs in each frame and keeps a Step for the tutorial and the state
 * of the screen, whose name forms the text keys. A popup takes precedence; without one, the first
 * frame records the name in doneEvents and tells a story or opens a conversation, and later frames
 * go to OnDialogFinished for the pointer. The two Check methods that start a story or mission
 * return false when the tutorial lacks the keys for it.
 */
using MenuModes = MenuController.MenuModes;

// What the player sees of the active tutorial on each screen, and where it sends him.
public sealed partial class TutorialManager
{
    readonly HashSet<string> doneEvents = []; // steps that have been shown since the boot
    Step? step;

    /// <returns>Whether it had been done before.</returns>
    public bool CheckAndSetDone(string s) => !doneEvents.Add(s);

    public bool CheckDone(string s) => doneEvents.Contains(s);

    /// <summary>Screens call this in each frame: it shows the step's popup, else its conversation once, then the pointer.</summary>
    /// <param name="suffix">Names the state of the screen.</param>
    public void ProcessTutorial(string? suffix)
    {
        if (activeTutorial is not { friendlyID.Length: > 0 } tutorial)
            return;
        // The step is kept while tutorial and suffix stay the same, so its popup text is looked up
        // once and not in each frame.
        if (step?.Tutorial != tutorial || step.Suffix != suffix)
            step = new Step(tutorial, suffix);
        if (step.Popup != null)
        {
            if (MenuOverlay_Tutorial.StartPopupConversation(step.Popup))
                RecordAnalyticsEvent(step.PopupKey);
        }
        else if (CheckAndSetDone(step.Name))
        {
            // Reached from the second frame on, since the first one recorded the name. Running it
            // again each time lets the pointer follow the strip and the screen.
            OnDialogFinished();
        }
        else if (HasKey("enterName") && suffix != "story")
        {
            // The name is already recorded, so coming back to this state does not tell the story
            // again before the next boot.
            TellStory($"TX_STORY_{tutorial.friendlyID}", MenuMode_StoryBoard.StoryType.EnterName);
        }
        else if (TextFor(step.ConversationKey) is { } conversation)
        {
            // The event is logged only when the call returns true. If the key has no text, this
            // frame does nothing and the next one sets the pointer.
            if (ModalDialog_Tutorial.StartTutorialConversation(conversation, OnDialogFinished))
                RecordAnalyticsEvent(step.ConversationKey);
        }
    }

    /// <summary>Points at what the player is to press next.</summary>
    public void OnDialogFinished()
    {
        const string closeChat = "closeChat";
        // While the strip is open, closeChat is the only target; the others wait until it is shut.
        if (MenuOverlay_RightStrip.IsOpen() && activeTutorial != null)
        {
            MenuOverlay_Tutorial.HideMessage();
            MenuOverlay_Tutorial.MenuPointerFocus(closeChat);
            return;
        }
        if (MenuOverlay_Tutorial.IsTracking(closeChat))
            MenuOverlay_Tutorial.HidePointer();
        var mode = MenuController.GetMode();
        if (
            mode == MenuModes.missionSelect
            && HasKey("buyWeapon")
            && MenuOverlay_Tutorial.MenuPointerFocus("introLoadout")
        )
            return;
        // If introLoadout could not be focused, missionSelect still gets its usual target here.
        // Null leaves the pointer as it is.
        if (PointerTarget(mode) is { } target)
            MenuOverlay_Tutorial.MenuPointerFocus(target);
    }

    /// <summary>Starts the active tutorial's mission at once, if the tutorial has a key that asks for it.</summary>
    public bool CheckTransitionToMission(string skipMode)
    {
        // The mission key needs at least two parts: "m1:2" gives mission m1 and stage 2, while
        // "m1" alone returns false. Further parts are ignored.
        if (
            !HasKey(skipMode)
            || GetActiveTutorialKey("region") is not { Length: > 0 } region
            || GetActiveTutorialKey("mission")?.Split(':') is not [var mission, var stage, ..]
        )
            return false;
        var session = GameSession.ToPlay(region, mission, stage);
        // Enter runs only when the energy check calls back, so the true below means that the
        // request was handed over, not that the mission has begun.
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(session, _ => Enter(session));
        return true;
    }

    public bool CheckRateGame()
    {
        if (!HasKey("storyBoard") || !HasKey("rateGame"))
            return false;
        TellStory("TX_STORY_RateGame", MenuMode_StoryBoard.StoryType.RateGame);
        return true;
    }

    static void TellStory(string key, MenuMode_StoryBoard.StoryType type)
    {
        MenuMode_StoryBoard.SetStory(key, type);
        MenuController.TransitionToMode(MenuModes.storyBoard);
    }

    static void Enter(GameSession session)
    {
        MenuController.Current?.RegisterGamePlaySession(session);
        var mission = $"{session.MissionInstance?.MissionType}:{session.MissionInstance?.stageHash}";
        var hasIntro = MetaConstsManager.metaConsts.showIntroHashes.Contains(mission);
        // One flag picks both session and screen, so that they match: the preview goes with the
        // cutscene, the session itself with the game.
        GameSessionController.Instance.SetNextSession(hasIntro ? session.Preview() : session);
        MenuController.TransitionToMode(hasIntro ? MenuModes.cutsceneNewRegion : MenuModes.inGame);
    }

    /// <summary>
    /// Null tells the caller that the key has no text, which is how a step knows that it has no
    /// popup. The name is escaped so that tags in it show as plain characters.
    /// </summary>
    static string? TextFor(string key) =>
        TextManager.GetHasMessage(key)
            ? TextManager.Msg(key).Replace("<playername>", UITextBlock.EscapeTags(ProfileManager.Instance.GetName()))
            : null;

    /// <summary>
    /// The first arm that fits wins, so their order matters: in the armory, a tutorial with both
    /// buyWeapon and mission points at loadoutWeapon and not at back. With the value m1:2,
    /// missionSelect gives "mission:m1:2".
    /// </summary>
    string? PointerTarget(MenuModes mode) =>
        mode switch
        {
            MenuModes.mainMenu when HasKey("mission") => "campaign",
            MenuModes.missionComplete when HasKey("hideRestart") => "completeContinue",
            MenuModes.storyBoard when HasKey("enterName") => "enterName",
            MenuModes.storyBoard when HasKey("mission") => "storyContinue",
            MenuModes.armory when HasKey("buyWeapon") => "loadoutWeapon",
            MenuModes.armory when HasKey("mission") || HasKey("arena") => "back",
            MenuModes.armory when HasKey("equipGear") => "gearCard",
            MenuModes.missionSelect when HasKey("mission") => $"mission:{GetActiveTutorialKey("mission")}",
            MenuModes.missionSelect when HasKey("arena") => "back",
            _ => null,
        };

    /// <summary>A tutorial on a screen in one state, with the keys of its texts.</summary>
    sealed class Step
    {
        public Step(TutorialData tutorial, string? suffix)
        {
            (Tutorial, Suffix) = (tutorial, suffix);
            // For the id t1, no suffix gives "t1" and the suffix won gives "t1_won". Name must be
            // set before Popup, because PopupKey is built from it.
            Name = suffix == null ? tutorial.friendlyID : $"{tutorial.friendlyID}_{suffix}";
            Popup = TextFor(PopupKey);
        }

        public TutorialData Tutorial { get; }

        public string? Suffix { get; }

        public string Name { get; }

        public string? Popup { get; }

        public string PopupKey => $"TX_TUTORIAL_POPUP_{Name}";

        public string ConversationKey => $"TX_TUTORIAL_CONV_{Name}";
    }
}
