/// <summary>On a rig: names the colliders for its bones.</summary>
public sealed class CharacterColliderSets : Component
{
    public CharacterColliderSetup? collidersHigh;

    /// <summary>Gives the bones their original colliders again.</summary>
    public void RecreateColliderSets() => collidersHigh?.CopyCollisionComponentsToCharacter(SceneObject);

    /// <summary>Gives an object a kinematic body, unless the server has switched that off.</summary>
    public static void CreateRootRigidbody(SceneObject? obj)
    {
        if (obj.Alive() && !MetaConstsManager.metaConsts.disableRootRigidBodies)
            obj.GetOrAdd<RigidBody>().IsKinematic = true;
    }
}
