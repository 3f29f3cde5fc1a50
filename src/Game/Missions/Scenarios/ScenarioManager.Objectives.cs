using Ulvar;
using Kill = System.Collections.Generic.KeyValuePair<AIBrain, HitInfo>;

// The connection to the level's script, and the deaths that the winning shot has to cause.
public sealed partial class ScenarioManager
{
    const float UsualAlertSeconds = 15;
    const float DeadlyDamage = 1000000;

    List<Kill> missionCompleteBrainsKilled = [];

    /// <summary>Seconds until the enemy notices the player.</summary>
    public float GetAlertTimer() =>
        BuffManager.Instance.ModifyStat(
            alertTimer > 0 ? alertTimer : UsualAlertSeconds,
            BuffManager.EnemyAlertTimeHash
        );

    public void SendLevelMessage(string message, SceneObject sourceObj) =>
        levelMessageReceiver?.DoAction("SENDMESSAGE", message, sourceObj);

    /// <summary>Called when the bullet camera has shown a shot that meets an objective.</summary>
    public void ObjectiveComplete() =>
        levelMessageReceiver?.DoAction("DIRECTMESSAGE", "KILLSHOT_OBJECTIVECOMPLETE", SceneObject);

    /// <param name="failTextID">Explains why; null for the mission's own text.</param>
    public void ObjectiveFailed(string? failTextID)
    {
        var mission = MissionManager.LastStartedMission;
        failTextID ??= mission.ObjectiveFailText(0);
        mission.LossReason = failTextID;
        GameHUDManager.Instance.ShowSnipedHUD(failTextID, false, true);
        ObjectiveFailedNoHUD();
    }

    public void ObjectiveFailedNoHUD() =>
        levelMessageReceiver?.DoAction("DIRECTMESSAGE", "OBJECTIVEFAILED", SceneObject);

    /// <summary>Passes a message to the interactions that play the timeline.</summary>
    public void FireOffMessageFromTimeline(TimelineController timeline, string msg)
    {
        foreach (var interaction in interactList.FindAll(found => found.timeline == timeline))
            interaction.markUpVal?.SceneObject.GetBelow<MessagerAction_Timeline>()?.RelayMessageFromTimelineEvent(msg);
    }

    public void DoNotTriggeredWarning() =>
        GameHUDManager.Instance.DoMissionChatter("TX_MISSIONCHAT_Debug_NOTTRIGGERED", 1, 2);

    public void ResolveItemHitCriteria(AIBrain? brain, HitInfo hit, List<string> criteriaResults)
    {
        if (brain.Alive())
            brain.ResolveItemHitCriteria(hit, criteriaResults);
    }

    /// <summary>Records whom the shot that is about to win the mission will kill.</summary>
    public void SetMissionCompleteBrainsKilled(List<Kill>? killedBrains) =>
        missionCompleteBrainsKilled =
            killedBrains?.ConvertAll(static kill => new Kill(kill.Key, new(kill.Value))) ?? [];

    /// <summary>The victims of the winning shot, with its target first.</summary>
    /// <param name="checkRendering">Whether to leave out victims that aren't in the picture, except the target.</param>
    public List<AIBrain> GetBrainsKilled(AIBrain? targetBrain, bool checkRendering) =>
        [
            .. missionCompleteBrainsKilled
                .Select(static kill => kill.Key)
                .Where(brain => brain == targetBrain || !checkRendering || brain.IsRendering())
                .OrderBy(brain => brain != targetBrain),
        ];

    /// <summary>Kills everyone whom the winning shot should have killed but missed.</summary>
    /// <returns>Whether there was anyone to kill.</returns>
    public bool MissionCompleteFailsafe()
    {
        var promised = missionCompleteBrainsKilled;
        missionCompleteBrainsKilled = [];
        var wasNeeded = false;
        foreach (var (brain, hit) in promised.Where(static kill => kill.Key.Alive() && !kill.Key.IsDead()))
        {
            hit.hitTestType = HitInfo.HitTestType.Normal;
            hit.damage = DeadlyDamage;
            brain.HitBrain(hit);
            brain.UpdateCriteriaHit(hit);
            wasNeeded = true;
        }
        return wasNeeded;
    }
}
