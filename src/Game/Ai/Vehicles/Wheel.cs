/// <summary>One wheel of a vehicle, found by the name of its object.</summary>
public sealed class Wheel
{
    public string wheelName = "WheelName";
    public string vfxName = ""; // the particles that it throws up in bends; empty for none
    public float radius = 0.5f; // metres
    public float maxTurn; // degrees; 0 if the wheel doesn't steer

    Transform? wheelObj;
    ParticleSystem? vfx;
    float vfxEmitRate;
    float rotX;

    /// <summary>Null if the vehicle doesn't have this wheel.</summary>
    public Vector3? Place => wheelObj.Alive() ? wheelObj.Position : null;

    /// <summary>False if the vehicle doesn't have this wheel.</summary>
    public bool InitWheel(SceneObject vehicle)
    {
        wheelObj = Helper.FindInChildren(vehicle.Transform, wheelName);
        // The rate is only read once, because Move changes it.
        if (wheelObj != null && vfx == null && vfxName != "")
        {
            vfx = Helper.FindInChildren<ParticleSystem>(vehicle, vfxName);
            vfxEmitRate = vfx?.emission.rateOverTime.Evaluate(0, 0.5f) ?? 0;
        }
        return wheelObj != null;
    }

    /// <param name="slide">From 0 to 1.</param>
    public void Move(float metres, float steering, float slide)
    {
        if (!wheelObj.Alive())
            return;
        rotX = (rotX + float.RadiansToDegrees(metres / radius)) % 360;
        wheelObj.LocalRotation = Rotation.FromEulerAngles(rotX, Math.Clamp(steering, -maxTurn, maxTurn), 0);
        vfx?.emission.rateOverTime = slide * vfxEmitRate;
    }
}
