/// <summary>Holds its object at a fixed pose in the world, whatever its parent does.</summary>
public sealed class SetGlobalTransform : ScriptComponent
{
    public Vector3 transrotateObj; // degrees
    public Vector3 transPositionObj;

    protected override void OnFrame() => Transform.SetPose(transPositionObj, Rotation.FromEulerAngles(transrotateObj));
}
