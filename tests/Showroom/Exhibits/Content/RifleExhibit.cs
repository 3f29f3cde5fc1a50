/*
 * Sets a rifle from a subclass's Make() over a grey wooden floor in afternoon light, with the
 * camera 0.85 away. No picture counts as faulty, so a wrong model has to be noticed by eye.
 */
using Vaskel.Content;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A rifle on a stand, from close by.</summary>
public abstract class RifleExhibit : Exhibit
{
    public override Vector3 Centre => new(0, 1, 0.14f);

    public override float Distance => 0.85f;

    public override (float Up, float Round) Angle => (12, 66);

    protected abstract SceneObject Make();

    public override void Build() =>
        Content
            .Build.Object("Stand", Daylight.Afternoon.Make(), Content.Build.Box(6, 0.1f, 6, Wood.Grey), Make().At(y: 1))
            .Copy();

    public override string? FindFault(Picture picture) => null;
}
