/// <summary>Tells its object's material how the object has moved recently, for a smear effect.</summary>
public sealed class ShaderMotionVector : ScriptComponent
{
    static readonly int motionID = Shader.PropertyId("_MotionVector");

    Material? mat;
    Vector3 prevPos;
    Vector3 motionDelta;

    /// <summary>
    /// Without this, a jump to a new place would count as motion.
    /// </summary>
    public void ResetMotion()
    {
        (prevPos, motionDelta) = (Transform.Position, Vector3.Zero);
        mat ??= Get<Renderer>()?.Material;
        mat?.SetVector(motionID, Vector4.Zero);
    }

    protected override void OnStart() => ResetMotion();

    protected override void OnFrame()
    {
        // A tenth of the old motion fades each frame and half the new step is added, so steady
        // steps of 0.1 give 0.05, then 0.095, and level off at 0.5, five times the step.
        motionDelta = motionDelta * 0.9f + (Transform.Position - prevPos) * 0.5f;
        prevPos = Transform.Position;
        mat?.SetVector(motionID, new Vector4(motionDelta, 0));
    }
}
