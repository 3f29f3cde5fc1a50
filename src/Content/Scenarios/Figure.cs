using Vaskel.Content.Characters;
using static SMk_Waypoint;

namespace Vaskel.Content.Scenarios;

/// <summary>A person or thing that spawns.</summary>
/// <param name="name">Objectives use it too, as in "collector_kills".</param>
/// <param name="kind">The name of his kind in objectives and in the scope.</param>
/// <param name="deckSet">Together with <paramref name="deck"/>, this says who he is.</param>
public sealed class Figure(string name, string kind, string deckSet, string deck) : ScenarioPart
{
    const string Viewer = "enemy_ui_viewer";
    const string Speaker = "speaker_ui_viewer";

    readonly SMk_Spawn spawn = new()
    {
        instanceID = name,
        classID = kind,
        spawnDeckID = deckSet,
        spawnCardID = deck,
        coverID = "NONE",
    };

    readonly List<string> behaviour = [];
    Place? place;
    Place? exit;
    Place? quarry;
    Stop[] round = [];
    bool heedsAlarm = true;
    WayPointPath.PathType order = WayPointPath.PathType.Loop;
    readonly List<(string Mode, string Behaviour)> inMenus = [];

    public string Name => name;

    public Cue Dies => new(name, Messager_Constants.msgAI_Death);

    public Cue Appears => new(name, Messager_Constants.msgAI_SPAWNED);

    /// <summary>Only an alarm that the script raises for him alone reaches him.</summary>
    public Figure Unheeding() => Behaving("brain:status=Asleep").With(() => heedsAlarm = false);

    /// <summary>He has worked at a task for as long as <see cref="NeedsForHisTask"/> says.</summary>
    public Cue Acts => new(name, Messager_Constants.msgAI_Action);

    public Figure NeedsForHisTask(float seconds) =>
        Behaving(FormattableString.Invariant($"incover:actionDelay={seconds}"));

    /// <summary>Where he starts; by default, at the first stop of his round.</summary>
    public Figure At(Place start) => With(() => place = start);

    /// <summary>He hangs from an object of the level, and moves with it.</summary>
    public Figure HangingFrom(string name) =>
        With(() => (spawn.moveType, spawn.pathID) = (SMk_Spawn.SMk_MoveType.ParentTo, name));

    /// <summary>Once alarmed, he aims at somebody other than the player, and fires after some seconds.</summary>
    public Figure Attacking(string name, float after) =>
        Behaving(FormattableString.Invariant($"aimandfire:targetName={name}:aimTime={after}"));

    /// <summary>Once alarmed, he runs with his knife at the player, who stands at that place.</summary>
    public Figure Charging(Place player) =>
        Behaving($"enemyseekcover:coverWildcard={name}_mark enemymeleeattack:playerFallback=true")
            .With(() => quarry = player);

    /// <summary>Shows a name when the scope is on him.</summary>
    public Figure Called(string textKey) => With(() => spawn.screenName = textKey);

    /// <summary>What he does whenever he stands at ease.</summary>
    public Figure Doing(Activity activity) => Behaving($"enemyidle:initialIdle={(int)activity}");

    /// <summary>He smokes whenever he stands at ease. His deck has to give him a cigarette.</summary>
    public Figure Smoking() => Doing(Activity.Smoke).Behaving("interact:hideProp=false");

    /// <summary>He walks from stop to stop, round and round.</summary>
    public Figure Walks(params Stop[] stops) => With(() => round = stops);

    /// <summary>He walks from any of these stops to any other, so that nobody can tell where he goes next.</summary>
    public Figure Wanders(params Stop[] stops) => Walks(stops).With(() => order = WayPointPath.PathType.Web);

    /// <summary>When alarmed, he runs there and disappears, which the mission counts as an "exit".</summary>
    public Figure FleesTo(Place door) => With(() => exit = door);

    /// <summary>Adds to the behaviour of his kind, or changes it.</summary>
    public Figure Behaving(string terms) => With(() => behaviour.Add(terms));

    /// <summary>He has this many times the health of the mission's other enemies.</summary>
    public Figure Tough(float times) => Behaving(FormattableString.Invariant($"sethealth:healthMultiplier={times}"));

    /// <summary>
    /// One in this many of his shots hits; by default, every second. The player heals after two seconds without a hit:
    /// three who hit with every sixth shot wear him down slowly, two who hit with every second kill him in ten seconds.
    /// </summary>
    public Figure HitsOneIn(int shots) => Behaving($"aimandfire:missOverride={shots}");

    /// <summary>He also fires while he runs, ahead or to a side.</summary>
    public Figure FiresOnTheRun() => Behaving("runandgun");

    /// <summary>When alarmed, he takes only cover whose name begins like this.</summary>
    public Figure TakesCover(string name) => Behaving($"enemyseekcover:coverWildcard={Script.CoverPrefix}{name}");

    /// <summary>He fights from where he stands.</summary>
    public Figure HoldsHisGround() => TakesCover(Script.NoCover);

