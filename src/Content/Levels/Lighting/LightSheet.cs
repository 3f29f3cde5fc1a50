namespace Vaskel.Content;

/// <summary>Where on one light map each flat side of each thing lies, and where in the world each texel is.</summary>
sealed class LightSheet
{
    /// <summary>A texel's number on the map, and what is there in the world.</summary>
    /// <param name="Kind">From 0 to 8; all nine surround any texel.</param>
    public readonly record struct Spot(int Texel, Vector3 Place, Vector3 Normal, Vector3 Colour, int Kind);

    readonly List<(MeshRenderer Renderer, UnfoldedMesh Mesh, int X, int Y)> things = [];

    public LightSheet(IEnumerable<MeshRenderer> still, float texel, int width)
    {
        Width = width;
        var renderers = still.ToArray();
        var known = renderers.Select(renderer => renderer.Mesh!).Distinct().ToDictionary(mesh => mesh, Unfold);
        var unfolded = Array.ConvertAll(renderers, renderer => known[renderer.Mesh!]);
        (var places, Height) = Shelves.Fill(width, Array.ConvertAll(unfolded, mesh => (mesh.Width, mesh.Height)));
        for (var i = 0; i < renderers.Length; i++)
            things.Add((renderers[i], unfolded[i], places[i].X, places[i].Y));

        UnfoldedMesh Unfold(Mesh mesh) => new(mesh, texel);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The numbers of the sky and of nothing, after those of all texels.</summary>
    public int Sky => Width * Height;

    public int Nothing => Sky + 1;

    public int TexelAt(Vector2 place) => (int)place.Y * Width + (int)place.X;

    public IEnumerable<Spot> Spots =>
        from entry in Sides
        let toWorld = entry.Renderer.Transform.LocalToWorld
        let normal = Vector3.TransformNormal(entry.Side.Normal, toWorld).Normalised()
        from y in Enumerable.Range(0, entry.Side.Height)
        from x in Enumerable.Range(0, entry.Side.Width)
        select new Spot(
            entry.First + y * Width + x,
            Vector3.Transform(entry.Side.PlaceOf(x, y), toWorld),
            normal,
            entry.Side.Colour,
            y % 3 * 3 + x % 3
        );

    /// <summary>With the number of the first texel of each.</summary>
    IEnumerable<(MeshRenderer Renderer, FlatSide Side, int First)> Sides =>
        from thing in things
        from entry in thing.Mesh.Sides
        select (thing.Renderer, entry.Side, (thing.Y + entry.Place.Y) * Width + thing.X + entry.Place.X);

    /// <summary>Gives each texel the mean of itself and those around it on the same side.</summary>
    public Vector3[] Smooth(Vector3[] light)
    {
        var smooth = new Vector3[light.Length];
        foreach (var (_, side, first) in Sides)
        {
            for (var i = 0; i < side.Width * side.Height; i++)
            {
                var sum = Vector3.Zero;
                for (var near = 0; near < 9; near++)
                {
                    var x = Math.Clamp(i % side.Width + near % 3 - 1, 0, side.Width - 1);
                    var y = Math.Clamp(i / side.Width + near / 3 - 1, 0, side.Height - 1);
                    sum += light[first + y * Width + x];
                }
                smooth[first + i / side.Width * Width + i % side.Width] = sum / 9;
            }
        }
        return smooth;
    }

    /// <summary>All triangles, for light to fall on.</summary>
    public IEnumerable<LitSpace.Facet> Facets
    {
        get
        {
            foreach (var (renderer, unfolded, x, y) in things)
            {
                var (mesh, toWorld) = (unfolded.Mesh, renderer.Transform.LocalToWorld);
                var places = Array.ConvertAll(mesh.Vertices, vertex => Vector3.Transform(vertex, toWorld));
                var onMap = Array.ConvertAll(
                    mesh.SecondTextureCoordinates,
                    point => new Vector2(x, y) + point * new Vector2(unfolded.Width, unfolded.Height)
                );
                foreach (var corners in mesh.Indices.Chunk(3))
                {
                    var (a, b, c) = (corners[0], corners[1], corners[2]);
                    yield return new(
                        places[a],
                        places[b] - places[a],
                        places[c] - places[a],
                        (onMap[a], onMap[b], onMap[c])
                    );
                }
            }
        }
    }

    /// <summary>Gives all things the meshes that know their places on the map.</summary>
    /// <returns>The part of the map that each has.</returns>
    public List<LightMapIndexer.LightMapRendererData> Apply()
    {
        var size = new Vector2(Width, Height);
        foreach (var (renderer, unfolded, _, _) in things)
        {
            var holder = renderer.Get<MeshHolder>()!;
            if (renderer.Get<MeshCollider>() is { } collider && collider.Mesh == holder.Mesh)
                collider.Mesh = unfolded.Mesh;
            holder.Mesh = unfolded.Mesh;
        }
        return things.ConvertAll(thing => new LightMapIndexer.LightMapRendererData
        {
            r = thing.Renderer,
            tilingOffset = new Vector4(
                new Vector2(thing.Mesh.Width, thing.Mesh.Height) / size,
                thing.X / size.X,
                thing.Y / size.Y
            ),
        });
    }
}
