/// <summary>
/// Lets a timeline move an object that didn't exist when the timeline was made: the object with the given name always
/// follows the proxy.
/// </summary>
public sealed class TimelineTransformProxy : ScriptComponent
{
    public string targetName = "";

    Transform? target;

    public void BindTarget(SceneObject targetRoot) => target = Helper.FindInChildren(targetRoot.Transform, targetName);

    public void ReleaseTarget() => target = null;

    protected override void OnLateFrame()
    {
        if (target.Alive())
            target.SetPose(Transform.Position, Transform.Rotation);
    }
}
