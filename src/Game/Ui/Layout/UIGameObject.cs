/// <summary>Holds scene objects that are measured in reference units, such as a model on a screen.</summary>
public sealed class UIGameObject : UIDecorator
{
    protected override void RenderOverride()
    {
        base.RenderOverride();
        if (RenderDirty)
            Transform.LocalScale = new Vector3(Scale, Scale.X) * UIManager.DefinitionScalar;
    }
}
