/// <summary>Shows a muzzle flash briefly, turned differently each time, in step with slow motion.</summary>
public sealed class MuzzleFlashController : ScriptComponent
{
    public List<SceneObject> muzzleRotateObjList = []; // parts that are turned for each flash
    public float muzzleFlashTime = -1; // seconds; negative for the weapon's own time

    readonly List<ParticleSystem> allParticles = [];
    readonly List<SceneObject> allNonParticles = [];
    float aliveTimer;
    bool isPlayer;
    bool paused; // this component advances the particles, not the engine

    public void SetIsPlayer(bool isPly) => isPlayer = isPly;

    public void Flash(float flashTime)
    {
        SetActiveState(true);
        aliveTimer = muzzleFlashTime >= 0 ? muzzleFlashTime : flashTime;
        RotateMuzzleFlashObjects();
    }

    public void ForceOff()
    {
        aliveTimer = 0;
        SetActiveState(false);
    }

    public void RotateMuzzleFlashObjects()
    {
        var turn = Rotation.About(Vector3.UnitZ, GlobalRandom.Range(10f, 45f));
        foreach (var part in muzzleRotateObjList)
            part.Transform.LocalRotation *= turn;
    }

    public void SetActiveState(bool state)
    {
        foreach (var particles in allParticles)
        {
            particles.emission.enabled = state;
            if (state)
                particles.Restart(withChildren: false);
        }
        if (state)
            paused = false;
        foreach (var part in allNonParticles)
            part.Active = state;
    }

    /// <summary>The flash's own time step: 0 in a pause, else that of the bullet camera or the player.</summary>
    public void GetTimeStep(out float timeStep, out float timeScalar)
    {
        var clocks = GameTimeManager.Instance;
        if (PauseManager.Instance.GamePaused())
            (timeScalar, timeStep) = (1, 0);
        else if (clocks.TimeScale(GameTimeManager.projectileTimeContextID) is < 1 and var scale)
            (timeScalar, timeStep) = (scale, clocks.DeltaTime(GameTimeManager.projectileVFXTimeContextID));
        else
        {
            timeScalar = isPlayer ? clocks.TimeScalarPlayer() : 1;
            timeStep = Time.Delta * timeScalar;
        }
    }

    protected override void OnWake()
    {
        foreach (var part in SceneObject.GetAllBelow<Transform>(includeInactive: true))
        {
            if (part.Get<ParticleSystem>() is { } particles)
                allParticles.Add(particles);
            else if (part != Transform)
                allNonParticles.Add(part.SceneObject);
        }
    }

    protected override void OnFrame()
    {
        GetTimeStep(out var step, out var scalar);
        var byHand = scalar is not (0 or 1);
        foreach (var particles in allParticles)
        {
            if (byHand)
                particles.Advance(step, withChildren: false);
            else if (paused)
                particles.Play(withChildren: false);
        }
        paused = byHand;
    }

    protected override void OnLateFrame()
    {
        if (aliveTimer <= 0)
            return;
        GetTimeStep(out var step, out _);
        aliveTimer -= step;
        if (aliveTimer <= 0)
            SetActiveState(false);
    }
}
