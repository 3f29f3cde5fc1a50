/// <summary>A piece of scenery that reacts when it is shot.</summary>
public abstract class DestructionBase : ScriptComponent
{
    public abstract void OnProjectileHit(ProjectileCore p);

    public abstract bool CanShootThrough();
}

/// <summary>Marks a collider that belongs to such a piece.</summary>
public sealed class DestructionCollider : Component
{
    public void OnProjectileHit(ProjectileCore projectile) =>
        SceneObject.GetAbove<DestructionBase>()?.OnProjectileHit(projectile);
}
