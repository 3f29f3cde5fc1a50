// The level's covers and paths for this boss. Path "A>B" leads from one cover to another, and "A>Strafe" leads around
// and back to its cover.
public sealed partial class AIAction_HeliBoss
{
    /// <summary>A place where the helicopter hovers.</summary>
    public sealed class Cover(SMk_Cover node)
    {
        public readonly SMk_Cover node = node;
        public readonly List<StrafePath> strafePaths = [];
        public float maxDuration = 2; // seconds that it stays
        public StrafeModes strafeMode = StrafeModes.AlignToTarget;
        public float strafeAngle;
        public bool canAim = true;
        public bool canFire = true;
        public bool Disabled;
        public int lastUsed; // the number of the boss's move; 0 for never

        public string MarkUpID => node.markupID;

        public Vector3 MarkUpPos => node.markUpVal?.Transform.Position ?? node.markUpPos;
    }

    /// <summary>How the helicopter flies on a path.</summary>
    public abstract class PathBase(WayPointPath? path)
    {
        public readonly WayPointPath? path = path;
        public float maxSpeed = DEFAULT_SPEED;
        public float maxAccel = DEFAULT_ACCEL;
        public float splineAdvance = DEFAULT_SPLINEADV;
        public bool hover;
        public bool canAim;
        public bool canFire;
        public StrafeModes strafeMode;
        public float strafeAngle;
    }

    /// <summary>The way from one cover to another; a straight line if there is no path.</summary>
    public sealed class TransPath(WayPointPath? path, Cover startCover, Cover endCover) : PathBase(path)
    {
        public readonly Cover startCover = startCover;
        public readonly Cover endCover = endCover;
    }

    /// <summary>A firing run that circles from a cover, or a transition that can also be used as one.</summary>
    public sealed class StrafePath(WayPointPath path, Cover cover) : PathBase(path)
    {
        public readonly Cover cover = cover;
        public float maxDuration = 30; // seconds before it may leave
        public bool onlyExitAtStart;
        public TransPath? transPath;
        public int lastUsed;
    }

    readonly List<Cover> covers = [];
    readonly Dictionary<string, TransPath> transitionPaths = [];
    int moves;

    /// <summary>The text that its covers' names contain. Only the first value is used.</summary>
    public string CoverPrefix
    {
        get;
        set
        {
            if (field != "" || string.IsNullOrEmpty(value))
                return;
            field = value;
            if (ScenarioManager.Instance is { } scenario)
                Discover(scenario);
        }
    } = "";

    static string Between(Cover from, Cover to) => $"{from.MarkUpID}>{to.MarkUpID}";

    void Discover(ScenarioManager scenario)
    {
        foreach (var markup in scenario.GetMarkupByName(CoverPrefix, true) ?? [])
        {
            if (scenario.FindCover(markup) is { } node)
                covers.Add(new Cover(node));
        }
        foreach (var from in covers)
        {
            foreach (var to in covers)
            {
                if (to != from && scenario.GetPathByName(Between(from, to), false) is { splinePath: not null } path)
                    transitionPaths[path.pathID] = new TransPath(path, from, to);
            }
            foreach (
                var path in scenario
                    .GetPathsByWildcard($"{from.MarkUpID}>Strafe")
                    .Where(static path => path.splinePath != null)
            )
                from.strafePaths.Add(
                    new StrafePath(path, from)
                    {
                        hover = true,
                        canAim = true,
                        canFire = true,
                        strafeMode = StrafeModes.AlignToTarget,
                    }
                );
        }
    }

    Cover? findCover(string? id) => covers.Find(cover => cover.MarkUpID == id);

    StrafePath? findStrafePath(string name) =>
        covers.SelectMany(static cover => cover.strafePaths).FirstOrDefault(strafe => strafe.path!.pathID == name);

    Cover? pickCover()
    {
        var free = covers.FindAll(cover => cover != AtCover && !cover.Disabled);
        var far = free.FindAll(cover => Vector3.Distance(Position, cover.MarkUpPos) >= MinNextCoverDist);
        return OneOfTheStaler(far.Count > 0 ? far : free, static cover => cover.lastUsed);
    }

    static StrafePath? pickStrafe(Cover cover) => OneOfTheStaler(cover.strafePaths, static path => path.lastUsed);

    /// <summary>A random one from the half that was used longest ago.</summary>
    static T? OneOfTheStaler<T>(List<T> choices, Func<T, int> lastUsed) =>
        choices.OrderBy(lastUsed).ElementAtOrDefault(GlobalRandom.Range(0, choices.Count / 2));
}
