/// <summary>A position that follows a target like a spring, by one step in each call.</summary>
public sealed class MovementSpring(float springConstant = 0.8f, float springInertia = 0.3f)
{
    Vector3 vPosition;
    Vector3 vVelocity;

    /// <param name="maxSpeed">The longest way in one step.</param>
    public Vector3 UpdateSpring(Vector3 vNewPos, float maxSpeed = float.MaxValue)
    {
        vVelocity = (vVelocity + (vNewPos - vPosition) * springConstant) * springInertia;
        if (vVelocity.Length() > maxSpeed)
            vVelocity = vVelocity.Normalised() * maxSpeed;
        return vPosition += vVelocity;
    }
}
