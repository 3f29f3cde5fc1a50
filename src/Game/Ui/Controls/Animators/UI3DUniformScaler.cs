/// <summary>Keeps a model as deep as it is wide, under elements that scale only in width and height.</summary>
public sealed class UI3DUniformScaler : ScriptComponent
{
    protected override void OnFrame()
    {
        var world = Transform.WorldScale;
        if (world.Z != 0 && world.X != 0 && !world.X.IsNear(world.Z))
            Transform.LocalScale *= new Vector3(1, 1, world.X / world.Z);
    }
}
