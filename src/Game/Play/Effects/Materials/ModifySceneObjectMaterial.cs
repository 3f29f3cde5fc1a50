/// <summary>Passes an animated number to the material of another object.</summary>
public sealed class ModifySceneObjectMaterial : ScriptComponent
{
    public SceneObject? inGO;
    public string materialProperty = "";
    public float value_0;

    Material? thisRendererMaterial;

    protected override void OnFrame()
    {
        if (thisRendererMaterial == null && inGO.Alive())
            thisRendererMaterial = inGO.Get<Renderer>()?.Material;
        thisRendererMaterial?.SetFloat(materialProperty, value_0);
    }
}
