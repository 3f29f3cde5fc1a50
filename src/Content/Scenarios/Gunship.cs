namespace Vaskel.Content.Scenarios;

/// <summary>The boss's helicopter, which comes from afar and hovers at one post after another to fire.</summary>
/// <param name="pilot">The helicopter crashes when he dies; see <see cref="Script.Driver"/>.</param>
/// <param name="posts">It comes from the first. If a curve leads to the second, it sets off along that at once.</param>
public sealed class Gunship(string name, Figure pilot, Place crashSite, params Place[] posts) : ScenarioPart
{
    readonly List<WayPointPath> paths = [];
    string settings = ""; // for its paths, in the form of its behaviour string

    /// <summary>Between two posts, counted from 0, it flies a curve through these places.</summary>
    public Gunship Flying(int from, int to, params Place[] through)
    {
        paths.Add(Path($"{Post(from)}>{Post(to)}", WayPointPath.PathType.Spline, [posts[from], .. through, posts[to]]));
        return this;
    }

    /// <summary>From a post it may fly rounds through these places while firing, until the time is up.</summary>
    public Gunship Strafing(int post, float seconds, params Place[] through)
    {
        var run = Path($"{Post(post)}>Strafe", WayPointPath.PathType.SplineLoop, [posts[post], .. through]);
        paths.Add(run);
        settings += FormattableString.Invariant($":StrafePath_UseDefaults=true:StrafePath_maxDuration={seconds}");
        settings += $":StrafePath_onlyExitAtStart=true:StrafePath_CommitParams={run.pathID}";
        return this;
    }

    public string Name => name;

    string Gun => $"{name}_gun";

    /// <summary>It fires for this many seconds at each post.</summary>
    public IEnumerable<Rule> Hovering(float seconds) =>
        Enumerable
            .Range(1, posts.Length - 1)
            .Select(post =>
                Script
                    .When(new Cue(Post(post), Messager_Constants.msgGEN_StartUp))
                    .After(1)
                    .Then(
                        new Effect(
                            name,
                            FormattableString.Invariant($"VEHICLE_COVERCONFIG:heliBoss:Cover_maxDuration={seconds}")
                        )
                    )
            );

    /// <summary>From now on, one in this many of its rounds hits.</summary>
    public Effect HitsOneIn(int rounds) => new(Gun, $"BRAIN:aimandfire,setMissOverride,{rounds - 1}");

    internal override void AddTo(ScenarioData data)
    {
        var arrival = paths.Find(path => path.pathID == $"{Post(0)}>{Post(1)}")?.pathID ?? "";
        var spawn = new SMk_Spawn
        {
            instanceID = name,
            classID = "vehicle",
            spawnDeckID = "Vehicles",
            spawnCardID = "Gunship",
            coverID = $"{name}_crash",
            pathID = arrival,
            aiOverride =
                $"+heliBoss:CoverPrefix={name}_post{(arrival == "" ? $":InitialCoverName={Post(0)}" : "")}{settings}",
        };
        data.spawnPoints.Add(posts[0].Mark(spawn, name));
        data.paths.AddRange(paths);
        new CoverPoint(spawn.coverID, crashSite, SMk_Cover.SMk_CoverType.Crouch).AddTo(data);
        foreach (var (index, post) in posts.Index())
            new CoverPoint(Post(index), post, SMk_Cover.SMk_CoverType.Crouch).AddTo(data);
        Board(pilot.Behaving("driver:deathKillsVehicle=true"), "VEHICLE_DRIVER:Driver");
        Board(new Figure(Gun, "turret", "Vehicles", "Turret"), "VEHICLE_PARENT:Turret");

        void Board(Figure rider, string command)
        {
            rider.At(posts[0]).AddTo(data);
            Script
                .When(new Cue(rider.Name, Messager_Constants.msgAI_SPAWNED))
                .Then(new Effect(name, command))
                .AddTo(data);
        }
    }

    static WayPointPath Path(string id, WayPointPath.PathType type, Place[] places) =>
        new()
        {
            pathID = id,
            pathType = type,
            markUpPos = places[0].Position,
            waypointList = [.. places.Select((place, i) => place.Mark(new SMk_Waypoint(), $"{id}_{i}"))],
        };

    string Post(int index) => $"{name}_post{index}";
}
