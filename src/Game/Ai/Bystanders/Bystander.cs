using System.Collections;

/// <summary>
/// Somebody who goes about the day: walks from point to point of a path, or stays at a spot, and does one thing after
/// another there. Shots that strike nearby end that for a while.
/// </summary>
public sealed class Bystander : ScriptComponent, IRootMotionHandler
{
    public string path = ""; // walks along the points below the object "Path" and this name, there and back
    public string spot = ""; // or stays at the object "Spot" and this name
    public List<Activity> activities = []; // taken in turn, where the person stops
    public float shortestStop = 4; // seconds
    public float longestStop = 10;
    public float lane = 0.5f; // metres that the person keeps to the right of the path
    public bool brave; // has a weapon, and aims it where shots come from
    public string scream = "NSV/NME_Shout";
    public string thud = "Foley/BodyFall"; // when the body falls to the ground

    const float TurnSpeed = 170; // degrees a second, of a person who walks
    const float SharpTurn = 60; // more is turned on the spot before walking off
    const float AtPoint = 0.35f;
    const float SoundOfStrike = 22; // metres at which a strike frightens
    const float Calm = 14; // seconds without shots until life goes on
    const float SafeDistance = 30;
    const float LyingHeight = 0.45f; // of the hips

    static readonly List<Bystander> all = [];

    readonly List<Transform> points = [];
    Animator animator = null!;
    Puppet? puppet;
    Transform? hips;
    NavigationPath? way;
    Vector3 goal;
    Vector3 danger; // where the last shot struck
    Vector3 marksman; // and where it came from
    float dangerTime;
    float size = 1;
    int next;
    int step = 1;
    bool walking;

    static Bystander() => Engine.Ended += all.Clear;

    /// <summary>Lets everybody near the place know that a bullet struck there.</summary>
    /// <param name="marksman">Where it came from.</param>
    public static void HearStrike(Vector3 place, Vector3 marksman)
    {
        foreach (var person in all)
        {
            if (Vector3.Distance(place, person.Transform.Position) < SoundOfStrike)
                person.Fear(place, marksman);
        }
    }

