/// <summary>Spreads blood over a character's skin from where its object is.</summary>
public sealed class BloodShaderController : ScriptComponent
{
    const string Blood = "BLOOD_ON";

    static readonly int centreID = Shader.PropertyId("_BloodCenter");

    public float startDecalSize = 0.5f; // metres
    public float maxDecalSize = 0.15f; // metres by which it grows, in as many seconds

    Material[] materials = [];
    float time;

    public void SetSkinMaterials(Material[]? materials)
    {
        (this.materials, time) = (materials ?? [], 0);
        foreach (var material in this.materials)
            material.EnableKeyword(Blood);
        Spread();
    }

    public void ClearSkinMaterials()
    {
        foreach (var material in materials)
            material.DisableKeyword(Blood);
        materials = [];
    }

    // The wound only reaches its final place once the animation and the ragdoll have moved it.
    protected override void OnLateFrame()
    {
        Spread();
        time += Time.Delta;
    }

    protected override void OnDestroyed() => ClearSkinMaterials();

    void Spread()
    {
        var wound = new Vector4(Transform.Position, startDecalSize + MathF.Min(time, maxDecalSize));
        foreach (var material in materials)
            material.SetVector(centreID, wound);
    }
}
