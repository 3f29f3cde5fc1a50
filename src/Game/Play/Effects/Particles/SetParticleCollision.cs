/// <summary>Gives its object's particles a floor at the height of the world's origin.</summary>
public sealed class SetParticleCollision : ScriptComponent
{
    protected override void OnStart()
    {
        if (Get<ParticleSystem>()?.collision is not { } collision)
            return;
        var floor = new SceneObject("Collider").Transform;
        floor.SetParent(Transform, keepWorldPose: false);
        floor.SetPose(PositionWorldOrigin.Place, Quaternion.Identity);
        (collision.enabled, collision.type) = (true, ParticleCollisionType.Planes);
        collision.mode = ParticleCollisionMode.Collision3D;
        collision.planes[0] = floor;
    }
}
