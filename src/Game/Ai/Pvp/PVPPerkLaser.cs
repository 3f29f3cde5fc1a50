/// <summary>
/// Shows the opponent's aim to a player whose gear allows it: a beam from the opponent's muzzle, and a glow in front of
/// the player's eyes, on the side where the opponent would miss.
/// </summary>
public sealed class PVPPerkLaser : ScriptComponent
{
    const float MaxMiss = 4; // metres; the glow is furthest out if he would miss by half of this
    const float BlendRate = 2; // a new aim is reached in half a second
    const float UsualLens = 50; // degrees

    public float forwardOffset = 0.25f; // metres from the eyes to the glow
    public float planarOffsetMax = 0.2f; // metres between its outermost positions

    SceneObject? targetGlow;
    Camera? eyes;
    float lifetime; // seconds
    Vector3 sourceMiss,
        targetMiss;
    Vector3 miss = Vector3.One;
    float interp;

    /// <param name="source">The muzzle's position.</param>
    /// <param name="dist">From the player's head to the opponent's line of aim.</param>
    public void Show(Camera camera, Vector3 source, Vector3 dist, float seconds)
    {
        eyes = camera;
        Transform.Position = source;
        (sourceMiss, targetMiss, interp) = (miss, dist, 0);
        lifetime = Time.Delta + seconds;
        SceneObject.Active = true;
        OnFrame();
    }

    public void Hide() => SceneObject.Active = false;

    protected override void OnFrame()
    {
        if (eyes.Alive())
            Place(eyes);
        miss = Blend.Linear(sourceMiss, targetMiss, interp);
        interp += BlendRate * Time.Delta;
        if ((lifetime -= Time.Delta) <= 0 || GameHUDManager.IsBulletCameraShowing)
            Hide();
    }

    /// <summary>Keeps the glow's size and place in the picture the same at any zoom.</summary>
    void Place(Camera camera)
    {
        var view = camera.Transform;
        Transform.Rotation = Rotation.Looking(view.Position - Transform.Position);
        if (TargetGlow() is not { } glow)
            return;
        var ahead = MathF.Max(forwardOffset, camera.Near * 1.1f);
        var scale = ahead / forwardOffset * TangentOf(camera.FieldOfView) / TangentOf(UsualLens);
        var share = (MathF.Min(miss.Length(), MaxMiss / 2) + MaxMiss / 2) / MaxMiss;
        var aside = (share - 0.5f) * planarOffsetMax * scale;
        glow.Transform.Position = view.Position + view.Forward * ahead + miss.Normalised() * aside;
        glow.Transform.LocalScale = new(scale);

        static float TangentOf(float lens) => MathF.Tan(float.DegreesToRadians(lens / 2));
    }

    SceneObject? TargetGlow() => targetGlow ??= Helper.FindInChildren(SceneObject, "Target");
}
