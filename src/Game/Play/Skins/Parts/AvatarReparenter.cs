/// <summary>In a part, below an object named after a bone: moves its children to that bone of the rig.</summary>
public sealed class AvatarReparenter : ScriptComponent
{
    [Authored]
    List<SceneObject> childObjects = []; // the children that it has moved

    /// <summary>Moves the children, which keep their local poses. If the rig lacks the bone, they stay.</summary>
    public void Reparent(CharacterAvatarRoot avatarRoot)
    {
        if (avatarRoot.FindBone(Transform.Parent?.Name ?? "") is not { } bone)
            return;
        childObjects = Helper.FetchChildList(Transform);
        childObjects.ForEach(child => child.Transform.SetParent(bone, keepWorldPose: false));
    }

    /// <summary>The children still belong to the part, and are destroyed with it.</summary>
    public void DestroyChildren()
    {
        foreach (var child in childObjects.Where(static child => child.Alive()))
            child.Destroy();
        childObjects.Clear();
    }

    protected override void OnDestroyed() => DestroyChildren();
}
