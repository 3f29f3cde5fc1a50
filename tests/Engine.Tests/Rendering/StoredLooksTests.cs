/*
 * Saves an object or a mesh into a bundle, loads it back and compares the two. A test writes to
 * one temporary file through BundleWriter and reads it with Bundle.Open, so a failure may lie on
 * either side. Dispose ends the engine first and deletes the file after it.
 */
namespace Vaskel.Tests;

public sealed class StoredLooksTests : IDisposable
{
    readonly Engine engine = new();
    readonly string file = Path.GetTempFileName();

    public void Dispose()
    {
        engine.Dispose();
        File.Delete(file);
    }

    [Fact]
    public void A_stored_object_looks_as_it_did()
    {
        var texture = new Texture2D(2, 1) { Name = "Planks", Wrap = TextureWrap.Clamp };
        // The bytes are red, green, blue and alpha, so 51 must come back as 51 / 255 = 0.2 in the
        // last assertion.
        texture.SetPixels(1, 0, 1, 1, [255, 0, 51, 255]);
        var material = new Material(Shader.Find("Ulvar/Scenery"))
        {
            Name = "Wood (old)",
            MainTexture = texture,
            Colour = new Colour(1, 0.5f, 0),
            Keywords = ["WET_ON"],
            RenderQueue = 2100,
        };
        var crate = new SceneObject("Crate");
        // The empty slot has to survive, because materials are matched to the mesh by position;
        // hence the expected length of 2.
        crate.Add<MeshRenderer>().SharedMaterials = [material, null];
        crate.Add<Camera>().Target = new RenderTexture(4, 4);
        var writer = new BundleWriter();
        writer.Add("crate", crate);
        writer.Save(file);

        var stored = Bundle.Open(file)!.Load<MeshRenderer>("crate")!.SharedMaterials;

        Assert.Equal(2, stored.Length);
        Assert.Equal(
            ("Wood (old)", material.Shader, 2100),
            (stored[0]!.Name, stored[0]!.Shader, stored[0]!.RenderQueue)
        );
        Assert.Equal((material.Colour, "WET_ON"), (stored[0]!.Colour, stored[0]!.Keywords[0]));
        var picture = Assert.IsType<Texture2D>(stored[0]!.MainTexture);
        Assert.Equal(("Planks", TextureWrap.Clamp), (picture.Name, picture.Wrap));
        Assert.Equal(new Colour(1, 0, 0.2f), picture.GetPixel(1, 0));
    }

    [Theory]
    [InlineData(3, 3, float.NaN, "a vertex lies nowhere")]
    [InlineData(5_000_000, 3, 0, "too many")]
    [InlineData(4, 4, 0, "no whole triangles")]
    public void A_mesh_that_no_device_could_draw_is_refused_and_a_block_stands_in(
        int vertices,
        int indices,
        float x,
        string reason
    )
    {
        var mesh = new Mesh { Vertices = new Vector3[vertices], Indices = new int[indices] };
        // Index 2 must exist, so a case needs three vertices or more. Only NaN spoils the mesh
        // here; 0 leaves the vertex as it was.
        mesh.Vertices[2].X = x;
        var writer = new BundleWriter();
        writer.Add("crate", mesh);
        writer.Save(file);
        using var log = new HeardLog();

        var standIn = Bundle.Open(file)!.Load<Mesh>("crate")!;

        // No case stores eight vertices, so this number can only come from the block.
        Assert.Equal(8, standIn.Vertices.Length);
        var line = Assert.Single(log);
        Assert.Contains("crate.mesh", line);
        Assert.Contains(reason, line);
    }
}
