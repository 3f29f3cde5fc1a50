/// <summary>A piece of scenery that does something when it is shot.</summary>
public abstract class DestructionBase : ScriptComponent
{
    public abstract void OnProjectileHit(ProjectileCore p);

    public abstract bool CanShootThrough();
}

/// <summary>On a collider that is part of such a piece.</summary>
public sealed class DestructionCollider : Component
{
    public void OnProjectileHit(ProjectileCore projectile) =>
        SceneObject.GetAbove<DestructionBase>()?.OnProjectileHit(projectile);
}
