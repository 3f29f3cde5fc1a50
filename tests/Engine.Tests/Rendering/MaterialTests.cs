/*
 * Checks which values a material shows under different shaders, when a renderer gets a material of
 * its own, and what becomes of a shader whose text contradicts itself. The shader decides which
 * names can be set and read, while the material holds the values. An engine lives around each
 * test.
 */
namespace Vaskel.Tests;

public sealed class MaterialTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Only_values_that_the_shader_has_are_kept_and_they_outlast_a_change_of_shader()
    {
        var material = new Material(Shader.Find("Ulvar/Player"));

        material.SetColour("_TintColor1", new Colour(1, 0, 0));
        material.SetFloat("_Nonsense", 5);
        // This shader lacks the tint, which hides the value but doesn't delete it: it is back
        // under the next shader that has the name.
        material.Shader = Shader.Find("Ulvar/Unlit/VertexColourAlpha");
        Assert.False(material.Has("_TintColor1"));
        material.Shader = Shader.Find("Ulvar/PlayerOutline");

        Assert.Equal(new Colour(1, 0, 0), material.GetColour("_TintColor1"));
        Assert.False(material.Has("_Nonsense"));
        Assert.Equal(0, material.GetFloat("_Nonsense"));
        Assert.Null(Shader.Find("Ulvar/Nobody wrote this"));
    }

    [Fact]
    public void A_shared_material_changes_everywhere_and_an_own_one_only_on_its_renderer()
    {
        var shared = new Material(Shader.Find("Ulvar/Scenery")) { Name = "Brick" };
        var (wall, gate) = (MakeRenderer(shared), MakeRenderer(shared));

        // Reading Material, unlike SharedMaterial, makes a copy for this renderer at that moment
        // and puts it in place of the shared one. Later reads give the same copy.
        var own = wall.Material!;
        own.Colour = new Colour(0, 1, 0);

        Assert.NotSame(shared, own);
        Assert.Contains("Brick", own.Name);
        Assert.Same(own, wall.Material);
        Assert.Same(own, wall.SharedMaterial);
        Assert.Same(shared, gate.SharedMaterial);
        Assert.Equal(Colour.White, shared.Colour);

        // A copy of the object shares what its original owns, until it asks for its own.
        var copy = wall.SceneObject.Copy().Get<MeshRenderer>()!;
        Assert.Same(own, copy.SharedMaterial);
        Assert.NotSame(own, copy.Material);
        Assert.Equal(own.Colour, copy.Material!.Colour);
    }

    /// <summary>
    /// Lines are counted from 1, and of two declarations of one name the second is blamed. A
    /// missing include is named by its own file.
    /// </summary>
    [Theory]
    [InlineData("#pragma float _Wet 0\n#pragma colour _Wet 1 1 1 1", "Puddle.glsl(2)")]
    [InlineData("#pragma wet", "Puddle.glsl(1)")]
    [InlineData("\n#pragma pass blend=often\n\n", "Puddle.glsl(2)")]
    [InlineData("#pragma float _Wet very", "Puddle.glsl(1)")]
    [InlineData("#pragma include Rain.inc", "Rain.inc")]
    public void A_shader_that_contradicts_itself_is_named_and_materials_with_it_work(string text, string place)
    {
        using var log = new HeardLog();

        var material = new Material(new Shader("Puddle", text));

        material.SetFloat("_Wet", 1);
        // There must be just one message, even though the material is used after the failure.
        Assert.Contains(place, Assert.Single(log));
    }

    static MeshRenderer MakeRenderer(Material material)
    {
        var renderer = new SceneObject("Wall").Add<MeshRenderer>();
        renderer.SharedMaterials = [material];
        return renderer;
    }
}
