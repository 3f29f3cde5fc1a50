/// <summary>Spreads the alarm, and other news, to every brain of a mission.</summary>
public sealed class BeaconManager : MonoSingleton<BeaconManager>, IGameSession
{
    public const string KillShotMade = "KILLSHOTMADE";

    readonly List<AIBrain> brainList = [];

    /// <summary>Whoever spawns from now on is alert from the start.</summary>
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

    /// <param name="delay">Seconds until people take in what they have heard.</param>
    public void CreateBeacon_ShotFired(float delay)
    {
        // The mission's timer brings the alarm, and its music, which nobody needs after the winning shot.
        var comesByTimer = !PlayerController.IsProjectileCameraActive() && MissionManager.Instance.ShowFullAlert(delay);
        if (!allBrainsAlerted && !(comesByTimer && delay > 0))
            RaiseAlarm(delay);
        if (!playerShotMade)
        {
            playerShotMade = true;
            ScenarioManager.Instance?.SendLevelMessage(Messager_Constants.msgLVL_PlayerShot, SceneObject);
        }
    }

    /// <summary>The player has taken too long, or his shot has been heard.</summary>
    public void CreateBeacon_AlertTimer()
    {
        RaiseAlarm(0);
        if (!MissionManager.Instance.missionCompleteStarted) // the timer runs on after the winning shot's film
            MissionManager.LastStartedMission.PlayMissionMusic("MissionAlert", out _);
    }

    public void OnMissionStart(MissionInstance mi) => CalmDown();

    public void OnMissionEnd(MissionInstance mi) => CalmDown();

    void RaiseAlarm(float delay)
    {
        CallLater(nameof(MessageAllBrains_Alert), delay);
        if (allBrainsAlerted)
            return; // a script's alarm runs the timer down too, and scripts are to hear of one alarm
        allBrainsAlerted = true;
        ScenarioManager.Instance?.SendLevelMessage(Messager_Constants.msgLVL_ALERT, SceneObject);
    }

    /// <summary>The armed man who is nearest to the player calls the others.</summary>
    void ShoutAlarm()
    {
        if (PlayerController.GetMainCamera()?.Transform is not { } eyes)
            return;
        var caller = brainList
            .Where(brain => brain.IsEnemy() && !brain.IsDead() && brain.Weapon != null)
            .MinBy(brain => Vector3.DistanceSquared(brain.Transform.Position, eyes.Position));
        if (caller != null)
            Audio.Post("NSV/NME_Shout", caller.SceneObject);
    }

    void CalmDown()
    {
        StopRoutines(); // an alarm that is still on its way must not reach the next attempt
        (allBrainsAlerted, playerShotMade) = (false, false);
    }

    // A copy, because news can make a script spawn somebody.
    List<AIBrainStatus> Listeners() => [.. brainList.Select(brain => brain.brainStatus).OfType<AIBrainStatus>()];
}
