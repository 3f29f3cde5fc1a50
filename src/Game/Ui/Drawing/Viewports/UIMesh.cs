/// <summary>Holds models on a screen: scales them with the definition, and hides them with the element.</summary>
public sealed class UIMesh : UIDecorator
{
    public void UpdateVisibility()
    {
        foreach (var renderer in SceneObject.GetAllBelow<Renderer>())
            renderer.Enabled = Visibility == VisibilityType.Visible;
    }

    protected override void OnStart() => UpdateVisibility();

    protected override void RenderOverride()
    {
        base.RenderOverride();
        if (RenderDirty)
            Transform.LocalScale = new Vector3(Scale, 1) * UIManager.DefinitionScalar;
    }

    protected override void OnPropertyChanged(string name)
    {
        base.OnPropertyChanged(name);
        if (name == nameof(Visibility))
            UpdateVisibility();
    }
}
