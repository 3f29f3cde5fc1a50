/*
 * Checks how materials and measured light are assigned to a scene on a bare engine, without a
 * mission. The first test activates a torch-lit scene and compares shared materials, the second
 * copies shader properties by index, and the third reads the global Surroundings.Probes that a
 * LightProbeHelper sets.
 */
namespace Vaskel.Tests;

public sealed class MaterialsForALevelTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void In_a_torch_level_things_that_share_a_material_share_its_variant_and_others_stay_as_they_are()
    {
        var (stone, skin) = (Of("Ulvar/Scenery", "Stone"), Of("Ulvar/Player", "Skin"));
        // The cellar stays inactive until its things and the torch setting are in place, so that
        // the controller finds them all when it starts.
        var cellar = new SceneObject("Cellar") { Active = false };
        MeshRenderer[] things = [.. new[] { stone, stone, skin }.Select(Thing)];
        cellar.Add<ShadowController>().torchLevel = true;

        cellar.Active = true;
        engine.Step();

        var torchlit = things[0].SharedMaterial!;
        Assert.Equal("Ulvar/ScenerySpot", torchlit.Shader!.Name);
        Assert.Equal(stone.Colour, torchlit.Colour);
        // Two things with one material must get one and the same variant, not two equal copies;
        // the skin keeps its own material.
        Assert.Equal([torchlit, torchlit, skin], things.Select(thing => thing.SharedMaterial));
        // The variant is separate: the stone material itself must still have its old shader, or
        // its users elsewhere would change too.
        Assert.Equal("Ulvar/Scenery", stone.Shader!.Name);

        MeshRenderer Thing(Material material)
        {
            var thing = new SceneObject("Thing");
            thing.Transform.Parent = cellar.Transform;
            var renderer = thing.Add<MeshRenderer>();
            renderer.SharedMaterial = material;
            return renderer;
        }

        static Material Of(string shader, string name) =>
            new(Shader.Find(shader)) { Name = name, Colour = new Colour(0.6f, 0.5f, 0.4f) };
    }

    [Fact]
    public void A_materials_values_can_be_copied_one_by_one_without_knowing_its_shader()
    {
        var shader = Shader.Find("Ulvar/Player");
        var (worn, plain) = (new Material(shader), new Material(shader));
        worn.MainTexture = new Texture2D(2, 2);
        worn.SetColour("_TintColor1", new Colour(1, 0, 0));
        worn.SetVector("_BloodCenter", new Vector4(1, 2, 3, 4));

        // The index means the same property in both materials only because they share one shader.
        for (var i = 0; i < ShaderUtilInterface.GetPropertyCount(worn); i++)
            ShaderUtilInterface.SetProperty(plain, i, ShaderUtilInterface.GetProperty(worn, i));

        Assert.Equal(worn.GetColour("_TintColor1"), plain.GetColour("_TintColor1"));
        Assert.Equal(worn.GetVector("_BloodCenter"), plain.GetVector("_BloodCenter"));
        Assert.Contains(worn.MainTexture, ShaderUtilInterface.GetTextures(plain));
    }

    [Fact]
    public void Measured_light_goes_with_its_scene_and_follows_the_nearest_probe()
    {
        var (yard, cellar) = (new Colour(0.5f, 0.5f, 0.5f), new Colour(0.1f, 0.1f, 0.1f));
        var helper = new SceneObject("Light").Add<LightProbeHelper>();
        helper.probeAsset = new LightProbes
        {
            probes = [new() { light = yard }, new() { place = new(0, -4, 0), light = cellar }],
        };

        helper.Assign();

        Assert.Equal(cellar.R, Surroundings.Probes!.At(new(0, -4, 0)).R, 0.001f);
        // The first probe sits at the origin by default, so this point is midway between the two,
        // and (0.5 + 0.1) / 2 = 0.3.
        Assert.Equal(0.3f, Surroundings.Probes.At(new(0, -2, 0)).R, 0.001f);
        helper.SceneObject.DestroyNow();
        // The probes are global, so they must go with the helper or the next scene would be lit by
        // them.
        Assert.Null(Surroundings.Probes);
    }
}
