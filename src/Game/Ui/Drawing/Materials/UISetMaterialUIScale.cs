/// <summary>Tells its object's shader how large a reference unit is. Runs only when events call it.</summary>
public sealed class UISetMaterialUIScale : ScriptComponent
{
    Material? copyOfMaterial;

    /// <summary>Sets the scale on a copy of the border's override material.</summary>
    public void SetMaterialScale()
    {
        if (Get<UIBorder>() is not { AtlasOverrideMaterial: { } material } border)
            return;
        copyOfMaterial ??= new Material(material);
        copyOfMaterial.SetFloat(UIShaders.UIScale, UIManager.DefinitionScalar);
        border.AtlasOverrideMaterial = copyOfMaterial;
    }

    /// <summary>Sets the scale on the renderer's own material.</summary>
    public void SetMaterialAlternate() =>
        Get<Renderer>()?.Material?.SetFloat(UIShaders.UIScale, UIManager.DefinitionScalar);

    /// <summary>Sets the scale on whatever material the border has or will have.</summary>
    public void SetMaterialAlternateX() =>
        Get<UIBorder>()?.SetMaterialValue(UIShaders.UIScale, UIManager.DefinitionScalar);

    protected override void OnDestroyed() => copyOfMaterial?.Destroy();
}
