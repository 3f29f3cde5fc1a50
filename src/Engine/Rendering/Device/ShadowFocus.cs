namespace Vaskel;

/// <summary>A sphere in the world in which shadows are drawn with the same sharpness.</summary>
readonly record struct ShadowFocus(Vector3 Centre, float Radius)
{
    const float FarRadius = 260;
    const float NearRadius = 30;
    const float RadiusOfSubject = 8;

    // Through a scope, nothing near the eye is visible, so the sphere moves out to the target.
    const float WidestScope = 30;

    public static ShadowFocus Beyond(Camera camera) => Ahead(camera, FarRadius);

    /// <summary>The region around what the eye looks at; through a scope, that is the target.</summary>
    public static ShadowFocus Sharp(Camera camera, DrawList visible)
    {
        if (camera.Subject is { } subject)
            return new ShadowFocus(subject, RadiusOfSubject);
        if (camera.Orthographic || camera.FieldOfView > WidestScope)
            return Ahead(camera, ReachOf(camera, visible));
        var shown = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * camera.Aspect;
        var (eye, sight) = (camera.Transform.Position, camera.Transform.Forward);
        var distance = Physics.RayCast(eye + sight * camera.Near, sight, out var target)
            ? target.Distance + camera.Near
            : NearRadius / shown;
        var radius = Math.Clamp(MathF.Ceiling(distance * shown * 1.5f / 10) * 10, 10, 60);
        return new ShadowFocus(eye + sight * distance, radius);
    }

    /// <summary>The region for the next frame. It stays the same while the wanted region moves little.</summary>
    public ShadowFocus Follow(in ShadowFocus wanted) =>
        wanted.Radius.Equals(Radius) && Vector3.Distance(wanted.Centre, Centre) < Radius * 0.25f ? this : wanted;

    /// <summary>Whether the whole shadow falls inside, on level ground.</summary>
    public bool HoldsShadowOf(in Bounds caster, Vector3 direction)
    {
        if (direction.Y > -0.1f)
            return false;
        var size = caster.Extents.Length();
        var end = caster.Centre - direction * (caster.Size.Y / direction.Y);
        var farthest = MathF.Max(Vector3.Distance(caster.Centre, Centre), Vector3.Distance(end, Centre));
        return farthest + size < Radius * 0.95f;
    }

    static ShadowFocus Ahead(Camera camera, float radius) =>
        new(camera.Transform.Position + camera.Transform.Forward * (radius * 0.85f), radius);

    /// <summary>The usual radius, halved for as long as it still contains everything that casts shadows.</summary>
    static float ReachOf(Camera camera, DrawList visible)
    {
        const float smallest = NearRadius / 16;
        var farthest = smallest;
        for (var i = 0; i < visible.Count && farthest < NearRadius; i++)
        {
            if (visible[i].Renderer is { ShadowCasting: not ShadowCasting.Off, seen: var box })
                farthest = MathF.Max(
                    farthest,
                    Vector3.Distance(box.Centre, camera.Transform.Position) + box.Extents.Length()
                );
        }
        var radius = NearRadius;
        while (radius / 2 > farthest)
            radius /= 2;
        return radius;
    }
}
