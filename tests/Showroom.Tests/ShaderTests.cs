/*
 * Prepares materials to make their shaders compile, and reads the outcome from the error log. An
 * engine with a window and a graphics device is enough, without any scene.
 */
using Vaskel.Tests;

namespace Vaskel.Showroom.Tests;

public class ShaderTests
{
    [Fact]
    public void Every_shader_compiles_whatever_is_switched_on()
    {
        using var engine = new Engine();
        engine.Add(new GraphicsDevice(engine.Add(new Window("Shaders"))));
        using var errors = new HeardLog(LogKind.Error);
        string[][] switched =
        [
            [],
            ["SHADOWS_ON", "SOFT_SHADOWS_ON"],
            ["SHADOWS_ON", "FAR_ON", "DOF_ON"],
            ["SPOT_ON", "HEAT_ON"],
            ["VERTEX_COLOUR_ON", "OUTLINE_ON", "BLOOD_ON", "CUTSCENE_ON", "SHADOWS_ON"],
        ];
        // With no shaders, the loops would try nothing and the test would pass.
        Assert.NotEmpty(Shader.Names);
        foreach (var name in Shader.Names)
        {
            foreach (var keywords in switched)
                Graphics.Prepare(new Material(Shader.Find(name)) { Keywords = keywords });
        }
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData("// A slip.\nfloat wet = ;", "Careless.glsl(2)")]
    [InlineData("#pragma lit\n#pragma include Ulvar/Figure.inc\n#pragma pass\n\nfloat wet = ;", "Careless.glsl(5)")]
    [InlineData("#pragma include Ulvar/Figure.inc", "Ulvar/Figure.inc(37)")] // it needs light
    public void A_shader_that_does_not_compile_is_named_with_file_and_line(string text, string place)
    {
        using var engine = new Engine();
        engine.Add(new GraphicsDevice(engine.Add(new Window("Shaders"))));
        using var errors = new HeardLog(LogKind.Error);

        Graphics.Prepare(new Material(new Shader("Careless", text)));

        Assert.Contains(place, Assert.Single(errors));
    }
}
