namespace Vaskel.Content.Characters;

/// <summary>Skin and clothes, put together from tubes and shapes that follow the bones.</summary>
public sealed partial class BodyMesh(Skeleton skeleton)
{
    // Sides that meet at less than this angle look round.
    const float Roundness = 67;

    readonly List<Corner> corners = [];
    readonly List<BoneWeight> weights = [];
    readonly List<int> tags = [];
    Range hips; // the corners that trunk and legs share

    readonly record struct Joint(Vector3 Place, BoneWeight Weight);

    /// <summary>For people who are seen from close by: rounder, with three times the triangles.</summary>
    public bool Fine { get; init; }

    /// <summary>The trunk from the hips up to the neck.</summary>
    public required BodyPart Trunk { get; init; }

    public required Skull Skull { get; init; }

    public required Colour Skin { get; init; }

    /// <summary>How much wider than planned the tubes are.</summary>
    public float Girth { get; init; } = 1;

    /// <summary>How much wider than planned the arms and legs are.</summary>
    public float LimbGirth { get; init; } = 1;

    /// <summary>What bullets find in the shapes added next, beside the body part: armour or a charge.</summary>
    public Zone Marks { get; set; }

    /// <summary>The number of its zone for each triangle.</summary>
    public IReadOnlyList<int> Tags => tags;

    /// <param name="clothes">From the skin outwards.</param>
    public void Wear(IEnumerable<Clothing> clothes)
    {
        foreach (var item in clothes)
            (item with { Colour = item.Colour with { A = item.Tint } }).AddTo(this);
    }

    /// <summary>Adds a garment that lies round a part of the body.</summary>
    /// <param name="rings">Heights, and how far from the skin the cloth lies there.</param>
    public void Cover(BodyPart part, Colour colour, params ReadOnlySpan<(float Height, float Ease)> rings) =>
        Cover(part, colour, null, rings);

    /// <param name="open">What shows where the garment is open in front, and from which height up.</param>
    public void Cover(
        BodyPart part,
        Colour colour,
        (Colour Below, float From)? open,
        params ReadOnlySpan<(float Height, float Ease)> rings
    )
    {
        var slices = new Slice[rings.Length];
        for (var i = 0; i < rings.Length; i++)
            slices[i] = part.At(rings[i].Height).Eased(rings[i].Ease);
        Add(part, colour, slices, (slice, _) => WeightAt(part, slice.Height), open);
    }

    /// <summary>Adds a closed tube of its own shape along a part of the body.</summary>
    public void Tube(BodyPart part, Colour colour, params Slice[] slices) =>
        Add(part, colour, slices, (slice, _) => WeightAt(part, slice.Height));

    /// <summary>Adds a closed tube that hangs from the hips. Its lower parts move more with the legs.</summary>
    public void Hang(Colour colour, params Slice[] slices) =>
        Add(Trunk, colour, slices, (slice, place) => HangingWeight(slice.Height, place.X));

    /// <summary>Adds tubes for the hips and both legs that are lit as one piece of cloth.</summary>
    public void Join(Action add)
    {
        var first = corners.Count;
        add();
        hips = first..corners.Count;
    }

    /// <summary>Adds a shape that one bone carries.</summary>
    /// <param name="shape">Stands on the start of the bone.</param>
    public void Carry(string bone, Shape shape)
    {
        var weight = Only(bone);
        Carry(bone, shape, _ => weight);
    }

    /// <summary>Adds a shape that two bones carry; the second one carries what lies in front of its start.</summary>
    public void Carry(string bone, string next, Shape shape)
    {
        var edge = skeleton.PlaceOf(next).Z;
        Carry(bone, shape, place => Mixed(next, bone, (place.Z - edge) / (2 * Bend) + 0.5f));
    }

