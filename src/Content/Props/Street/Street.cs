/*
 * Builds what lines a road: lamps, power lines, fences, walls and washing. Most methods take
 * places on the ground and join each to the one before or after it, so the order of the places is
 * the course of the line. PowerLine sets a pole at each place and strings wires through Wire,
 * which lifts them to the same PoleHeight that PowerPole is built to.
 */
namespace Vaskel.Content;

/// <summary>What stands along roads and between gardens.</summary>
public static class Street
{
    /// <summary>
    /// The shade and the lump below it hang at the forward end of the arm, so they must move with
    /// it.
    /// </summary>
    public static SceneObject Lamp() =>
        Build.SmallObject(
            "Lamp",
            Build.Lathe(Steel.Gun, 5, new(0.16f, -0.3f), new(0.07f, 0.6f), new(0.05f, 3.6f)),
            Build.Beam(new(0, 3.6f, 0), new(0, 3.8f, 0.7f), 0.07f, Steel.Gun),
            Build.Cone(0.3f, 0.25f, Steel.Gun, 6).At(0, 3.55f, 0.75f),
            Build.Lump(0.12f, Plaster.Cream, 0).At(0, 3.38f, 0.75f)
        );

    /// <summary>A pole that carries three wires across its forward side.</summary>
    public static SceneObject PowerPole() =>
        Build.Object(
            "Power pole",
            Build.Lathe(Wood.Grey, 4, new(0.17f, -1), new(0.11f, PoleHeight + 0.4f)),
            Build.Detail(
                Build.Box(2.2f, 0.14f, 0.14f, Wood.Grey.Lit(0.8f)).At(y: PoleHeight - 0.1f),
                Build.Beam(new(-0.7f, PoleHeight, 0), new(0, PoleHeight - 0.8f, 0), 0.06f, Steel.Gun),
                Build.Beam(new(0.7f, PoleHeight, 0), new(0, PoleHeight - 0.8f, 0), 0.06f, Steel.Gun)
            ),
            Build.Solid()
        );

    /// <summary>Poles at the given places with wires that hang between them.</summary>
    public static SceneObject PowerLine(params IReadOnlyList<Vector3> places)
    {
        var pole = PowerPole();
        var parts = new List<Part> { Build.Shadowless() }; // the poles cast their own
        var arms = new Vector3[places.Count];
        for (var i = 0; i < places.Count; i++)
        {
            // An end pole faces along its only span, a middle one from its previous to its next
            // neighbour. For (0, 0, 0), (0, 0, 40), (40, 0, 40) the middle yaw is 45 degrees. A
            // single place gives a zero vector, yaw 0 and no wires.
            var along = places[Math.Min(i + 1, places.Count - 1)] - places[Math.Max(i - 1, 0)];
            var yaw = float.RadiansToDegrees(MathF.Atan2(along.X, along.Z));
            parts.Add(pole.At(places[i]).Turned(yaw));
            // The direction of the crossbar after the turn, kept for the wires. At one metre to
            // either side they meet the bar, which reaches 1.1.
            arms[i] = Vector3.Transform(Vector3.UnitX, Rotation.FromEulerAngles(0, yaw, 0));
        }
        for (var i = 0; i + 1 < places.Count; i++)
        {
            foreach (var side in (ReadOnlySpan<float>)[-1, 0, 1])
                parts.Add(Wire(places[i] + arms[i] * side, places[i + 1] + arms[i + 1] * side));
        }
        return Build.Object("Power line", [.. parts]);
    }

    /// <summary>Posts and two rails, from place to place.</summary>
    public static Part Fence(Colour wood, params IReadOnlyList<Vector3> places)
    {
        var parts = new List<Part>();
        for (var i = 0; i < places.Count; i++)
        {
            // The post is sunk by 0.4, which leaves 1.1 of its 1.5 above the ground.
            parts.Add(Build.Box(0.12f, 1.5f, 0.12f, wood.Lit(0.85f)).At(places[i] - new Vector3(0, 0.4f, 0)));
            // Rails run back to the previous place, which the first post doesn't have.
            if (i == 0)
                continue;
            foreach (var height in (ReadOnlySpan<float>)[0.45f, 0.9f])
            {
                var up = new Vector3(0, height, 0);
                parts.Add(Build.Beam(places[i - 1] + up, places[i] + up, 0.06f, wood, width: 0.12f));
            }
        }
        return Build.Group([.. parts]);
    }

