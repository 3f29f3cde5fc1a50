using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// An object on a timeline, and how its values move. Times count from the start of the track; between the keys a value
/// moves smoothly.
/// </summary>
public sealed class TimelineTrack : TimelinePart
{
    readonly string path;
    readonly float from,
        to;
    readonly List<Func<SceneObject, TimelineAnimationProperty>> properties = [];

    internal TimelineTrack(string path, float from, float to) => (this.path, this.from, this.to) = (path, from, to);

    public TimelineTrack Position(params (float Time, Vector3 Value)[] keys) => Place("localPosition", keys);

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public TimelineTrack Angles(params (float Time, Vector3 Value)[] keys) => Place("localEulerAngles", keys);

    public TimelineTrack Scale(params (float Time, Vector3 Value)[] keys) => Place("localScale", keys);

    /// <summary>A number of a component, by a path such as "main.duration". Switches are on above 0.</summary>
    public TimelineTrack Value<T>(string member, params (float Time, float Value)[] keys)
        where T : Component => Add<T>(member, default, Curve(keys, value => value));

    /// <summary>A colour of the object's own material, by its name in the shader.</summary>
    public TimelineTrack Paint(string colour, params (float Time, Colour Value)[] keys) =>
        Add<Renderer>(
            $"material.{colour}",
            TimelineAnimationProperty.PropertyReflectedTypes.MaterialColor,
            Curve(keys, value => value.R),
            Curve(keys, value => value.G),
            Curve(keys, value => value.B),
            Curve(keys, value => value.A)
        );

    internal override void AddTo(TimelineController timeline)
    {
        var item =
            timeline.Transform.Find(path)?.SceneObject
            ?? throw new ArgumentException($"{timeline.Name} has no part {path} that its timeline could animate");
        AddThread(timeline, item, from, to).animationProperties = [.. properties.Select(make => make(item))];
    }

    TimelineTrack Place(string member, (float, Vector3)[] keys) =>
        Add<Transform>(
            member,
            default,
            Curve(keys, value => value.X),
            Curve(keys, value => value.Y),
            Curve(keys, value => value.Z)
        );

    TimelineTrack Add<T>(
        string member,
        TimelineAnimationProperty.PropertyReflectedTypes kind,
        params TimelineAnimationCurve[] curves
    )
        where T : Component
    {
        properties.Add(item => new TimelineAnimationProperty
        {
            propertyObject =
                item.Get<T>() ?? throw new ArgumentException($"{item.Name} has no {typeof(T).Name} to animate"),
            propertyName = member,
            propertyReflectedType = kind,
            curves = curves,
        });
        return this;
    }

    static TimelineAnimationCurve Curve<T>((float Time, T Value)[] keys, Func<T, float> part)
    {
        var curve = new KeyframeCurve();
        foreach (var (time, value) in keys)
            curve.AddKey(time, part(value));
        for (var i = 1; i < keys.Length - 1; i++)
            curve.SmoothTangents(i, weight: 0);
        return new TimelineAnimationCurve { curve = curve };
    }
}
