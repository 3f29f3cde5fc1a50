using System.Collections;

/// <summary>
/// Manages the mission's head-up display. The game only talks to this class; the elements belong to
/// <see cref="MenuMode_InGame"/>, and calls have no effect without that screen.
/// </summary>
public sealed partial class GameHUDManager : MonoSingletonAuto<GameHUDManager>, IGameSession, IGameFlow
{
    /// <summary>The panel that was open when a mission ended.</summary>
    public enum MissionEndHUD
    {
        None,
        Sniped,
        FinalScorecard,
        Paused,
    }

    const float SecondsToSeeTheEnd = 2;
    const float LongestFall = 12; // seconds
    const float EndWaitSpinnerDelay = 10; // seconds; ending a mission always takes a while

    UIElementCollection_InGame? elements;
    MissionInstance? currentMissionInstance;
    MissionEndHUD missionEndHUD;

    /// <summary>The local player; null while he isn't there.</summary>
    public AIAction_Player? plyAction { get; private set; }

    static MenuMode_InGame? Mode => MenuMode_InGame.Current;

    /// <summary>The frame's length in seconds, as it would be without the slow-motion power-up.</summary>
    internal static float UnslowedDelta =>
        Time.Delta / GameTimeManager.Instance.TimeScale(GameTimeManager.slowMoPowerTimeContextID);

    public override int SortWeight(string key) => key == nameof(IGameSession) ? 100 : 0;

    public void BindElements(UIElementCollection_InGame collection) => elements = collection;

    public void ReleaseElements() => elements = null;

    public MissionEndHUD GetMissionEndHUDType() => missionEndHUD;

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        currentMissionInstance = null;
        return null;
    }

    public void OnSessionReleaseBegin(GameSession session) => ReleaseEnemyHUDs();

    public void OnMissionStart(MissionInstance mi)
    {
        currentMissionInstance = mi;
        var thermal = WeaponManager.Instance.GetCrewWeaponTypeStat("rifle", WeaponManager.WeaponStatID.Thermal);
        elements?.buttonThermal.SetScrambledDuration(0); // the last duel may have ended before the scrambling did
        elements?.buttonThermal.Setup(BuffManager.Instance.ModifyStat(thermal, BuffManager.ThermalTimeHash));
        Mode?.ForgetMessages();
        ResetHealth();
        ShowReloadProgress(0);
        OnObjectiveCriteriaChanged(mi, setup: true);
        ShowHUDZoomSlider(true);
        OnMissionStartPVP();
        ResetEvents();
        showMissionTimer = TimeLimitOf(mi);
        ShowArenaScores(mi.IsArena);
        snipedHUDActive = pauseHUDActive = finalScorecardHUDActive = false;
        missionEndHUD = MissionEndHUD.None;
        MenuOverlay_Tutorial.SetLetterboxBordersForceOff(false); // a lesson may have been interrupted
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(false);
        WarmUpPoolObject(HitInfoTemplate(mi.IsArena));
    }

    public void OnMissionEnd(MissionInstance mi)
    {
        missionEndHUD =
            pauseHUDActive ? MissionEndHUD.Paused
            : snipedHUDActive ? MissionEndHUD.Sniped
            : finalScorecardHUDActive ? MissionEndHUD.FinalScorecard
            : MissionEndHUD.None;
        currentMissionInstance = null;
        showMissionTimer = NoTimer;
        ReleaseEnemyHUDs();
        elements?.pvpRoundUI.Hide();
        Mode?.ShowServerWaitDialog(EndWaitSpinnerDelay);
    }

    public void OnRoundEnd()
    {
        if (currentMissionInstance?.IsPVP == true)
            HUDZoomSlider()?.SetIsThermalActive(false);
        ReleaseEnemyHUDs();
    }

    /// <summary>Gives the player time to see how the mission ended.</summary>
    public IEnumerator WaitForMissionEndHUD(Action? done)
    {
        if (missionEndHUD == MissionEndHUD.None && IsBulletCameraShowing)
        {
            while (CameraManager.Instance?.IsProjectileCameraFinished() == false)
                yield return null;
        }
        else if (missionEndHUD != MissionEndHUD.Paused)
        {
            yield return Wait.Seconds(
                missionEndHUD switch
                {
                    MissionEndHUD.Sniped => 4,
                    MissionEndHUD.FinalScorecard => 5,
                    _ => SecondsToSeeTheEnd,
                }
            );
            if (missionEndHUD == MissionEndHUD.None)
                yield return WaitForWrecks();
        }
        done?.Invoke();
    }

    /// <summary>A helicopter only begins to fall after a while, and the player shouldn't miss that.</summary>
    static IEnumerator WaitForWrecks()
    {
        var falling = Find.AllActive<AIBrain>()
            .Select(static brain => brain.FindAIAction<AIAction_HelicopterDeath>())
            .Where(static fall => fall?.IsFalling == true)
            .ToList();
        if (falling.Count == 0)
            yield break;
        for (var left = LongestFall; left > 0 && falling.Exists(static fall => fall!.IsFalling); left -= Time.Delta)
            yield return null;
        yield return Wait.Seconds(SecondsToSeeTheEnd);
    }

    internal static bool IsBulletCameraShowing =>
        CameraManager.Instance?.CameraShowing(CameraManager.cameraProjectile) == true;

    public void OnCreatePlayer(AIAction_Player playerAction) => plyAction = playerAction;

    public void OnReleasePlayer() => plyAction = null;

    /// <returns>Whether the press was used.</returns>
    public bool OnTouchDetectFire(bool pressed, bool held) => plyAction?.OnClickFire(pressed, held) == true;

    public bool OnTouchDetectReload(bool pressed, bool held) => plyAction?.OnClickReload(pressed, held) == true;

    /// <summary>Called by the in-game screen once a frame, before it reads its controls.</summary>
    public void OnMenuModeUpdate()
    {
        if (elements != null)
        {
            UpdatePVP(elements);
            UpdatePVPNotify(elements);
            UpdateObjectiveHUD(elements.uiTextBlock_Objective);
            UpdateTimer(elements.uiElementMissionTimer);
        }
        plyAction?.OnUpdateUI();
    }

    public void OnShowProjectileCamera(AIBrain? targetBrain)
    {
        ShowHUD(false);
        ShowChatter(false);
        Mode?.StopPowerup(MenuMode_InGame.PowerUpBtn.slowMoBtn);
        HideBloodOnMissionEnd();
        ShowEnemyHUDs(false);
        plyAction?.OnProjectileCameraActive(true, targetBrain);
    }

    public void OnHideProjectileCamera()
    {
        ShowHUD(!PauseManager.Instance.hudIsHidden); // a film may follow
        ShowChatter(true);
        ShowEnemyHUDs(true);
        plyAction?.OnProjectileCameraActive(false, null);
    }
}
