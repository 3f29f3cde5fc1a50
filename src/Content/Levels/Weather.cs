namespace Vaskel.Content;

/// <summary>
/// Rain or snow. It is one mesh that its shader keeps falling in front of the current camera, so it takes one draw and
/// none of the game's time. Roofs don't stop it.
/// </summary>
/// <param name="Count">Drops or flakes; each is one triangle.</param>
/// <param name="Falls">Metres a second, with the wind.</param>
/// <param name="Size">Metres across.</param>
public sealed record Weather(int Count, Vector3 Falls, float Size, Colour Colour)
{
    const float Reach = 2000; // they are stored all over the level, so that no camera leaves the mesh out

    public static readonly Weather Rain = new(1800, new(1.6f, -9, 0.4f), 0.012f, new(0.9f, 0.95f, 1, 0.5f))
    {
        Streaks = 0.06f,
    };

    public static readonly Weather Snow = new(2000, new(1.1f, -1.3f, 0.2f), 0.05f, new(1.15f, 1.15f, 1.15f, 0.9f))
    {
        Tumbles = 0.22f,
    };

    /// <summary>Seconds of movement over which each drop is stretched.</summary>
    public float Streaks { get; init; }

    /// <summary>Metres by which each swings from side to side.</summary>
    public float Tumbles { get; init; }

    public SceneObject Make()
    {
        var material = new Material(Shader.Find("Ulvar/Weather")) { Name = "Weather" };
        material.SetColour("_Color", Colour);
        material.SetVector("_Falls", new(Falls, 0));
        material.SetVector("_Shape", new(Size, Streaks, Tumbles, 0));
        return Build.Object(
            "Weather",
            Build.With<MeshHolder>(holder => holder.Mesh = Drops()),
            Build.With<MeshRenderer>(look =>
                (look.SharedMaterial, look.ShadowCasting, look.ReceiveShadows) = (material, ShadowCasting.Off, false)
            )
        );
    }

    Mesh Drops()
    {
        var random = new Random(1);
        Vector2[] corners = [new(-1.74f, -1), new(0, 2), new(1.74f, -1)]; // round a circle of radius 1
        var drops = Enumerable
            .Range(0, Count)
            .Select(_ => (Place: new Vector3(Anywhere(), Anywhere(), Anywhere()), Chance: random.NextSingle()))
            .SelectMany(drop => corners, (drop, corner) => (drop.Place, drop.Chance, Corner: corner))
            .ToList();
        return new Mesh
        {
            Name = "Weather",
            Vertices = [.. drops.Select(drop => drop.Place)],
            Colours = [.. drops.Select(drop => new Colour(drop.Chance, 0, 0))],
            TextureCoordinates = [.. drops.Select(drop => drop.Corner)],
            Indices = [.. Enumerable.Range(0, drops.Count)],
        };

        float Anywhere() => (random.NextSingle() * 2 - 1) * Reach;
    }
}
