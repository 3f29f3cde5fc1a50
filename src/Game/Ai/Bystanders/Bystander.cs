using System.Collections;

/// <summary>
/// Somebody who goes about the day: walks from point to point of a path, or stays at a spot, and does one thing after
/// another there. Shots that strike nearby end that for a while.
/// </summary>
public sealed partial class Bystander : ScriptComponent, IRootMotionHandler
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

    const float LyingHeight = 0.45f; // of the hips

    static readonly List<Bystander> all = [];

    readonly List<Transform> points = [];
    Animator animator = null!;
    Puppet? puppet;
    Transform? hips;
    int next;
    int step = 1;

    static Bystander() => Engine.Ended += all.Clear;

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
}
