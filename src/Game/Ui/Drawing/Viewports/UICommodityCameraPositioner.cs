/// <summary>Follows its parent sideways at a hundredth of the distance, so that tiles' cameras don't meet.</summary>
public sealed class UICommodityCameraPositioner : ScriptComponent
{
    protected override void OnFrame()
    {
        if (Transform.Parent is { } parent)
            Transform.Position = new Vector3(parent.Position.X / 100, 0, 0);
    }
}
