namespace Vaskel.Content.Characters;

// The edges of a garment, turned back beside its opening in front.
partial class BodyMesh
{
    /// <param name="folds">
    /// Heights from the opening's lowest point up, how far from the skin the cloth lies there, and how wide the fold is.
    /// </param>
    public void AddLapels(Colour colour, params ReadOnlySpan<(float Height, float Ease, float Width)> folds)
    {
        pieces.Add(corners.Count);
        foreach (var side in BodySides.Both)
        {
            (Joint Inner, Joint Outer)? last = null;
            foreach (var (height, ease, width) in folds)
            {
                var slice = Trunk.At(height).Eased(ease);
                var ring = Ring(Trunk, slice, Fine ? 2 * Trunk.Sides : Trunk.Sides, (_, _) => WeightAt(Trunk, height));
                if (side == BodySide.Left)
                    Array.Reverse(ring);
                var lowest = ring[0] with { Place = (ring[0].Place + ring[^1].Place) / 2 };
                var (inner, outer) = last == null ? (lowest, lowest) : (ring[0], Along(ring, width));
                if (last is var (innerBelow, outerBelow))
                    Face(
                        ZoneOf(Trunk.Bones[0]),
                        colour,
                        side == BodySide.Right
                            ? [innerBelow, outerBelow, outer, inner]
                            : [outerBelow, innerBelow, inner, outer]
                    );
                last = (inner, outer);
            }
        }
    }

    /// <summary>The point on a ring that lies so many metres from its first joint.</summary>
    static Joint Along(Joint[] ring, float metres)
    {
        var i = 0;
        for (; Vector3.Distance(ring[i].Place, ring[i + 1].Place) is var side && side < metres; i++)
            metres -= side;
        return ring[i] with { Place = ring[i].Place + (ring[i + 1].Place - ring[i].Place).Normalised() * metres };
    }
}
