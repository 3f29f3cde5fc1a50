using System.Collections;

namespace Vaskel;

/// <summary>
/// Looks for paths to a target and works out how to follow them. It moves nothing itself: derived classes and callers
/// do that.
/// </summary>
public class PathFollower : ScriptComponent
{
    const float LongAgo = -9999;
    const float AtCorner = 0.15f;

    public Transform? target;
    public bool canMove = true;
    public bool canSearch = true;
    public float speed = 3; // metres per second
    public float repathRate = 0.5f; // seconds between searches
    public float endReachedDistance = 0.2f; // metres from the end at which the character stops
    public float slowdownDistance = 0.6f; // metres from the end at which the character begins to slow down
    public float pickNextWaypointDistance = 1; // metres from a corner at which the character turns to the next one
    public float forwardLook = 1; // metres that the character looks ahead along the path
    public float minMoveScale = 0.05f; // share of the speed that is left while the character faces elsewhere

    [NotAuthored]
    public bool canSearchAgain = true;

    [NotAuthored]
    public float lastSearchTime = LongAgo;

    [NotAuthored]
    public Vector3 velocity;

    /// <summary>From the feet to the point ahead on the path, ignoring height.</summary>
    [NotAuthored]
    public Vector3 targetDirection;

    /// <summary>Where the character was when it turned to the current corner.</summary>
    [NotAuthored]
    public Vector3 lastWaypointPosition;

    NavigationPath? path;
    PathSeeker? seeker;
    int waypoint;

    /// <summary>The path being followed. Setting it starts at the beginning.</summary>
    public NavigationPath? Path
    {
        get => path;
        set
        {
            path = value;
            waypoint = 1;
        }
    }

    public PathSeeker Seeker => seeker.Alive() ? seeker : seeker = SceneObject.GetOrAdd<PathSeeker>();

    /// <summary>Searches if a search is due and nothing prevents it.</summary>
    public void TrySearch()
    {
        var isTime = Time.Now - lastSearchTime >= repathRate;
        if (isTime && canSearch && canSearchAgain && !Seeker.IsSearching && target.Alive())
            Search();
    }

    /// <summary>Searches for a path from the feet to the target, whatever else is going on.</summary>
    public void Search()
    {
        if (!target.Alive())
            return;
        lastSearchTime = Time.Now;
        canSearchAgain = false;
        Seeker.Search(GetFeetPosition(), target.Position);
    }

    /// <summary>Starts to follow a path that the seeker has found.</summary>
    public virtual void OnPathComplete(NavigationPath found)
    {
        canSearchAgain = true;
        Path = found;
    }

    public virtual Vector3 GetFeetPosition() => Transform.Position;

    /// <summary>Turns the character towards a direction.</summary>
    public virtual void RotateTowards(Vector3 direction) { }

    /// <summary>How the character should move now, in metres per second. Also updates the target direction.</summary>
    public Vector3 CalculateVelocity(Vector3 feet)
    {
        targetDirection = Vector3.Zero;
        if (path is not { Points: { Count: > 0 } points })
            return Vector3.Zero;
        var last = points.Count - 1;
        waypoint = Math.Min(waypoint, last);
        while (waypoint < last && CanTurn(feet, points[waypoint], points[waypoint + 1]))
        {
            waypoint++;
            lastWaypointPosition = feet;
        }
        targetDirection = Flat(LookAhead(feet, points[Math.Max(0, waypoint - 1)], points[waypoint]) - feet);
        var share = 1f;
        if (waypoint == last)
        {
            var left = Flat(points[last] - feet).Length();
            if (HasArrived(feet, points[last], path.Target))
                return Vector3.Zero;
            share = MathF.Min(1, left / slowdownDistance);
        }
        var direction = targetDirection.Normalised();
        return direction * (speed * share * MathF.Max(minMoveScale, Vector3.Dot(direction, Transform.Forward)));
    }

    protected internal override void OnEnabled()
    {
        lastSearchTime = LongAgo;
        canSearchAgain = true;
        lastWaypointPosition = GetFeetPosition();
    }

    protected internal override void OnStart()
    {
        Seeker.pathCompleted -= OnPathComplete; // a derived class may have subscribed it already
        Seeker.pathCompleted += OnPathComplete;
        StartCoroutine(SearchAgainAndAgain());
    }

    IEnumerator SearchAgainAndAgain()
    {
        while (true)
        {
            if (Running)
                TrySearch();
            yield return null;
        }
    }

    /// <summary>
    /// A target close to a wall lies off the mesh. If the path ends near enough to it, the character carries on to the
    /// target itself.
    /// </summary>
    bool HasArrived(Vector3 feet, Vector3 end, Vector3 wanted)
    {
        var goal = Flat(wanted - end).Length() < endReachedDistance ? wanted : end;
        return Flat(goal - feet).Length() <= endReachedDistance;
    }

    /// <summary>Whether the corner is near enough to turn to the next one, with nothing in the way.</summary>
    bool CanTurn(Vector3 feet, Vector3 corner, Vector3 next)
    {
        var distance = Flat(corner - feet).Length();
        if (distance > pickNextWaypointDistance)
            return false;
        return distance < AtCorner || Navigation.Mesh?.IsObstructed(feet, LookAhead(feet, corner, next)) != true;
    }

    /// <summary>The point between two corners that lies ahead of the character.</summary>
    Vector3 LookAhead(Vector3 feet, Vector3 from, Vector3 to)
    {
        var way = Flat(to - from);
        var length = way.Length();
        if (length < 1e-3f)
            return to;
        var along = Vector3.Dot(feet - from, way) / length + forwardLook;
        return from + (to - from) * Math.Clamp(along / length, 0, 1);
    }

    static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
