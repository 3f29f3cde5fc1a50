namespace Vaskel.Content;

/// <summary>Railings, stairs and ladders of works and ships. Their thin parts are wires, which bullets pass.</summary>
public static class Steelwork
{
    public const float RailHeight = 1.05f;

    const float Tube = 0.05f;

    /// <summary>Posts and two rails, from place to place on the floor.</summary>
    public static Shape Railing(Colour paint, params Vector3[] places)
    {
        var up = Vector3.UnitY * RailHeight;
        List<Shape> tubes =
        [
            Build.Wire(Tube, paint, [.. places.Select(place => place + up)]),
            Build.Wire(Tube * 0.7f, paint, [.. places.Select(place => place + up / 2)]),
            Build.Wire(Tube, paint, places[^1], places[^1] + up),
        ];
        foreach (var (from, to) in places.Zip(places[1..]))
            tubes.AddRange(Spaced(from, to, 2).Select(foot => Build.Wire(Tube, paint, foot, foot + up)));
        return Build.Merge(tubes);
    }

    /// <summary>A railing round a rectangle.</summary>
    public static Shape RailingRound(float width, float depth, Colour paint)
    {
        var (x, z) = (width / 2, depth / 2);
        return Railing(paint, new(-x, 0, -z), new(-x, 0, z), new(x, 0, z), new(x, 0, -z), new(-x, 0, -z));
    }

    /// <summary>A walkway along z with a railing on both sides. Its floor is at its origin.</summary>
    public static Group Catwalk(float length, float width, Colour paint) =>
        Build.Group(
            Build.Box(width, 0.15f, length, Steel.Plain).At(y: -0.15f),
            Railing(paint, new(-width / 2, 0, -length / 2), new(-width / 2, 0, length / 2)),
            Railing(paint, new(width / 2, 0, -length / 2), new(width / 2, 0, length / 2))
        );

    /// <summary>A flight of stairs that rises forward from its origin.</summary>
    public static Group Stairs(float rise, float run, float width, Colour paint)
    {
        var (top, side) = (new Vector3(0, rise, run), Vector3.UnitX * (width / 2));
        return Build.Group(
            Build.Beam(-side, top - side, 0.24f, paint, width: 0.06f),
            Build.Beam(side, top + side, 0.24f, paint, width: 0.06f),
            Build.Beam(new(0, -0.12f, 0), top with { Y = rise - 0.12f }, 0.03f, Steel.Gun, width),
            Build.Detail([
                .. Spaced(default, top, 0.4f).Select(step => Build.Patch(width, 0.28f, Steel.Bright).At(step)),
            ]),
            Railing(paint, -side, top - side),
            Railing(paint, side, top + side)
        );
    }

    /// <summary>Upright, and seen from the front.</summary>
    public static Shape Ladder(float height, Colour paint)
    {
        var (top, side) = (Vector3.UnitY * height, Vector3.UnitX * 0.25f);
        return Build.Merge([
            Build.Wire(Tube, paint, -side, top - side),
            Build.Wire(Tube, paint, side, top + side),
            .. Spaced(default, top, 0.45f).Select(rung => Build.Wire(0.03f, paint, rung - side, rung + side)),
        ]);
    }

    /// <summary>A square mast of four legs with braces between them.</summary>
    /// <param name="foot">Its width at the ground.</param>
    /// <param name="head">Its width at the top.</param>
    public static Group Lattice(float height, float foot, float head, Colour paint)
    {
        var storeys = Math.Max(2, (int)(height * 1.6f / (foot + head)));
        var face = Build.Group(
            Build.Beam(Leg(1, 0), Leg(1, storeys), 0.06f * foot + 0.06f, paint),
            Build.Wire(0.09f, paint, [.. Enumerable.Range(0, storeys + 1).Select(i => Leg(i % 2 * 2 - 1, i))]),
            Build.Wire(0.09f, paint, [.. Enumerable.Range(0, storeys + 1).Select(i => Leg(1 - i % 2 * 2, i))])
        );
        return Build.Several(4, i => face.Turned(i * 90));

        Vector3 Leg(float side, float storey)
        {
            var half = Blend.Linear(foot, head, storey / storeys) / 2;
            return new(side * half, height * storey / storeys, half);
        }
    }

    /// <summary>Yellow and black, upright and seen from the front.</summary>
    public static Group WarningStripes(float width, float height)
    {
        var count = Math.Max(3, (int)(width / 0.45f) | 1);
        return Build.Several(
            count,
            i =>
                Build
                    .Pane(width / count, height, i % 2 == 0 ? Enamel.Yellow : Steel.Black)
                    .At(((i + 0.5f) / count - 0.5f) * width)
        );
    }

    /// <summary>Places about this far apart, including the first but not the last.</summary>
    internal static IEnumerable<Vector3> Spaced(Vector3 from, Vector3 to, float metres)
    {
        var count = MathF.Max(1, MathF.Round(Vector3.Distance(from, to) / metres));
        return Enumerable.Range(0, (int)count).Select(i => Blend.Linear(from, to, i / count));
    }
}
