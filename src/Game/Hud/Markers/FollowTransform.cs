/// <summary>Keeps its object where another one of the same hierarchy is.</summary>
public sealed class FollowTransform : ScriptComponent
{
    public string followRoot = ""; // the other's name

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
