/// <summary>Tells the shader of its object how large a reference unit is. Events call it; it does nothing by itself.</summary>
public sealed class UISetMaterialUIScale : ScriptComponent
{
    Material? copyOfMaterial;

    /// <summary>On a copy of the border's override material.</summary>
    public void SetMaterialScale()
    {
        if (Get<UIBorder>() is not { AtlasOverrideMaterial: { } material } border)
            return;
        copyOfMaterial ??= new Material(material);
        copyOfMaterial.SetFloat(UIShaders.UIScale, UIManager.DefinitionScalar);
        border.AtlasOverrideMaterial = copyOfMaterial;
    }

    /// <summary>On the renderer's own material.</summary>
    public void SetMaterialAlternate() =>
        Get<Renderer>()?.Material?.SetFloat(UIShaders.UIScale, UIManager.DefinitionScalar);

    /// <summary>On whatever material the border has or will have.</summary>
    public void SetMaterialAlternateX() =>
        Get<UIBorder>()?.SetMaterialValue(UIShaders.UIScale, UIManager.DefinitionScalar);

    protected override void OnDestroyed() => copyOfMaterial?.Destroy();
}
