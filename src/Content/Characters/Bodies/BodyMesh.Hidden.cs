using System.Runtime.InteropServices;

namespace Vaskel.Content.Characters;

// Clothes lie over the skin and over each other. Whatever they always cover needs no triangles.
partial class BodyMesh
{
    readonly List<int> pieces = []; // the first corner of each tube or carried shape

    /// <summary>Removes the triangles that lie within a piece that moves the same way.</summary>
    public void RemoveHidden()
    {
        var places = corners.ConvertAll(corner => corner.Position).ToArray();
        var covers = new List<(Range Corners, Bounds Box)>();
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i]..(i + 1 < pieces.Count ? pieces[i + 1] : corners.Count);
            covers.Add((piece, Bounds.Around(places.AsSpan(piece))));
        }
        var inside = new Dictionary<(Vector3, int), bool>();
        var shown = new List<int>();
        for (var first = 0; first < corners.Count; first += 3)
        {
            if (!covers.Exists(cover => IsWithin(cover, first)))
                shown.Add(first);
        }
        var (start, end) = (hips.Start.Value, hips.End.Value);
        hips = (3 * shown.Count(first => first < start))..(3 * shown.Count(first => first < end));
        Keep(corners, 3);
        Keep(weights, 3);
        Keep(tags, 1);
        pieces.Clear();

        bool IsWithin((Range Corners, Bounds Box) cover, int first)
        {
            for (var corner = first; corner < first + 3; corner++)
            {
                if (!cover.Box.Contains(places[corner]))
                    return false;
            }
            for (var corner = first; corner < first + 3; corner++)
            {
                var key = (places[corner], cover.Corners.Start.Value);
                if (!inside.TryGetValue(key, out var known))
                    inside.Add(key, known = Surrounds(cover.Corners, corner));
                if (!known)
                    return false;
            }
            return true;
        }

        void Keep<T>(List<T> list, int each)
        {
            var kept = shown.SelectMany(first => list.Slice(first / 3 * each, each)).ToList();
            list.Clear();
            list.AddRange(kept);
        }
    }

    /// <summary>Whether the piece surrounds a corner, and follows the same bone there.</summary>
    bool Surrounds(Range piece, int corner)
    {
        var place = corners[corner].Position;
        var cover = CollectionsMarshal.AsSpan(corners)[piece];
        var (seen, nearest, distance) = (0f, 0, float.MaxValue);
        for (var i = 0; i < cover.Length; i += 3)
        {
            var (a, b, c) = (cover[i].Position - place, cover[i + 1].Position - place, cover[i + 2].Position - place);
            seen += Share(a, b, c);
            if (a.LengthSquared() < distance)
                (nearest, distance) = (i, a.LengthSquared());
        }
        // A corner of the piece itself can have up to the whole piece around it.
        var isOwn = corner >= piece.Start.Value && corner < piece.End.Value;
        return MathF.Abs(seen) > (isOwn ? 1.02f : 0.95f)
            && weights[piece.Start.Value + nearest].Bone0 == weights[corner].Bone0;
    }

    /// <summary>How much of the view from a point a triangle covers; negative if its back is seen.</summary>
    static float Share(Vector3 a, Vector3 b, Vector3 c)
    {
        var (toA, toB, toC) = (a.Length(), b.Length(), c.Length());
        var rest = toA * toB * toC + Vector3.Dot(a, b) * toC + Vector3.Dot(b, c) * toA + Vector3.Dot(c, a) * toB;
        return MathF.Atan2(Vector3.Dot(a, Vector3.Cross(b, c)), rest) / MathF.Tau;
    }
}
