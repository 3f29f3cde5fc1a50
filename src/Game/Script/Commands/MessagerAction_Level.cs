using static Messager_Constants;

/// <summary>"LEVEL": commands for the whole mission: objectives, music, alarm, cover, named objects, view.</summary>
public sealed partial class MessagerAction_Level : MessagerAction
{
    int objectiveCount = 1; // objectives still to be met
    bool isComplete;

    /// <summary>Makes this object receive a new scenario's level messages.</summary>
    public void InitialiseLevelMessager()
    {
        InitAction(SceneObject.GetOrAdd<Messager>());
        ownerMessager!.MessagerConditionMet = false;
        SceneObject.Active = true; // it outlives scripts, and the last one may have switched it off
    }

    public void SetObjectiveCount(int count) => (objectiveCount, isComplete) = (count, false);

    /// <summary>Completes the mission, only once, if no objective is left. Returns whether it is complete.</summary>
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
        AddAction("SENDMESSAGE", SendMessage);
        AddAction("LEVELAUDIO", PlayMusic);
        AddAction("SETGLOBALALERT", SetGlobalAlert);
        AddAction("SETCRITERIA", SetCriteria);
        AddAction("CLEANUPDEAD", CleanUpDead);
        AddAction("AWAKENAMED", name => SwitchNamed(name, on: true));
        AddAction("SLEEPNAMED", name => SwitchNamed(name, on: false));
        AddAction("ENABLECOVER", name => $"Enabled cover x{SwitchCover(name, inNamed: true, inOthers: null).On}");
        AddAction("DISABLECOVER", name => $"Disabled cover x{SwitchCover(name, inNamed: false, inOthers: null).Off}");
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

    string DirectMessage(string message)
    {
        if (message != msgLVL_KillshotMade)
            return "";
        MeetObjective();
        var result =
            $"[MISSION] Kill Shot Made {(isComplete ? "MISSION COMPLETE" : $"ObjectiveCount: {objectiveCount}")}";
        DebugMessagerManager.Instance.RegisterMessage(
            "KILL",
            "CRITERIA CHECK",
            "LEVEL",
            "DIRECTACTIONCALL",
            "KILLSHOT MADE",
            message,
            result,
            Time.FrameCount,
            new Colour(1, 1, 0)
        );
        return result;
    }

    string SendMessage(string word)
    {
        if (ownerMessager == null)
            return "FAILED! NO MESSAGER FOUND";
        MessageSend(word);
        return $"Level sends '{word}'";
    }

    static string SetCriteria(string criterion)
    {
        MissionManager.Instance.AddToCriteria([criterion, "", ""]);
        return $"Set Level Criteria {criterion}";
    }

    // The name is that of one of the mission's cues, or else of any sound.
    static string PlayMusic(string name)
    {
        var mission = MissionManager.LastStartedMission;
        mission.lastPlayedMissionMusic = name;
        return mission.PlayMissionMusic(name, out var information) || Audio.Post(name)
            ? $"SUCCESS: Set Level Audio '{name}' {information}"
            : $"FAILED!: {information}";
    }

    static string SetGlobalAlert(string how)
    {
        if (BeaconManager.Instance is not { } beacons)
            return "";
        // The alarm comes first, because it does nothing once it is marked as raised below.
        if (how is not ("OFF" or "PASSIVE"))
            beacons.CreateBeacon_ShotFired(0);
        // A shot leaves its alarm to the mission's timer, which would still raise it.
        if (how == "OFF" && ScenarioManager.Instance is { } scenario)
            MissionManager.LastStartedMission.SetAlertTimer(scenario.GetAlertTimer());
        beacons.SetGlobalAlertStatus(how != "OFF");
        return $"Global Alert Status set to {how switch { "OFF" => "OFF", "PASSIVE" => "ON - PASSIVE", _ => "ON - ALERT" }}";
    }

    static void CleanUpDead() => ScenarioManager.Instance?.spawnList.ForEach(static spawn => spawn.HideDead());

    static string SwitchNamed(string name, bool on)
    {
        if (SessionObjects.Named(name) is not { } thing)
            return Failed;
        thing.Active = on;
        var links = thing.GetAll<Ulvar.PrefabLink>();
        foreach (var link in links)
            link.Wake();
        return on ? $"Awake:{name}PFLs ({string.Concat(links.Select(static link => $"{link.Name},"))})" : "";
    }

    /// <param name="takeTime">Whether everybody in cover takes his own time to notice.</param>
    static string EnableOnlyCover(string name, bool takeTime)
    {
        var (on, off, named) = SwitchCover(name, inNamed: true, inOthers: false);
        MarkUpManager.Instance?.SetDelayReasses(takeTime);
        return $"Cover On:{on} Cover Off:{off} ActiveCover:{named}";
    }

    /// <param name="name">A part of the names of the cover points to switch.</param>
    /// <param name="inNamed">Whether they should be on; null for no change. The same goes for all others.</param>
    static (int On, int Off, int Named) SwitchCover(string name, bool? inNamed, bool? inOthers)
    {
        var (on, off, named) = (0, 0, 0);
        foreach (var cover in ScenarioManager.Instance?.coverList ?? [])
        {
            if (cover.Place?.SceneObject is not { } point)
                continue;
            var isNamed = cover.markupID.Contains(name);
            named += isNamed ? 1 : 0;
            if ((isNamed ? inNamed : inOthers) is not { } wanted || point.Active == wanted)
                continue;
            point.Active = wanted;
            (on, off) = wanted ? (on + 1, off) : (on, off + 1);
        }
        if (on + off > 0)
            MarkUpManager.Instance?.ForceCoverReEvaluation();
        return (on, off, named);
    }
}