    public void OnRootMotion()
    {
        var way = animator.RootDelta;
        Transform.Rotation *= way.Rotation;
        if (!walking)
            return;
        var ahead = goal - Transform.Position;
        var wanted = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z));
        var facing = Transform.LocalEulerAngles.Y;
        var left = Angles.Turn(facing, wanted);
        var most = TurnSpeed * Time.Delta;
        Transform.LocalEulerAngles = new Vector3(0, facing + Math.Clamp(left, -most, most), 0);
        Transform.Position += way.Position * size;
        StandOnGround();
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnStart()
    {
        animator = Get<Animator>()!;
        puppet = SceneObject.GetBelow<Puppet>(includeInactive: true);
        hips = Transform.Find("GameRoot/Root");
        size = Transform.Find("GameRoot")?.LocalScale.Y ?? 1;
        // Nobody breathes or walks in step with others.
        animator.speed = GlobalRandom.Range(0.94f, 1.06f);
        animator.Play(0, 0, GlobalRandom.Value);
        if (path != "" && Find.Named($"Path {path}") is { } found)
            points.AddRange(found.Transform.Children);
        if (spot != "" && Find.Named($"Spot {spot}") is { } place)
            points.Add(place.Transform);
        if (points.Count == 0)
        {
            Log.Warning($"[BYSTANDER] There is no path \"{path}\" and no spot \"{spot}\"; {Name} stays", this);
            points.Add(new SceneObject($"Spot of {Name}", SceneObject.Scene).Transform);
            points[0].SetPose(Transform.Position, Transform.Rotation);
        }
        next = GlobalRandom.Range(0, points.Count);
        Transform.SetPose(points[next].Position, points[next].Rotation);
        StartCoroutine(Live());
    }

    protected override void OnFrame()
    {
        if (puppet is not { State: not PuppetState.Alive })
            return;
        // The body falls by itself now.
        StopRoutines();
        walking = false;
        if (hips?.Position.Y > Transform.Position.Y + LyingHeight)
            return;
        Audio.Post(thud, SceneObject);
        Enabled = false;
    }

    IEnumerator Live()
    {
        while (true)
        {
            yield return Stop();
            if (points.Count == 1)
                continue;
            if (next + step < 0 || next + step >= points.Count)
                step = -step;
            next += step;
            yield return WalkTo(PointOf(next), run: false);
        }
    }

    IEnumerator Stop()
    {
        if (points.Count == 1)
            yield return TurnTo(points[0].Forward);
        else if (GlobalRandom.Range(0, 3) > 0)
            yield break; // walks past most points
        var activity = activities.Count == 0 ? Activity.None : activities[GlobalRandom.Range(0, activities.Count)];
        animator.SetInt(AnimationConstants.animActionType, (int)activity);
        yield return Wait.Seconds(GlobalRandom.Range(shortestStop, longestStop));
        if (points.Count > 1 || activities.Count > 1)
            animator.SetInt(AnimationConstants.animActionType, (int)Activity.None);
    }

    IEnumerator WalkTo(Vector3 place, bool run)
    {
        way ??= new NavigationPath();
        if (Navigation.Mesh?.FindPath(Transform.Position, place, way) != true)
        {
            way.Points.Clear();
            way.Points.Add(place);
        }
        way.Straighten();
        foreach (var corner in way.Points)
        {
            goal = corner;
            if (Flat(goal - Transform.Position).Length() < AtPoint)
                continue;
            if (!walking && !run)
                yield return TurnTo(goal - Transform.Position, SharpTurn);
            animator.SetFloat(AnimationConstants.animVAR_MoveBlend, 1);
            animator.SetFloat(AnimationConstants.animVAR_WalkSprint, run ? 1 : 0);
            walking = true;
            while (Flat(goal - Transform.Position).Length() > AtPoint)
                yield return null;
        }
        walking = false;
        animator.SetFloat(AnimationConstants.animVAR_MoveBlend, 0);
    }

    /// <summary>Turns on the spot, in small steps.</summary>
    IEnumerator TurnTo(Vector3 direction, float slack = 12)
    {
        var wanted = float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));
        while (MathF.Abs(Angles.Turn(Transform.LocalEulerAngles.Y, wanted)) > slack)
        {
            animator.SetFloat(
                AnimationConstants.animVAR_DirLR,
                MathF.Sign(Angles.Turn(Transform.LocalEulerAngles.Y, wanted))
            );
            yield return null;
        }
        animator.SetFloat(AnimationConstants.animVAR_DirLR, 0);
    }

    void Fear(Vector3 place, Vector3 from)
    {
        (danger, marksman) = (place, from);
        if (Time.Now < dangerTime)
        {
            dangerTime = Time.Now + Calm;
            return;
        }
        dangerTime = Time.Now + Calm;
        StopRoutines();
        StartCoroutine(TakeCover());
    }

    IEnumerator TakeCover()
    {
        walking = false;
        animator.SetInt(AnimationConstants.animActionType, (int)Activity.None);
        animator.SetFloat(AnimationConstants.animVAR_MoveBlend, 0);
        animator.SetFloat(AnimationConstants.animVAR_DirLR, 0);
        yield return Wait.Seconds(GlobalRandom.Range(0.05f, 0.35f)); // nobody is frightened at the same moment
        animator.SetTrigger(AnimationConstants.animTR_AwakeReact);
        if (!brave && GlobalRandom.Range(0, 3) == 0)
            Audio.Post(scream, SceneObject);
        yield return Wait.Seconds(GlobalRandom.Range(0.5f, 0.95f));
        yield return brave ? WatchOut() : Hide();
        yield return WalkTo(PointOf(next), run: false);
        yield return Live();
    }

    /// <summary>Aims to where the shots come from.</summary>
    IEnumerator WatchOut()
    {
        yield return TurnTo(marksman - Transform.Position);
        animator.SetInt(AnimationConstants.animActionType, (int)Activity.Aim);
        while (Time.Now < dangerTime)
            yield return null;
        animator.SetInt(AnimationConstants.animActionType, (int)Activity.None);
        yield return Wait.Seconds(1);
    }

    /// <summary>Crouches until it is quiet, most people somewhere else.</summary>
    IEnumerator Hide()
    {
        if (GlobalRandom.Range(0, 3) > 0)
            yield return points.Count > 1 ? FleeAlongPath() : WalkTo(Refuge(), run: true);
        animator.SetFloat(AnimationConstants.animVAR_Standing, 0);
        while (Time.Now < dangerTime)
            yield return null;
        animator.SetFloat(AnimationConstants.animVAR_Standing, 1);
        yield return Wait.Seconds(1.5f);
    }

    /// <summary>Runs towards the end of the path that is farther from the danger.</summary>
    IEnumerator FleeAlongPath()
    {
        step = Vector3.Distance(points[0].Position, danger) > Vector3.Distance(points[^1].Position, danger) ? -1 : 1;
        while (
            next + step >= 0
            && next + step < points.Count
            && Vector3.Distance(Transform.Position, danger) < SafeDistance
        )
        {
            next += step;
            yield return WalkTo(PointOf(next), run: true);
        }
    }

    /// <summary>Where the way away from the danger is free the longest.</summary>
    Vector3 Refuge()
    {
        var chest = Transform.Position + new Vector3(0, 1.2f, 0);
        var away = Flat(Transform.Position - danger).Normalised();
        var farthest = Vector3.Zero;
        for (var turn = -75; turn <= 75; turn += 25)
        {
            var direction = Vector3.Transform(away, Rotation.About(Vector3.UnitY, turn));
            var free = Physics.RayCast(chest, direction, out var wall, SafeDistance) ? wall.Distance - 1 : SafeDistance;
            if (free > farthest.Length())
                farthest = direction * free;
        }
        return Transform.Position + farthest;
    }

    /// <summary>A point of the path, or rather what is to the right of it for who comes from here.</summary>
    Vector3 PointOf(int number)
    {
        var point = points[number].Position;
        return points.Count == 1
            ? point
            : point + Vector3.Cross(Vector3.UnitY, Flat(point - Transform.Position).Normalised()) * lane;
    }

    void StandOnGround()
    {
        var above = Transform.Position + new Vector3(0, 0.8f, 0);
        if (Physics.RayCast(above, -Vector3.UnitY, out var ground, 3))
            Transform.Position = ground.Point;
    }

    static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
