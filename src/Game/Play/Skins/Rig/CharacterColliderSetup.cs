/// <summary>Patterns for the colliders that tell a bullet whom it may have hit, each for the bone of its name.</summary>
public sealed partial class CharacterColliderSetup : Component
{
    public List<colliderPart> colliders = [];

    /// <summary>A bone that has such a collider already gets no second one.</summary>
    public void CopyCollisionComponentsToCharacter(SceneObject destObject)
    {
        foreach (var (part, bone) in PartsOn(destObject))
            CopyComponent(part.collider!, bone);
    }

    /// <summary>The copies only follow the animation.</summary>
    public void CopyRigidBodyComponentsToCharacter(SceneObject destObject)
    {
        foreach (var (part, bone) in PartsOn(destObject))
        {
            if (part.collider!.Get<RigidBody>() is { } body)
                CopyComponent(body, bone).IsKinematic = true;
        }
    }

    /// <summary>The copies hang on the character's own bodies.</summary>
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

    /// <summary>Gives an object's component of the same kind, which is added if need be, all that was authored on this one.</summary>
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
