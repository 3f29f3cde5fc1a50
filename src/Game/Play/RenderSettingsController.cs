/// <summary>How a level is lit: its fog and its main light. Applied when it is switched on.</summary>
public sealed class RenderSettingsController : ScriptComponent
{
    public bool fog;
    public Colour fogColor = Colour.Black;
    public float fogStartDistance;
    public float fogEndDistance = 300;
    public Transform? lightTransform;
    public Quaternion lightRotation = Quaternion.Identity;
    public Colour lightColor;
    public Colour shClamp = new(0.2f, 0.2f, 0.2f); // the least light that anything gets
    public Colour shadowColor = new(0.5f, 0.5f, 0.5f);
    public float lightIntensity;

    protected override void OnEnabled() => RenderTargetManager.SetRenderSettingsForMission(this);
}
