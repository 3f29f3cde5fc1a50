/// <summary>Keeps its object at the position of another one in the same hierarchy.</summary>
public sealed class FollowTransform : ScriptComponent
{
    public string followRoot = ""; // the other object's name

    Transform? followed;

    protected override void OnStart()
    {
        followed = Transform.Root.Name == followRoot ? Transform.Root : Transform.Root.FindBelow(followRoot);
        Enabled = followed != null;
    }

    protected override void OnFrame()
    {
        if (followed.Alive())
            Transform.SetPose(followed.Position, followed.Rotation);
    }
}
