/// <summary>Hides details when its object appears too small for them to matter.</summary>
public sealed class DisableObjectScaled : ScriptComponent
{
    public float minimumscale;
    public SceneObject?[] uicontrols = [];

    protected override void OnEnabled()
    {
        foreach (var control in uicontrols)
        {
            if (control.Alive())
                control.Active = Transform.WorldScale.X > minimumscale;
        }
    }
}
