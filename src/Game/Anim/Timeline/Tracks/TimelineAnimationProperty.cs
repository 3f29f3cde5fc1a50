namespace Ulvar;

/// <summary>One value that a thread animates, with a curve for each number in it.</summary>
public sealed partial class TimelineAnimationProperty
{
    public enum CurveTypes
    {
        AnimCurve,
        EasingFunction, // between each curve's first two keys, always from time 0
    }

    /// <summary>The kind of material value, if it is one.</summary>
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
    public Component? propertyObject; // the start of the path; null for the thread's own object
    public PropertyReflectedTypes propertyReflectedType;
    public TimelineAnimationCurve[] curves = []; // a curve without keys doesn't change its number
    public CurveTypes curveType;
    public int curvePropertyValue; // the type of easing

    AnimatedValue? target;
    KeyframeCurve? x,
        y,
        z,
        w; // the numbers whose curves have keys

    /// <summary>A copy for another thread, which animates the component of the same class there.</summary>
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

    /// <summary>Updates a value that the caller keeps.</summary>
    /// <returns>Whether the value has changed.</returns>
    public bool EvaluateCurve(int index, float time, ref float refValue)
    {
        var value = EvaluateCurve(index, time);
        if (value == refValue)
            return false;
        refValue = value;
        return true;
    }

    /// <summary>Replaces the nearest key with a later one before the time, if there is one here.</summary>
    public bool FindPrevKeyframe(float time, ref float nearestKeyFrame)
    {
        var known = nearestKeyFrame;
        foreach (var key in curves.SelectMany(record => record.curve.Keys).Where(key => key.Time < time))
            nearestKeyFrame = float.Max(nearestKeyFrame, key.Time);
        return nearestKeyFrame != known;
    }

    /// <summary>Replaces the nearest key with an earlier one after the time, if there is one here.</summary>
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
