/// <summary>One opacity for everything on its object and below, for timelines to animate.</summary>
public sealed class UIOpacity : ScriptComponent
{
    readonly UIOpacities originals = new();

    /// <summary>A share of the opacity that each part had when this value last dropped below 1.</summary>
    public float Opacity
    {
        get;
        set
        {
            field = value;
            if (value >= 1)
            {
                originals.Restore();
                return;
            }
            if (originals.IsEmpty)
                originals.Record(
                    UIOpacities.WithModels(SceneObject.GetAllBelow<ScriptComponent>(includeInactive: true))
                );
            originals.Scale(value);
        }
    } = 1;
}
