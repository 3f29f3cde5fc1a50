using static Messager_Constants;

/// <summary>"LEVEL": what concerns the whole mission: its objectives, music, alarm, cover, named objects and the view.</summary>
public sealed partial class MessagerAction_Level : MessagerAction
{
    int objectiveCount = 1; // still to be met
    bool isComplete;

    /// <summary>Makes this the receiver of a new scenario's level messages.</summary>
    public void InitialiseLevelMessager()
    {
        InitAction(SceneObject.GetOrAdd<Messager>());
        ownerMessager!.MessagerConditionMet = false;
        SceneObject.Active = true; // it outlives scripts, and the last may have put it to sleep
    }

    public void SetObjectiveCount(int count) => (objectiveCount, isComplete) = (count, false);

    /// <summary>Completes the mission, once, if no objective is left. Answers whether none is.</summary>
    public bool CheckMissionStatus()
    {
        if (objectiveCount > 0 || isComplete)
            return isComplete;
        isComplete = true;
        SetEvaluateTrue(msgLVL_ObjectivesMet);
        GameSessionController.Instance?.OnMissionComplete(true, MenuController.MenuModes.noMode);
        return true;
    }

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("MSGLEVELCOMPLETE", MeetObjective);
        AddAction("DIRECTMESSAGE", DirectMessage);
        AddAction("SENDMESSAGE", MessageSend);
        AddAction("LEVELAUDIO", PlayMusic);
        AddAction("SETGLOBALALERT", SetGlobalAlert);
        AddAction("SETCRITERIA", criterion => MissionManager.Instance.AddToCriteria([criterion, "", ""]));
        AddAction("CLEANUPDEAD", CleanUpDead);
        AddAction("AWAKENAMED", name => SwitchNamed(name, on: true));
        AddAction("SLEEPNAMED", name => SwitchNamed(name, on: false));
        AddAction("ENABLECOVER", name => SwitchCover(cover => cover.Contains(name) ? true : null));
        AddAction("DISABLECOVER", name => SwitchCover(cover => cover.Contains(name) ? false : null));
        AddAction("ENABLEONLYCOVER", name => EnableOnlyCover(name, takeTime: true));
        AddAction("FINDNEWCOVER", name => EnableOnlyCover(name, takeTime: true));
        AddAction("ENABLEFIRSTCOVER", name => EnableOnlyCover(name, takeTime: false));
        AddAction("SETCAMTARGET", SetCameraTarget);
        AddAction("CLRCAMTARGET", () => SetCameraTarget("NONE"));
        AddAction("FOCUSON", FocusOn);
        AddAction("HUDSHOW", ShowHud);
    }

    void MeetObjective()
    {
        objectiveCount--;
        CheckMissionStatus();
    }

    void DirectMessage(string message)
    {
        if (message == msgLVL_KillshotMade)
            MeetObjective();
    }

    // The name of one of the mission's cues, or else of any sound.
    static void PlayMusic(string name)
    {
        if (MissionManager.Instance.CurrentMissionInstance is not { } mission)
            return;
        mission.lastPlayedMissionMusic = name;
        if (!mission.PlayMissionMusic(name, out _))
            Audio.Post(name);
    }

    static void SetGlobalAlert(string how)
    {
        if (BeaconManager.Instance is not { } beacons)
            return;
        // The beacon first: it raises no alarm that counts as raised already.
        if (how is not ("OFF" or "PASSIVE"))
            beacons.CreateBeacon_ShotFired(0);
        beacons.SetGlobalAlertStatus(how != "OFF");
    }

    static void CleanUpDead() => ScenarioManager.Instance?.spawnList.ForEach(static spawn => spawn.HideDead());

    static void SwitchNamed(string name, bool on)
    {
        if (SessionObjects.Named(name) is not { } thing)
            return;
        thing.Active = on;
        foreach (var link in thing.GetAll<Ulvar.PrefabLink>())
            link.Wake();
    }

    /// <param name="takeTime">Whether each of those in cover takes a moment of his own to notice.</param>
    static void EnableOnlyCover(string name, bool takeTime)
    {
        SwitchCover(cover => cover.Contains(name));
        MarkUpManager.Instance?.SetDelayReasses(takeTime);
    }

    /// <param name="wanted">Whether a cover point of that name is to be on; none to leave it.</param>
    static void SwitchCover(Func<string, bool?> wanted)
    {
        var changed = false;
        foreach (var cover in ScenarioManager.Instance?.coverList ?? [])
        {
            if (cover.Place?.SceneObject is not { } point || wanted(cover.markupID) is not { } on || point.Active == on)
                continue;
            point.Active = on;
            changed = true;
        }
        if (changed)
            MarkUpManager.Instance?.ForceCoverReEvaluation();
    }
}
