/// <summary>On the rig of a character: finds its bones, and gives them what belongs on them.</summary>
public sealed class CharacterAvatarRoot : Component
{
    [Authored]
    bool validColliderSet;

    Dictionary<string, Transform>? childTransformMap;

    /// <summary>Whether its bones have got colliders.</summary>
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

    /// <summary>Hangs what the character's parts have marked for it on the bones.</summary>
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
            // The bodies of a ragdoll are named like the bones that they lead.
            if (found.SceneObject.GetAbove<Puppet>(includeInactive: true) == null)
                bones[found.Name] = found;
        }
        return bones;
    }
}