    public Mesh ToMesh(string name)
    {
        var known = new Dictionary<(Corner, BoneWeight), int>();
        var indices = new int[corners.Count];
        var rounded = Normals.Smooth(corners, Roundness).ToArray();
        RoundHips(rounded.AsSpan(hips));
        for (var i = 0; i < indices.Length; i++)
        {
            if (!known.TryGetValue((rounded[i], weights[i]), out indices[i]))
                known.Add((rounded[i], weights[i]), indices[i] = known.Count);
        }
        var mesh = new Mesh
        {
            Name = name,
            Vertices = [.. known.Keys.Select(key => key.Item1.Position * skeleton.Scale)],
            Normals = [.. known.Keys.Select(key => key.Item1.Normal)],
            Colours = [.. known.Keys.Select(key => key.Item1.Colour)],
            BoneWeights = [.. known.Keys.Select(key => key.Item2)],
            Indices = indices,
            BindPoses =
            [
                .. skeleton.Places.Select(place =>
                    Matrix4x4.CreateScale(1 / skeleton.Scale) * Matrix4x4.CreateTranslation(-place)
                ),
            ],
        };
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>Where the legs leave the trunk, the corners of both face away from the middle of the hips.</summary>
    static void RoundHips(Span<Corner> corners)
    {
        foreach (ref var corner in corners)
        {
            var outwards = (corner.Position with { Y = 0 } * new Vector3(1, 0, 2)).Normalised();
            var share = Math.Clamp((corner.Position.Y - 0.78f) / 0.1f, 0, 1);
            corner = corner with { Normal = Blend.Linear(corner.Normal, outwards, share).Normalised() };
        }
    }

    void Add(
        BodyPart part,
        Colour colour,
        Slice[] slices,
        Func<Slice, Vector3, BoneWeight> weigh,
        (Colour Below, float From)? open = null
    )
    {
        pieces.Add(corners.Count);
        var zone = ZoneOf(part.Bones[0]);
        var sides = Fine ? 2 * part.Sides : part.Sides;
        Joint[]? last = null;
        var wasOpen = false;
        foreach (var slice in Refine(slices))
        {
            var isOpen = slice.Height > open?.From;
            var ring = Ring(part, slice, sides, weigh);
            if (last == null)
                Face(zone, colour, [.. ring.Reverse()]);
            for (var i = 0; last != null && i < ring.Length; i++)
            {
                var next = (i + 1) % ring.Length;
                if (next > 0 || !isOpen)
                    Face(zone, colour, last[i], last[next], ring[next], ring[i]);
                else if (wasOpen)
                    Face(zone, open!.Value.Below, last[i], last[next], ring[next], ring[i]);
                else
                    Neckline(zone, colour, open!.Value.Below, last[i], last[next], ring[next], ring[i]);
            }
            (last, wasOpen) = (ring, isOpen);
        }
        Face(zone, colour, last!);
    }

    /// <summary>A side that shows what lies below it through a V-shaped opening.</summary>
    void Neckline(Zone zone, Colour colour, Colour below, Joint a, Joint b, Joint c, Joint d)
    {
        var tip = a with { Place = (a.Place + b.Place) / 2 };
        Face(zone, colour, a, tip, d);
        Face(zone, below, tip, c, d);
        Face(zone, colour, tip, b, c);
    }

    /// <summary>Adds outlines between the planned ones.</summary>
    IEnumerable<Slice> Refine(Slice[] slices)
    {
        for (var i = 0; i + 1 < slices.Length; i++)
        {
            yield return slices[i];
            if (Fine)
                yield return Slice.Between(
                    slices[Math.Max(0, i - 1)],
                    slices[i],
                    slices[i + 1],
                    slices[Math.Min(i + 2, slices.Length - 1)],
                    0.5f
                );
        }
        yield return slices[^1];
    }

    Joint[] Ring(BodyPart part, Slice slice, int sides, Func<Slice, Vector3, BoneWeight> weigh)
    {
        var onwards = part.Hangs ? -0.02f : 0.02f;
        var along = (PointOn(part, slice.Height + onwards) - PointOn(part, slice.Height - onwards)).Normalised();
        var side = Vector3.Cross(along, Vector3.UnitZ).Normalised();
        var front = Vector3.Cross(side, along);
        var middle = PointOn(part, slice.Height) + front * slice.Forward;
        var girth = part == Trunk ? Girth : LimbGirth;
        var ring = new Joint[sides];
        for (var i = 0; i < ring.Length; i++)
        {
            // The ends of something that doesn't go all round lie within the body.
            var isHidden = slice.Arc < 180 && (i == sides / 2 || i == sides / 2 - 1);
            var (sine, cosine) = MathF.SinCos(AngleOf(i));
            var outwards = side * Drawn(sine) * slice.Width + front * Drawn(cosine) * slice.Depth;
            var place = middle + outwards * ((isHidden ? 0.7f : 1) * girth);
            ring[i] = new Joint(place, weigh(slice, place));
        }
        return ring;

        float AngleOf(int i)
        {
            if (slice.Arc >= 180)
                return (i + 0.5f) * MathF.Tau / sides;
            var half = sides / 2 - 1;
            var side = i < sides / 2 ? i + 0.5f : i + 0.5f - sides;
            return float.DegreesToRadians(slice.Arc) * Math.Clamp(side / (half - 0.5f), -1, 1);
        }

        float Drawn(float value) => MathF.CopySign(MathF.Pow(MathF.Abs(value), 1 - slice.Square), value);
    }

    void Carry(string bone, Shape shape, Func<Vector3, BoneWeight> weigh)
    {
        pieces.Add(corners.Count);
        var place = Matrix4x4.CreateTranslation(skeleton.PlaceOf(bone));
        shape.CopyTo(corners, place);
        while (weights.Count < corners.Count)
            weights.Add(weigh(corners[weights.Count].Position));
        while (tags.Count < corners.Count / 3)
            tags.Add((int)ZoneOf(bone));
    }

    Zone ZoneOf(string bone)
    {
        var zone =
            bone.StartsWith("Head") ? Zone.Head
            : Skeleton.IsOfLeg(bone) ? Zone.Leg
            : bone.StartsWith("R_") || bone.StartsWith("L_") ? Zone.Arm
            : Zone.Body;
        return zone | Marks;
    }

    /// <param name="joints">Clockwise as seen.</param>
    void Face(Zone zone, Colour colour, params ReadOnlySpan<Joint> joints)
    {
        for (var i = 2; i < joints.Length; i++)
        {
            foreach (var joint in (ReadOnlySpan<Joint>)[joints[0], joints[i - 1], joints[i]])
            {
                corners.Add(new Corner(joint.Place, default, colour));
                weights.Add(joint.Weight);
            }
            tags.Add((int)zone);
        }
    }
}
