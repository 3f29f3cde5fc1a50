namespace Vaskel;

/// <summary>
/// Finds colliders in the running engine's world, where their objects are at the moment of the call. A collider that
/// contains the start of a cast isn't found. Triggers are found like all others.
/// </summary>
public static class Physics
{
    /// <summary>The layers of casts without a mask.</summary>
    public const int DefaultMask = ~(1 << Layers.IgnoreCasts);

    /// <summary>Adds every collider on a ray to the list, once each and in no order, and returns how many.</summary>
    public static int RayCastAll(
        Vector3 origin,
        Vector3 direction,
        List<RayHit> hits,
        float length = float.PositiveInfinity,
        int mask = DefaultMask
    ) => SphereCastAll(origin, 0, direction, hits, length, mask);

    /// <summary>Fills the span with colliders on a ray and returns how many; any that don't fit are left out.</summary>
    public static int RayCastAll(
        Vector3 origin,
        Vector3 direction,
        Span<RayHit> hits,
        float length = float.PositiveInfinity,
        int mask = DefaultMask
    ) => SphereCastAll(origin, 0, direction, hits, length, mask);

    /// <summary>Adds every collider that a moving sphere touches to the list, once each and in no order.</summary>
    public static int SphereCastAll(
        Vector3 origin,
        float radius,
        Vector3 direction,
        List<RayHit> hits,
        float length = float.PositiveInfinity,
        int mask = DefaultMask
    )
    {
        var found = Engine.Current.Physics.FindAll(Way(origin, direction, length, radius), mask);
        hits.AddRange(found);
        return found.Length;
    }

    /// <summary>Fills the span with colliders that a moving sphere touches.</summary>
    public static int SphereCastAll(
        Vector3 origin,
        float radius,
        Vector3 direction,
        Span<RayHit> hits,
        float length = float.PositiveInfinity,
        int mask = DefaultMask
    )
    {
        var found = Engine.Current.Physics.FindAll(Way(origin, direction, length, radius), mask);
        found = found[..Math.Min(found.Length, hits.Length)];
        found.CopyTo(hits);
        return found.Length;
    }

    /// <summary>Finds the nearest collider on a ray.</summary>
    public static bool RayCast(
        Vector3 origin,
        Vector3 direction,
        out RayHit hit,
        float length = float.PositiveInfinity,
        int mask = DefaultMask
    ) => Engine.Current.Physics.FindNearest(Way(origin, direction, length, 0), mask, out hit);

    static Cast Way(Vector3 origin, Vector3 direction, float length, float radius) =>
        new(origin, direction.Normalised(), length, radius);
}
