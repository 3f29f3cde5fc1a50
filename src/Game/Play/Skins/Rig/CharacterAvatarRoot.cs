/// <summary>On a character's rig: finds its bones, and attaches what belongs on them.</summary>
public sealed class CharacterAvatarRoot : Component
{
    [Authored]
    bool validColliderSet;

    Dictionary<string, Transform>? childTransformMap;

    /// <summary>Whether its bones have colliders.</summary>
    public bool ValidColliderSet() => validColliderSet;

    public CharacterColliderSetup? GetCollidersHigh() => Get<CharacterColliderSets>()?.collidersHigh;

    public void SetupColliders()
    {
        if (GetCollidersHigh() is not { } setup)
            return;
        setup.CopyCollisionComponentsToCharacter(SceneObject);
        setup.CopyRigidBodyComponentsToCharacter(SceneObject);
        setup.CopyCharacterJointComponentsToCharacter(SceneObject);
        validColliderSet = true;
    }

    public Transform? FindBone(string name) => (childTransformMap ??= MapBones()).GetValueOrDefault(name);

    /// <summary>Moves everything that the character's parts have marked for it onto the bones.</summary>
    public void ReparentObjects()
    {
        foreach (
            var marked in (Transform.Parent ?? Transform).SceneObject.GetAllBelow<MoveObjectToRig>(
                includeInactive: true
            )
        )
        {
            if (FindBone(marked.targetBoneName) is { } bone)
                marked.Transform.Parent = bone;
        }
    }

    Dictionary<string, Transform> MapBones()
    {
        var bones = new Dictionary<string, Transform>();
        foreach (var found in SwitchedOn.Below<Transform>(SceneObject))
        {
            // Ragdoll bodies have the same names as the bones that they drive.
            if (found.SceneObject.GetAbove<Puppet>(includeInactive: true) == null)
                bones[found.Name] = found;
        }
        return bones;
    }
}
