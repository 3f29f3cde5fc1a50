namespace Vaskel.Content.Characters;

/// <summary>The outline of a tube at one place along its bones.</summary>
/// <param name="At">1.5 is halfway from the second bone to the third.</param>
/// <param name="Width">From the middle to the side, in metres.</param>
/// <param name="Depth">From the middle to the front.</param>
/// <param name="Forward">How far the middle lies in front of the bones.</param>
public readonly record struct Slice(float At, float Width, float Depth, float Forward = 0);

/// <summary>Skin and clothes with flat sides, put together from shapes that follow the bones.</summary>
public sealed class BodyMesh(Skeleton skeleton)
{
    // A tube bends along this share of the bones on both sides of a joint.
    const float Bend = 0.2f;

    readonly List<Corner> corners = [];
    readonly List<BoneWeight> weights = [];
    readonly List<int> tags = [];

    readonly record struct Joint(Vector3 Place, BoneWeight Weight);

    /// <summary>How many sides a tube has.</summary>
    public int Sides { get; init; } = 8;

    /// <summary>How many rings a tube has from one slice to the next.</summary>
    public int Rings { get; init; } = 1;

    /// <summary>How much wider than planned the following tubes are.</summary>
    public float Girth { get; set; } = 1;

    /// <summary>Whether what follows protects the person.</summary>
    public bool Armoured { get; set; }

    /// <summary>For each triangle the number of its zone.</summary>
    public IReadOnlyList<int> Tags => tags;

    /// <summary>
    /// Adds a closed tube along bones, each of which starts where the one before ends. It is in the zone of the second.
    /// </summary>
    /// <param name="front">Where the front of the tube looks; forward when left out.</param>
    /// <param name="sides">How many it has, when others than <see cref="Sides"/>.</param>
    public void Tube(Colour colour, string[] bones, Slice[] slices, Vector3? front = null, int? sides = null)
    {
        var zone = ZoneOf(bones[1]);
        Joint[]? last = null;
        foreach (var slice in Refine(slices))
        {
            var ring = Ring(bones, slice, front ?? Vector3.UnitZ, sides ?? Sides);
            if (last == null)
                Face(zone, colour, ring);
            for (var i = 0; last != null && i < ring.Length; i++)
            {
                var next = (i + 1) % ring.Length;
                Face(zone, colour, last[i], last[next], ring[next], ring[i]);
            }
            last = ring;
        }
        Face(zone, colour, [.. last!.Reverse()]);
    }

    /// <summary>Adds a shape that one bone carries.</summary>
    /// <param name="shape">It stands on the start of the bone.</param>
    public void Carry(string bone, Shape shape)
    {
        var place = Matrix4x4.CreateScale(skeleton.Scale) * Matrix4x4.CreateTranslation(skeleton.PlaceOf(bone));
        shape.CopyTo(corners, place);
        var weight = new BoneWeight(skeleton.NumberOf(bone), 0, 0, 0, Vector4.UnitX);
        while (weights.Count < corners.Count)
            weights.Add(weight);
        while (tags.Count < corners.Count / 3)
            tags.Add((int)ZoneOf(bone));
    }

    public Mesh ToMesh(string name)
    {
        var mesh = new Mesh
        {
            Name = name,
            Vertices = [.. corners.Select(corner => corner.Position)],
            Normals = [.. corners.Select(corner => corner.Normal)],
            Colours = [.. corners.Select(corner => corner.Colour)],
            BoneWeights = [.. weights],
            Indices = [.. Enumerable.Range(0, corners.Count)],
            BindPoses = [.. skeleton.Places.Select(place => Matrix4x4.CreateTranslation(-place))],
        };
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>Puts further outlines between those that were planned, on a smooth line through them.</summary>
    IEnumerable<Slice> Refine(Slice[] slices)
    {
        for (var i = 0; i + 1 < slices.Length; i++)
        {
            var (from, to) = (slices[i], slices[i + 1]);
            var (before, after) = (slices[Math.Max(0, i - 1)], slices[Math.Min(i + 2, slices.Length - 1)]);
            for (var ring = 0; ring < Rings; ring++)
            {
                var share = ring / (float)Rings;
                float Between(Func<Slice, float> value) =>
                    Smooth(value(before), value(from), value(to), value(after), share);
                yield return new Slice(
                    Blend.Linear(from.At, to.At, share),
                    Between(slice => slice.Width),
                    Between(slice => slice.Depth),
                    Between(slice => slice.Forward)
                );
            }
        }
        yield return slices[^1];
    }

    // The curve by Catmull and Rom.
    static float Smooth(float a, float b, float c, float d, float t) =>
        b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));

    Joint[] Ring(string[] bones, Slice slice, Vector3 front, int sides)
    {
        var along = (PointOn(bones, slice.At + 0.1f) - PointOn(bones, slice.At - 0.1f)).Normalised();
        var side = Vector3.Cross(along, front).Normalised();
        front = Vector3.Cross(side, along);
        var middle = PointOn(bones, slice.At) + front * slice.Forward * skeleton.Scale;
        var weight = WeightAt(bones, slice.At);
        var ring = new Joint[sides];
        for (var i = 0; i < ring.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos((i + 0.5f) * MathF.Tau / ring.Length);
            var outwards = side * sine * slice.Width + front * cosine * slice.Depth;
            ring[i] = new Joint(middle + outwards * Girth * skeleton.Scale, weight);
        }
        return ring;
    }

    Vector3 PointOn(string[] bones, float at)
    {
        var bone = Math.Clamp((int)MathF.Floor(at), 0, bones.Length - 2);
        var (from, to) = (skeleton.PlaceOf(bones[bone]), skeleton.PlaceOf(bones[bone + 1]));
        return from + (to - from) * (at - bone);
    }

    BoneWeight WeightAt(string[] bones, float at)
    {
        var joint = Math.Clamp((int)MathF.Round(at), 1, bones.Length - 1);
        var share = Math.Clamp((at - joint) / (2 * Bend) + 0.5f, 0, 1);
        return new BoneWeight(
            skeleton.NumberOf(bones[joint]),
            skeleton.NumberOf(bones[joint - 1]),
            0,
            0,
            new Vector4(share, 1 - share, 0, 0)
        );
    }

    Zone ZoneOf(string bone)
    {
        var zone =
            bone.StartsWith("Head") ? Zone.Head
            : bone.Contains("_Leg") || bone.Contains("_Foot") || bone.Contains("_Toe") ? Zone.Leg
            : bone.StartsWith("R_") || bone.StartsWith("L_") ? Zone.Arm
            : Zone.Body;
        return Armoured ? zone | Zone.Armoured : zone;
    }

    /// <param name="joints">Clockwise as they are seen.</param>
    void Face(Zone zone, Colour colour, params ReadOnlySpan<Joint> joints)
    {
        for (var i = 2; i < joints.Length; i++)
        {
            var (a, b, c) = (joints[0], joints[i - 1], joints[i]);
            var normal = Vector3.Cross(b.Place - a.Place, c.Place - a.Place).Normalised();
            foreach (var joint in (ReadOnlySpan<Joint>)[a, b, c])
            {
                corners.Add(new Corner(joint.Place, normal, colour));
                weights.Add(joint.Weight);
            }
            tags.Add((int)zone);
        }
    }
}
