using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// An object on a timeline, and how its values move. Times count from the start of the track; between the keys a value
/// moves smoothly.
/// </summary>
public sealed class TimelineTrack : TimelinePart
{
    readonly SceneObject item;
    readonly float from,
        to;
    readonly List<TimelineAnimationProperty> properties = [];

    internal TimelineTrack(SceneObject item, float from, float to) =>
        (this.item, this.from, this.to) = (item, from, to);

    public TimelineTrack Position(params (float Time, Vector3 Value)[] keys) => Vector("localPosition", keys);

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public TimelineTrack Angles(params (float Time, Vector3 Value)[] keys) => Vector("localEulerAngles", keys);

    public TimelineTrack Scale(params (float Time, Vector3 Value)[] keys) => Vector("localScale", keys);

    /// <summary>A number of any component, by a path such as "main.simulationSpeed"; a switch is on above 0.</summary>
    public TimelineTrack Value(Component component, string path, params (float Time, float Value)[] keys) =>
        Add(component, path, Curve(keys, value => value));

    /// <summary>A colour of the renderer's material, by its name in the shader.</summary>
    public TimelineTrack Paint(Renderer renderer, string colour, params (float Time, Colour Value)[] keys)
    {
        Add(
            renderer,
            $"material.{colour}",
            Curve(keys, value => value.R),
            Curve(keys, value => value.G),
            Curve(keys, value => value.B),
            Curve(keys, value => value.A)
        );
        properties[^1].propertyReflectedType = TimelineAnimationProperty.PropertyReflectedTypes.MaterialColor;
        return this;
    }

    internal override void AddTo(TimelineController timeline) =>
        AddThread(timeline, item, from, to).animationProperties = [.. properties];

    TimelineTrack Vector(string path, (float, Vector3)[] keys) =>
        Add(
            item.Transform,
            path,
            Curve(keys, value => value.X),
            Curve(keys, value => value.Y),
            Curve(keys, value => value.Z)
        );

    TimelineTrack Add(Component component, string path, params TimelineAnimationCurve[] curves)
    {
        properties.Add(
            new TimelineAnimationProperty
            {
                propertyObject = component,
                propertyName = path,
                curves = curves,
            }
        );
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
