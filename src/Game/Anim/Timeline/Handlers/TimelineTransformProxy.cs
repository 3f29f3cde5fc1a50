/// <summary>
/// Lets a timeline move an object that was not there when the timeline was made: the part of that name is always where the
/// proxy is.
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