    /// <summary>He appears only when the script or a wave spawns him.</summary>
    public Figure Later() => With(() => spawn.autoSpawn = false);

    /// <summary>He stands beside the player before and after missions, and speaks pages with "SPAWN:1".</summary>
    /// <param name="stance">How he stands while he speaks, and after missions.</param>
    public Figure AtDebriefing(Stance stance) =>
        InMenus(1, Speaking(stance)).With(() => inMenus.Add((nameof(MenuMode_MissionComplete), Speaking(stance))));

    /// <summary>He is shown while the mission loads, and speaks a story's pages with "SPAWN:2".</summary>
    /// <param name="stance">How he stands while he speaks. Who only shows himself needs none.</param>
    public Figure InStory(Stance? stance = null) => InMenus(2, stance is { } his ? Speaking(his) : Speaker);

    /// <summary>The marker of one of his stops, counted from 0.</summary>
    public string StopAt(int index) => $"{name}_stop{index}";

    public Cue Reaches(int stop) => new(StopAt(stop), Messager_Constants.msgAI_ArriveAt);

    /// <summary>His pause or wait at a stop is over.</summary>
    public Cue Leaves(int stop) => new(StopAt(stop), Messager_Constants.msgAI_PathGo);

    internal Figure Again() => Later().With(() => spawn.spawnType = SMk_Spawn.SMk_SpawnType.Continual);

    internal override void AddTo(ScenarioData data)
    {
        data.spawnPoints.Add((place ?? round.FirstOrDefault()?.Place ?? default).Mark(spawn, name));
        spawn.aiOverride = behaviour.Count == 0 ? "" : "+" + string.Join(' ', behaviour);
        if (exit is { } door)
            new CoverPoint(spawn.coverID = $"{name}_exit", door, SMk_Cover.SMk_CoverType.Exit).AddTo(data);
        if (quarry is { } mark) // the mark moves along with the player
            new CoverPoint($"{name}_mark", mark.Ahead(1), SMk_Cover.SMk_CoverType.Stand).AddTo(data);
        if (round.Length > 0)
            AddRound(data);
        foreach (var (mode, acting) in inMenus)
        {
            var seen = data.scenarioUIData ??= new();
            seen.menuModes.Add(mode);
            seen.spawnIDs.Add(name);
            seen.aiOverrides.Add(acting);
        }
    }

    static string Speaking(Stance stance) => $"PRESET:{Speaker} brain:animSet={stance}";

    Figure InMenus(int slot, string speaker) =>
        With(() =>
            inMenus.AddRange(
                ($"{nameof(MenuMode_MissionSelect)}_{slot}", Viewer),
                ($"{nameof(MenuMode_StoryBoard)}_{slot}", speaker)
            )
        );

    Figure With(Action change)
    {
        change();
        return this;
    }

    void AddRound(ScenarioData data)
    {
        spawn.pathID = $"{name}_round";
        data.paths.Add(
            new()
            {
                pathID = spawn.pathID,
                pathType = order,
                markUpPos = round[0].Place.Position,
                waypointList = [.. round.Select(Waypoint)],
            }
        );
        foreach (var (index, _) in round.Index().Where(stop => stop.Item.Kind == SMk_WayPointType.Interact))
            Script.When(Reaches(index)).Then(new Effect(StopAt(index), "RECEIVER_ONMSG")).AddTo(data);
        foreach (var (index, stop) in round.Index().Where(stop => stop.Item.Kind == SMk_WayPointType.PauseConditional))
        {
            // A waypoint holds him until its marker's condition is met. His arrival resets that, and a timer meets it.
            var marker = StopAt(index);
            Script
                .When(Reaches(index))
                .Then(new Effect(marker, stop.Seconds > 0 ? $"TIMER_INITREPEAT:{stop.Seconds}" : "RECEIVER_ONMSG"))
                .AddTo(data);
            if (heedsAlarm)
                Script.When(Script.Alarm).Then(Script.LetGo(this, index)).AddTo(data);
        }
    }

    SMk_Waypoint Waypoint(Stop stop, int index)
    {
        // An action snaps him onto its waypoint, unless he is there already and faces the right way.
        var isAction = stop.Kind == SMk_WayPointType.Action;
        var before = round[(index + round.Length - 1) % round.Length].Place.Position;
        var spot = isAction ? stop.Place with { Facing = Bearing.Yaw(stop.Place.Position - before) } : stop.Place;
        var waypoint = new SMk_Waypoint
        {
            navigateType = stop.Kind,
            markupYRot = spot.Facing,
            radius =
                isAction ? 0.15f
                : stop.Kind == SMk_WayPointType.PassThrough ? 1
                : 0.4f,
            radius2 = stop.Kind == SMk_WayPointType.Interact ? 2 : 0, // for finding its interaction
            behaviourFlags = stop.Kind == SMk_WayPointType.PauseConditional ? WPBehaviourFlags.FaceNodeDir : 0,
        };
        return spot.Mark(waypoint, StopAt(index));
    }
}
