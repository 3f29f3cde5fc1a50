namespace Vaskel.Content;

/// <summary>
/// Removes places from a mesh one after the other, always the one whose loss moves the surface least. Places that stay
/// keep their position, colours and bones.
/// </summary>
sealed class Thinning
{
    readonly Mesh mesh;
    readonly int[] indices;
    readonly ILookup<int, int> cornersAt;
    readonly int[] placeOf; // for each corner, the first one at the same place
    readonly Dictionary<int, HashSet<int>> triangles = []; // the triangles that meet at a place, by their first index
    readonly Dictionary<int, Matrix4x4> planes = []; // a point's summed squared distance from all sides there
    readonly PriorityQueue<(int From, int To), float> steps = new();

    Thinning(Mesh mesh)
    {
        this.mesh = mesh;
        indices = [.. mesh.Indices];
        var first = new Dictionary<Vector3, int>();
        placeOf = new int[mesh.Vertices.Length];
        for (var i = 0; i < placeOf.Length; i++)
            placeOf[i] = first.TryAdd(mesh.Vertices[i], i) ? i : first[mesh.Vertices[i]];
        cornersAt = Enumerable.Range(0, placeOf.Length).ToLookup(corner => placeOf[corner]);
        foreach (var place in first.Values)
            (triangles[place], planes[place]) = ([], default);
        for (var i = 0; i < indices.Length; i++)
        {
            triangles[placeOf[indices[i]]].Add(i - i % 3);
            planes[placeOf[indices[i]]] += Squared(Side(i - i % 3, -1, -1));
        }
        foreach (var edge in Enumerable.Range(0, indices.Length).GroupBy(EdgeOf))
        {
            if (edge.DistinctBy(i => mesh.Colours[indices[i]]).Count() != 1 || edge.Count() != 2)
                KeepStraight(edge);
        }

        (int, int) EdgeOf(int i)
        {
            var (one, other) = (placeOf[indices[i]], placeOf[indices[Following(i)]]);
            return (Math.Min(one, other), Math.Max(one, other));
        }
    }

    /// <param name="distance">How many metres the surface may move.</param>
    public static Mesh Of(Mesh mesh, float distance)
    {
        var thinning = new Thinning(mesh);
        foreach (var place in thinning.triangles.Keys)
            thinning.Offer(place);
        thinning.Run(distance * distance);
        return thinning.Result();
    }

    /// <summary>The same for triangles that are about to become a mesh.</summary>
    public static IEnumerable<Corner> Of(IReadOnlyList<Corner> corners, float distance)
    {
        var mesh = Of(Meshes.Make("", corners), distance);
        return mesh.Indices.Select(i => new Corner(mesh.Vertices[i], mesh.Normals[i], mesh.Colours[i]));
    }

    void Run(float most)
    {
        while (steps.TryDequeue(out var step, out var cost) && cost <= most)
        {
            var (from, to) = step;
            if (!triangles.ContainsKey(from) || !triangles.ContainsKey(to) || !cost.Equals(Cost(from, to)))
                continue; // this entry is out of date
            if (!triangles[from].All(triangle => Meets(triangle, to) || CanMove(triangle, from, to)))
                continue;
            Move(from, to);
            Offer(to);
        }
    }

    /// <summary>Where a surface or a colour ends, movement along the surface shows too.</summary>
    void KeepStraight(IEnumerable<int> edge)
    {
        foreach (var i in edge)
        {
            var (from, to) = (placeOf[indices[i]], placeOf[indices[Following(i)]]);
            var across = Vector3.Cross(mesh.Vertices[to] - mesh.Vertices[from], Side(i - i % 3, -1, -1).Normal);
            var plane = Squared(Plane.Normalize(new Plane(across, -Vector3.Dot(across, mesh.Vertices[from]))));
            planes[from] += plane;
            planes[to] += plane;
        }
    }

