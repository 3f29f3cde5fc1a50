/// <summary>In a part, below an object that is named like a bone: moves its children to that bone of the rig.</summary>
public sealed class AvatarReparenter : ScriptComponent
{
    [Authored]
    List<SceneObject> childObjects = []; // that it has moved

    /// <summary>They keep their local poses. Where the rig lacks the bone, they stay.</summary>
    public void Reparent(CharacterAvatarRoot avatarRoot)
    {
        if (avatarRoot.FindBone(Transform.Parent?.Name ?? "") is not { } bone)
            return;
        childObjects = Helper.FetchChildList(Transform);
        childObjects.ForEach(child => child.Transform.SetParent(bone, keepWorldPose: false));
    }

    /// <summary>They belong to the part, and go with it.</summary>
    public void DestroyChildren()
    {
        foreach (var child in childObjects.Where(static child => child.Alive()))
            child.Destroy();
        childObjects.Clear();
    }

    protected override void OnDestroyed() => DestroyChildren();
}