    /// <summary>A dry wall of field stones, from place to place.</summary>
    public static Part StoneWall(float height, params IReadOnlyList<Vector3> places)
    {
        var parts = new List<Shape>();
        // Starts at the second place, as each stretch needs two ends; fewer places add no sides.
        for (var i = 1; i < places.Count; i++)
        {
            var (from, to) = (places[i - 1], places[i]);
            // Half the wall's thickness, level even where the ground slopes. Consecutive places
            // must lie apart on the plan, or the cross product has no direction.
            var across = Vector3.Cross(Vector3.UnitY, to - from).Normalised() * 0.25f;
            // The sides go one metre below the places, so that dips in the ground between them
            // don't open a gap.
            var (up, down) = (new Vector3(0, height, 0), new Vector3(0, -1, 0));
            var stone = i % 2 == 0 ? Stone.Plain : Stone.Plain.Lit(1.07f);
            parts.Add(
                Build.Side(stone, from + across + down, to + across + down, to + across + up, from + across + up)
            );
            // Runs from the far end back to the near one, so that its corners turn the other way
            // and it faces away from the first side.
            parts.Add(
                Build.Side(stone, to - across + down, from - across + down, from - across + up, to - across + up)
            );
            parts.Add(
                Build.Side(Stone.Light, from + across + up, to + across + up, to - across + up, from - across + up)
            );
        }
        return Build.Merge(parts).Of(Surfaces.Masonry);
    }

    /// <summary>Washing on a line between two places.</summary>
    public static Part Laundry(Vector3 from, Vector3 to, int seed = 1)
    {
        var random = new Random(seed);
        Colour[] colours = [Cloth.White, Cloth.Red, Cloth.Blue, Cloth.White, Plaster.Ochre];
        var parts = new List<Part> { Build.Wire(0.02f, Steel.Gun, from, to) };
        var along = (to - from).Normalised();
        // Stops a metre before the end, since a cloth is less than a metre wide and so can't pass
        // it. A line of 1.5 or shorter stays empty. The step here is only the gap; the body adds
        // the width.
        for (var at = 0.5f; at < Vector3.Distance(from, to) - 1; at += 0.4f + random.NextSingle() * 0.5f)
        {
            var width = 0.5f + random.NextSingle() * 0.5f;
            var (left, right) = (from + along * at, from + along * (at + width));
            var down = new Vector3(0, -0.7f - random.NextSingle() * 0.5f, 0);
            // White stands twice among the five colours and so comes up twice as often.
            var cloth = Build.Side(colours[random.Next(colours.Length)], left, right, right + down, left + down);
            parts.Add(
                cloth
                    .Painted(corner => corner.Colour with { A = corner.Position.Y < left.Y - 0.2f ? 0.7f : 1 })
                    .Of(Surfaces.Leaves)
            );
            at += width;
        }
        return Build.Group([.. parts]);
    }

    const float PoleHeight = 8;

    static Shape Wire(Vector3 from, Vector3 to)
    {
        const int parts = 6;
        var path = new Vector3[parts + 1];
        for (var i = 0; i <= parts; i++)
        {
            var share = i / (float)parts;
            // A parabola that is zero at both ends and deepest in the middle, at 3% of the span:
            // 40 metres sag by 1.2.
            var sag = Vector3.Distance(from, to) * 0.12f * share * (1 - share);
            // Callers pass points at ground level; the height of the pole is added only here.
            path[i] = Blend.Linear(from, to, share) + new Vector3(0, PoleHeight - sag, 0);
        }
        return Build.Wire(0.025f, Steel.Gun, path);
    }
}
