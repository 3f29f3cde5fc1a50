/// <summary>Spreads the alarm and other news to all brains in a mission.</summary>
public sealed class BeaconManager : MonoSingleton<BeaconManager>, IGameSession
{
    public const string KillShotMade = "KILLSHOTMADE";

    readonly List<AIBrain> brainList = [];

    /// <summary>The alarm may still come then, but must not disturb the quiet after the last shot.</summary>
    static bool MissionIsOver => MissionManager.Instance.missionCompleteStarted;

    /// <summary>Whether everybody who spawns from now on is alert from the start.</summary>
    public bool allBrainsAlerted { get; private set; }

    public bool playerShotMade { get; private set; }

    public void RegisterAIBrain(AIBrain newBrain) => brainList.AddUnique(newBrain);

    public void DeRegisterAIBrain(AIBrain newBrain) => brainList.Remove(newBrain);

    public void SetGlobalAlertStatus(bool alert) => allBrainsAlerted = alert;

    public void MessageAllBrains(AIBrainStatus.Status newStatus)
    {
        foreach (var status in Listeners())
            status.NotifyStatusChange(newStatus, wakeFromAsleep: false);
    }

    public void MessageAllBrains_Alert()
    {
        MessageAllBrains(AIBrainStatus.Status.Alert);
        ShoutAlarm();
    }

    public void CreateBeacon_Message(string Message)
    {
        foreach (var status in Listeners())
            status.ReceiveBeaconMessage(Message);
    }

    /// <param name="delay">Seconds until people react to what they have heard.</param>
    public void CreateBeacon_ShotFired(float delay)
    {
        // The mission's timer raises the alarm and starts its music. After the winning shot, nobody needs those.
        var comesByTimer = !PlayerController.IsProjectileCameraActive() && MissionManager.Instance.ShowFullAlert(delay);
        if (!allBrainsAlerted && !(comesByTimer && delay > 0))
            RaiseAlarm(delay);
        if (!playerShotMade)
        {
            playerShotMade = true;
            ScenarioManager.Instance?.SendLevelMessage(Messager_Constants.msgLVL_PlayerShot, SceneObject);
        }
    }

    /// <summary>Raises the alarm because the player took too long or his shot was heard.</summary>
    public void CreateBeacon_AlertTimer()
    {
        RaiseAlarm(0);
        if (!MissionIsOver)
            MissionManager.LastStartedMission.PlayMissionMusic("MissionAlert", out _);
    }

    public void OnMissionStart(MissionInstance mi) => CalmDown();

    public void OnMissionEnd(MissionInstance mi) => CalmDown();

    void RaiseAlarm(float delay)
    {
        CallLater(nameof(MessageAllBrains_Alert), delay);
        if (allBrainsAlerted)
            return; // the timer also runs down after a script's alarm, but scripts should only hear one
        allBrainsAlerted = true;
        if (playerShotMade)
            GameHUDManager.Instance?.DropWaitingChatter(); // it was about the quiet before
        ScenarioManager.Instance?.SendLevelMessage(Messager_Constants.msgLVL_ALERT, SceneObject);
    }

    /// <summary>Makes the armed enemy nearest to the player call the others.</summary>
    void ShoutAlarm()
    {
        if (MissionIsOver || PlayerController.GetMainCamera()?.Transform is not { } eyes)
            return;
        var caller = brainList
            .Where(brain => brain.IsEnemy() && !brain.IsDead() && brain.Weapon != null)
            .MinBy(brain => Vector3.DistanceSquared(brain.Transform.Position, eyes.Position));
        if (caller != null)
            Audio.Post("NSV/NME_Shout", caller.SceneObject);
    }

    void CalmDown()
    {
        StopRoutines(); // a pending alarm mustn't reach the next attempt
        (allBrainsAlerted, playerShotMade) = (false, false);
    }

    // A copy, because the news can make a script spawn somebody.
    List<AIBrainStatus> Listeners() => [.. brainList.Select(brain => brain.brainStatus).OfType<AIBrainStatus>()];
}