    /// <summary>The next corner of the same triangle.</summary>
    static int Following(int i) => i % 3 == 2 ? i - 2 : i + 1;

    void Offer(int place)
    {
        foreach (var other in triangles[place].SelectMany(Places).Distinct().Where(other => other != place))
        {
            steps.Enqueue((place, other), Cost(place, other));
            steps.Enqueue((other, place), Cost(other, place));
        }
    }

    float Cost(int from, int to)
    {
        var point = new Vector4(mesh.Vertices[to], 1);
        return Vector4.Dot(Vector4.Transform(point, planes[from] + planes[to]), point);
    }

    /// <summary>Whether the triangle would keep its colour, and still face about the same way.</summary>
    bool CanMove(int triangle, int from, int to) =>
        CornerAt(to, CornerOf(triangle, from)) != null
        && Vector3.Dot(Side(triangle, -1, -1).Normal, Side(triangle, from, to).Normal) > 0.3f;

    void Move(int from, int to)
    {
        foreach (var triangle in triangles[from])
        {
            if (Meets(triangle, to))
            {
                foreach (var place in Places(triangle).Where(place => place != from))
                    triangles[place].Remove(triangle);
                continue;
            }
            var corner = CornerOf(triangle, from);
            indices[Array.IndexOf(indices, corner, triangle, 3)] = CornerAt(to, corner)!.Value;
            triangles[to].Add(triangle);
        }
        triangles.Remove(from);
        planes[to] += planes[from];
    }

    /// <summary>The corner at a place that looks most like another corner.</summary>
    int? CornerAt(int place, int like) =>
        cornersAt[place]
            .Where(corner => mesh.Colours[corner] == mesh.Colours[like])
            .Select(corner => (int?)corner)
            .MaxBy(corner => Vector3.Dot(mesh.Normals[corner!.Value], mesh.Normals[like]));

    bool Meets(int triangle, int place) => Places(triangle).Contains(place);

    int CornerOf(int triangle, int place) => indices.Skip(triangle).Take(3).First(corner => placeOf[corner] == place);

    IEnumerable<int> Places(int triangle) =>
        [placeOf[indices[triangle]], placeOf[indices[triangle + 1]], placeOf[indices[triangle + 2]]];

    /// <summary>The plane of a triangle, or the one that it would have if one of its places moved.</summary>
    Plane Side(int triangle, int from, int to)
    {
        return Plane.CreateFromVertices(At(0), At(1), At(2));

        Vector3 At(int i) => mesh.Vertices[placeOf[indices[triangle + i]] is var place && place == from ? to : place];
    }

    static Matrix4x4 Squared(Plane plane)
    {
        if (!float.IsFinite(plane.D))
            return default; // the triangle has no area
        var (normal, d) = (plane.Normal, plane.D);
        var row = new Vector4(normal, d);
        return new Matrix4x4
        {
            X = row * normal.X,
            Y = row * normal.Y,
            Z = row * normal.Z,
            W = row * d,
        };
    }

    Mesh Result()
    {
        var left = triangles.Values.SelectMany(meeting => meeting).Distinct().Order();
        int[] corners = [.. left.SelectMany(triangle => indices.AsSpan(triangle, 3).ToArray())];
        int[] used = [.. corners.Distinct()];
        var numbers = used.Index().ToDictionary(pair => pair.Item, pair => pair.Index);
        return new Mesh
        {
            Name = mesh.Name,
            Vertices = [.. used.Select(corner => mesh.Vertices[corner])],
            Normals = [.. used.Select(corner => mesh.Normals[corner])],
            Colours = [.. used.Select(corner => mesh.Colours[corner])],
            BoneWeights = mesh.BoneWeights.Length > 0 ? [.. used.Select(corner => mesh.BoneWeights[corner])] : [],
            BindPoses = mesh.BindPoses,
            Indices = [.. corners.Select(corner => numbers[corner])],
        };
    }
}
