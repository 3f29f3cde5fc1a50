/// <summary>Patterns for the colliders that tell a bullet whom it may have hit, each for a named bone.</summary>
public sealed partial class CharacterColliderSetup : Component
{
    public List<colliderPart> colliders = [];

    /// <summary>Copies the colliders. A bone that already has one of the same kind gets no second.</summary>
    public void CopyCollisionComponentsToCharacter(SceneObject destObject)
    {
        foreach (var (part, bone) in PartsOn(destObject))
            CopyComponent(part.collider!, bone);
    }

    /// <summary>Copies the rigid bodies. The copies only follow the animation.</summary>
    public void CopyRigidBodyComponentsToCharacter(SceneObject destObject)
    {
        foreach (var (part, bone) in PartsOn(destObject))
        {
            if (part.collider!.Get<RigidBody>() is { } body)
                CopyComponent(body, bone).IsKinematic = true;
        }
    }

    /// <summary>Copies the joints, and connects them to the character's own bodies.</summary>
    public void CopyCharacterJointComponentsToCharacter(SceneObject destObject)
    {
        foreach (var (part, bone) in PartsOn(destObject))
        {
            if (
                part.collider!.Get<CharacterJoint>() is { } joint
                && Bone(destObject, part.jointParentRigidBodyName) is { } carrier
            )
                CopyComponent(joint, bone).ConnectedBody = carrier.Get<RigidBody>();
        }
    }

    /// <summary>Copies all authored values to the same component of an object, which is added if missing.</summary>
    static T CopyComponent<T>(T src, SceneObject to)
        where T : Component
    {
        var copy = (T)(to.Get(src.GetType()) ?? to.Add(src.GetType()));
        foreach (var member in AuthoredType.Of(src.GetType()).Members)
            member.Set(copy, member.Get(src));
        return copy;
    }

    IEnumerable<(colliderPart Part, SceneObject Bone)> PartsOn(SceneObject character)
    {
        foreach (var part in colliders)
        {
            if (
                part.collider.Alive()
                && Bone(character, part.boneName) is { } bone
                && bone != part.collider.SceneObject
            )
                yield return (part, bone);
        }
    }

    static SceneObject? Bone(SceneObject character, string name) =>
        name == "" ? null
        : character.Name == name ? character
        : character.Transform.FindBelow(name)?.SceneObject;
}
