/// <summary>Passes a number that an animation drives on to the material of another object.</summary>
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
