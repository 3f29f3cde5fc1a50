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
        Assert.NotEmpty(Shader.Names);
        foreach (var name in Shader.Names)
        {
            foreach (var keywords in switched)
                Graphics.Prepare(new Material(Shader.Find(name)) { Keywords = keywords });
        }
        Assert.Empty(errors);
    }
}
