namespace Ulvar;

/// <summary>One value that a thread animates, with a curve for each of its numbers.</summary>
public sealed partial class TimelineAnimationProperty
{
    public enum CurveTypes
    {
        AnimCurve,
        EasingFunction, // between the first two keys of each curve, always from time 0
    }

    /// <summary>What kind of value of a material it is, if it is one.</summary>
    public enum PropertyReflectedTypes
    {
        NonDefined,
        MaterialColor,
        MaterialVector,
        MaterialFloat,
        MaterialRange,
        MaterialTexEnv,
    }

    static readonly EaseValue ease = new();

    public string propertyName = ""; // a path of members, such as "main.duration"
    public Component? propertyObject; // where the path begins; none for the thread's own object
    public PropertyReflectedTypes propertyReflectedType;
    public TimelineAnimationCurve[] curves = []; // one without keys leaves its number alone
    public CurveTypes curveType;
    public int curvePropertyValue; // the type of the easing

    AnimatedValue? target;
    KeyframeCurve? x,
        y,
        z,
        w; // those that have keys

    /// <summary>The same for another thread; the object is the component of the same class there.</summary>
    public TimelineAnimationProperty DeepClone(TimelineThread thread) =>
        new()
        {
            propertyName = propertyName,
            propertyObject = propertyObject == null ? null : thread.SceneObject.Get(propertyObject.GetType()),
            propertyReflectedType = propertyReflectedType,
            curves = curves,
            curveType = curveType,
            curvePropertyValue = curvePropertyValue,
        };

    internal void Animate(TimelineThread thread, float time)
    {
        if (target is not { Alive: true })
        {
            target = FindTarget(thread);
            (x, y, z, w) = (CurveOf(0), CurveOf(1), CurveOf(2), CurveOf(3));
        }
        if (target == null)
            return;
        var present = target.Value;
        var value = new Vector4(
            x == null ? present.X : Evaluate(x, time),
            y == null ? present.Y : Evaluate(y, time),
            z == null ? present.Z : Evaluate(z, time),
            w == null ? present.W : Evaluate(w, time)
        );
        if (!value.Equals(present))
            target.Value = value;
    }

    public float EvaluateCurve(int index, float time) => Evaluate(curves[index].curve, time);

    /// <summary>Brings a value that somebody keeps up to date.</summary>
    /// <returns>Whether it was another.</returns>
    public bool EvaluateCurve(int index, float time, ref float refValue)
    {
        var value = EvaluateCurve(index, time);
        if (value == refValue)
            return false;
        refValue = value;
        return true;
    }

    /// <summary>Moves the nearest key known so far to a later one before the time, if there is one here.</summary>
    public bool FindPrevKeyframe(float time, ref float nearestKeyFrame)
    {
        var known = nearestKeyFrame;
        foreach (var key in curves.SelectMany(record => record.curve.Keys).Where(key => key.Time < time))
            nearestKeyFrame = float.Max(nearestKeyFrame, key.Time);
        return nearestKeyFrame != known;
    }

    /// <summary>Moves the nearest key known so far to an earlier one after the time, if there is one here.</summary>
    public bool FindNextKeyframe(float time, ref float nearestKeyFrame)
    {
        var known = nearestKeyFrame;
        foreach (var key in curves.SelectMany(record => record.curve.Keys).Where(key => key.Time > time))
            nearestKeyFrame = float.Min(nearestKeyFrame, key.Time);
        return nearestKeyFrame != known;
    }

    KeyframeCurve? CurveOf(int index) =>
        index < curves.Length && curves[index].curve is { Keys.Length: > 0 } curve ? curve : null;

    float Evaluate(KeyframeCurve curve, float time)
    {
        if (curveType == CurveTypes.AnimCurve || curve.Keys.Length < 2)
            return curve.Evaluate(time);
        ease.SetType((EasingFunctions.EaseType)curvePropertyValue);
        var (start, end) = (curve.Keys[0], curve.Keys[1]);
        return ease.Calculate(time, start.Value, end.Value - start.Value, end.Time);
    }
}
