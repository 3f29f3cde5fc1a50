/*
 * Carries out tutorial commands from a script and tells the script when the player has done what
 * it waits for. Command_Default picks the command by its first word; a word that isn't a command
 * is taken as the key of a text to show. For a wait, WaitFor registers Reply with the HUD and, for
 * slow motion, armour piercing and thermal view, limits the player to that control. When the HUD
 * event comes, Reply sends the script its word and offers all controls again.
 */
using static Messager_Constants;

/// <summary>"TUTORIAL:what,argument": shows a tutorial's texts and controls, and reports the player's moves.</summary>
public sealed class MessagerAction_TutorialMessage : MessagerAction
{
    /// <summary>What scripts can wait for: the HUD's event, and the word that they then get.</summary>
    public static readonly IReadOnlyDictionary<string, (string HudEvent, string Reply)> Waits = new Dictionary<
        string,
        (string, string)
    >
    {
        ["ONZOOM"] = ("OnZoom", msgAI_Zoom),
        ["ONCONTINUE"] = ("OnContinue", msgAI_Continue),
        ["ONAIMATTARGET"] = ("OnAimAtTarget", msgAI_AimAtTarget),
        ["ONNEARTARGET"] = ("OnNearTarget", msgAI_NearTarget),
        ["ONBOT1"] = ("OnBot1", msgAI_Bot1),
        ["ONDIRARROW"] = ("OnDirArrow", msgAI_DirArrow),
        ["ONSLOWMO"] = ("OnSlowMo", msgAI_SlowMo),
        ["ONARMOURPIERCE"] = ("OnArmourPierce", msgAI_ArmourPierce),
        ["ONTHERMAL"] = ("OnThermal", msgAI_Thermal),
    };

    static MenuMode_InGame? InGame => MenuMode_InGame.Current;

    protected override void Command_Default(string parameters, SceneObject source)
    {
        // Commands that arrive during a projectile camera or the sniped display are dropped, not
        // kept for later.
        if (
            PlayerController.IsProjectileCameraActive()
            || GameHUDManager.Instance is not { } hud
            || GameHUDManager.IsSnipedHUDActive()
        )
            return;
        switch (ScriptText.Pieces(parameters))
        {
            case [("SHOW" or "HIDE") and var how, var element, ..]:
                hud.ShowHUDElement(element, how == "SHOW");
                break;
            case ["PAUSE", var paused, ..]:
                // Both managers get the same value, so the tutorial knows that the pause is its
                // own.
                PauseManager.Instance.PauseGame(IsTrue(paused), false);
                TutorialManager.Instance.SetInGamePause(IsTrue(paused));
                break;
            case ["BORDERSFORCEOFF", var off, ..]:
                MenuOverlay_Tutorial.SetLetterboxBordersForceOff(IsTrue(off));
                break;
            case [var wait, var enabled, ..] when Waits.ContainsKey(wait):
                WaitFor(hud, Waits[wait], enabled);
                break;
            case ["CLEAR", ..]:
                MenuOverlay_Tutorial.DoInGameTutorial("", false);
                break;
            // Excludes commands that lack their argument: a lone "PAUSE" or "ONZOOM" does nothing,
            // instead of being shown as a text.
            case [not ("SHOW" or "HIDE" or "PAUSE" or "BORDERSFORCEOFF") and var textKey, ..]
                when !Waits.ContainsKey(textKey):
                MenuOverlay_Tutorial.SetPopupTimer(0); // the world may stand still for it
                MenuOverlay_Tutorial.DoInGameTutorial(textKey, false);
                break;
        }
    }

    /// <summary>
    /// Anything but "true", in upper or lower case, counts as false.
    /// </summary>
    static bool IsTrue(string text) => text.Equals("true", StringComparison.OrdinalIgnoreCase);

    void WaitFor(GameHUDManager hud, (string HudEvent, string Reply) wait, string enabled)
    {
        // Must come before Teach and TeachThermal, which may raise the event at once; without a
        // handler, the script would get no answer.
        hud.RegisterEventHandler(() => Reply(wait), wait.HudEvent);
        hud.EnableEventMessage(wait.HudEvent, enabled);
        // Only these three waits are about a control that has to be offered; the others just wait
        // for their event.
        switch (wait.Reply)
        {
            case msgAI_SlowMo:
                MenuMode_InGame.SetSlowMoQuantity();
                Teach(hud, MenuMode_InGame.PowerUpBtn.slowMoBtn, wait.HudEvent);
                break;
            case msgAI_ArmourPierce:
                MenuMode_InGame.SetArmourPierceQuantity();
                Teach(hud, MenuMode_InGame.PowerUpBtn.armourPiercingBtn, wait.HudEvent);
                break;
            case msgAI_Thermal:
                TeachThermal(hud, wait.HudEvent);
                break;
        }
    }

    void Reply((string HudEvent, string Word) wait)
    {
        var isControl = wait.Word is msgAI_SlowMo or msgAI_ArmourPierce or msgAI_Thermal;
        // Marked as done before the script hears of it, so that if it asks for the same control
        // again, IsLearnt already holds.
        if (isControl)
            TutorialManager.Instance.CheckAndSetDone(wait.HudEvent);
        MessageSend(wait.Word);
        // Lifts the limit that OfferOnly or OfferOnlyThermal set, so the player gets his other
        // controls back.
        if (isControl)
            InGame?.OfferAllControls();
    }

    /// <summary>Who restarts a mission, or comes back to one that he has won, needn't be shown its control again.</summary>
    static bool IsLearnt(string hudEvent) =>
        TutorialManager.Instance.CheckDone(hudEvent)
        || (MissionManager.SessionMission?.missionData is { } mission && RegionProgress.StarsOf(mission) > 0);

    static void Teach(GameHUDManager hud, MenuMode_InGame.PowerUpBtn powerUp, string hudEvent)
    {
        // The player can't use a power-up that the operator has switched off.
        if (IsLearnt(hudEvent) || InGame?.ButtonOf(powerUp).IsOffered == false)
        {
            // Answers in the player's place, so that the script goes on instead of waiting for a
            // press that needn't or can't come.
            hud.ProcessEvent(hudEvent);
            return;
        }
        InGame?.OfferOnly(powerUp);
        InGame?.StopPowerup(powerUp);
    }

    static void TeachThermal(GameHUDManager hud, string hudEvent)
    {
        // Without thermal time, the player could never do this; and he may have done it already.
        var isDone = hud.GetThermalTime() <= 0 || hud.HUDZoomSlider()?.GetIsThermalActive() == true;
        // With a thermal time of 0, for example, the event is raised at once. In a PVP mission,
        // the input is enabled without taking the other controls away.
        if (isDone || IsLearnt(hudEvent))
            hud.ProcessEvent(hudEvent);
        else if (MissionManager.LastStartedMission.IsPVP)
            InGame?.EnableThermalInput();
        else
            InGame?.OfferOnlyThermal();
    }
}
