namespace Vaskel.Content;

/// <summary>The triangles that stand in the way of light, and the rays between them.</summary>
sealed class LitSpace
{
    readonly Facet[] facets;
    readonly BoundsTree tree = new();

    /// <param name="OnMap">The corners' places on the light map, in texels.</param>
    public readonly record struct Facet(Vector3 A, Vector3 AToB, Vector3 AToC, (Vector2 A, Vector2 B, Vector2 C) OnMap);

    /// <param name="FromBehind">Whether it is a triangle's back, so that the ray began inside of something.</param>
    public readonly record struct Meeting(Vector2 OnMap, bool FromBehind);

    public LitSpace(IEnumerable<Facet> facets)
    {
        this.facets = [.. facets];
        tree.Build([
            .. this.facets.Select(facet => Bounds.Around([facet.A, facet.A + facet.AToB, facet.A + facet.AToC])),
        ]);
    }

    /// <summary>What a ray meets first; false if nothing is within reach.</summary>
    public bool Meet(Vector3 from, Vector3 direction, float reach, out Meeting met)
    {
        met = default;
        var path = tree.Along(from, direction, reach);
        while (path.Next(out var index))
        {
            ref readonly var facet = ref facets[index];
            var side = Vector3.Cross(direction, facet.AToC);
            var slope = Vector3.Dot(facet.AToB, side);
            if (MathF.Abs(slope) < 1e-9f)
                continue;
            var toB = Vector3.Dot(from - facet.A, side) / slope;
            var across = Vector3.Cross(from - facet.A, facet.AToB);
            var toC = Vector3.Dot(direction, across) / slope;
            var distance = Vector3.Dot(facet.AToC, across) / slope;
            if (toB < 0 || toC < 0 || toB + toC > 1 || distance <= 0 || distance >= path.Distance)
                continue;
            path.Distance = distance;
            met = new Meeting(facet.OnMap.A * (1 - toB - toC) + facet.OnMap.B * toB + facet.OnMap.C * toC, slope < 0);
        }
        return path.Distance < reach;
    }
}
