/// <summary>Puts its object five metres in front of the world's origin when it appears, whatever its parent.</summary>
public sealed class PositionWorldOrigin : ScriptComponent
{
    public static readonly Vector3 Place = new(0, 0, 5);

    protected override void OnEnabled() => Transform.SetPose(Place, Quaternion.Identity);

    protected override void OnStart() => OnEnabled();
}
