using System.Collections;

// What shots that strike nearby make of a bystander.
public sealed partial class Bystander
{
    const float SoundOfStrike = 22; // metres at which a strike frightens
    const float Calm = 14; // seconds without shots until life goes on
    const float SafeDistance = 30;

    Vector3 danger; // where the last shot struck
    Vector3 marksman; // and where it came from
    float dangerTime;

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
}
