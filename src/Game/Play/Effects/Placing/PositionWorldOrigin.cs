/// <summary>Puts its object five metres before the world's origin whenever it appears, wherever its parent is.</summary>
public sealed class PositionWorldOrigin : ScriptComponent
{
    public static readonly Vector3 Place = new(0, 0, 5);

    protected override void OnEnabled() => Transform.SetPose(Place, Quaternion.Identity);

    protected override void OnStart() => OnEnabled();
}
