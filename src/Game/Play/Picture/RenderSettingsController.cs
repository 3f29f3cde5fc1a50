/// <summary>A level's fog and main light, and how single missions differ. Applied when enabled.</summary>
public sealed class RenderSettingsController : ScriptComponent
{
    /// <summary>The weather for one stage of one mission.</summary>
    public sealed class EnvironmentSettings
    {
        public string missionHash = "";
        public string stageHash = "";
        public bool fog;
        public Colour fogColor = Colour.Black;
        public float fogStartDistance;
        public float fogEndDistance;
        public Quaternion lightRotation = Quaternion.Identity;
        public Colour lightColor;
        public float lightIntensity;
        public float cameraFarClip; // 0 keeps the level's
    }

    public bool fog;
    public Colour fogColor = Colour.Black;
    public float fogStartDistance;
    public float fogEndDistance = 300;
    public Transform? lightTransform;
    public Quaternion lightRotation = Quaternion.Identity;
    public Colour lightColor;
    public Colour shClamp = new(0.2f, 0.2f, 0.2f); // the least light that anything receives
    public Colour shadowColor = new(0.5f, 0.5f, 0.5f);
    public Colour skyColor = Surroundings.UsualSky; // the sky overhead
    public Colour ambientColor = Surroundings.UsualAmbient;
    public float lightIntensity;
    public float cameraFarClip = 1500; // metres; 0 keeps the camera's
    public CubeTexture? environmentCubemap;
    public CubeTexture? weaponCubemap;
    public List<EnvironmentSettings> stages = [];

    /// <summary>The weather for missions that have none of their own.</summary>
    internal EnvironmentSettings Usual =>
        new()
        {
            fog = fog,
            fogColor = fogColor,
            fogStartDistance = fogStartDistance,
            fogEndDistance = fogEndDistance,
            lightRotation = lightRotation,
            lightColor = lightColor,
            lightIntensity = lightIntensity,
            cameraFarClip = cameraFarClip,
        };

    protected override void OnEnabled()
    {
        RenderTargetManager.SetRenderSettingsController(this);
        RenderTargetManager.SetGlobalRenderSettingsForMission();
        RenderTargetManager.SetRenderSettingsForMission();
    }

    protected override void OnDisabled() => RenderTargetManager.ReleaseRenderSettingsController(this);
}
