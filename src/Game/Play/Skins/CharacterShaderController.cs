/// <summary>Sets the direction of the light on all characters' edges, and that of their gloss.</summary>
public sealed class CharacterShaderController : ScriptComponent
{
    static readonly int playerRimDirID = Shader.PropertyId("_RimDir");
    static readonly int playerSpecDirID = Shader.PropertyId("_SpecDir");

    public Vector3 playerRimDir = new(0.2f, 0, 0.4f);
    public Vector3 playerSpecDir = new(-0.6f, 0, -0.2f);

    protected override void OnFrame()
    {
        ShaderGlobals.SetVector(playerRimDirID, new Vector4(playerRimDir.Normalised(), 0));
        ShaderGlobals.SetVector(playerSpecDirID, new Vector4(playerSpecDir.Normalised(), 0));
    }
}
