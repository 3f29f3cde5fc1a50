namespace Vaskel;

/// <summary>A ball in the world in which shadows are drawn with the same sharpness.</summary>
readonly record struct ShadowFocus(Vector3 Centre, float Radius)
{
    const float FarRadius = 260;
    const float NearRadius = 30;

    // Through a scope nothing near the eye is seen, so the ball moves out to what it is aimed at.
    const float WidestScope = 30;

    public static ShadowFocus Beyond(Camera camera) => Ahead(camera, FarRadius);

    /// <summary>Where the eye rests. Through a scope that is what it is aimed at.</summary>
    public static ShadowFocus Sharp(Camera camera, DrawList visible)
    {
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

    /// <summary>The region for the next frame. It stays where it is while the one that is wanted moves little.</summary>
    public ShadowFocus Follow(in ShadowFocus wanted) =>
        wanted.Radius.Equals(Radius) && Vector3.Distance(wanted.Centre, Centre) < Radius * 0.25f ? this : wanted;

    /// <summary>Whether all of the shadow falls within, on level ground.</summary>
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

    /// <summary>The usual radius, or half of it and so on while that still holds all that throws shadows: a room, a figure.</summary>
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
