/// <summary>On a rig: names the colliders that its bones get.</summary>
public sealed class CharacterColliderSets : Component
{
    public CharacterColliderSetup? collidersHigh;

    /// <summary>Gives the bones their colliders again, as they were made.</summary>
    public void RecreateColliderSets() => collidersHigh?.CopyCollisionComponentsToCharacter(SceneObject);

    /// <summary>Gives an object a body that goes where it is moved to, unless the server has switched these off.</summary>
    public static void CreateRootRigidbody(SceneObject? obj)
    {
        if (obj.Alive() && !MetaConstsManager.metaConsts.disableRootRigidBodies)
            obj.GetOrAdd<RigidBody>().IsKinematic = true;
    }
}
