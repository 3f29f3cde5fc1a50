// For tools that make the patterns from a character that already has colliders.
public sealed partial class CharacterColliderSetup
{
    public SceneObject? sourceCharacter;

    public void ProcessSourceCharacter()
    {
        if (!sourceCharacter.Alive())
            return;
        DeleteChildGameObjects(SceneObject);
        colliders.Clear();
        CopyCollision(sourceCharacter);
    }

    /// <summary>The bones that have a pattern, as far as the character has them.</summary>
    public Dictionary<string, SceneObject> BuildColliderBoneMap(SceneObject go)
    {
        var bones = new Dictionary<string, SceneObject>();
        foreach (var (part, bone) in PartsOn(go))
            bones[part.boneName] = bone;
        return bones;
    }

    /// <returns>Whether there were any to delete; the same goes for the methods below.</returns>
    public static bool DeleteCollisionFromCharacter(SceneObject character) => DeleteAll<Collider>(character);

    public static bool DeleteCharacterJointsFromCharacter(SceneObject character) =>
        DeleteAll<CharacterJoint>(character);

    public static bool DeleteRigidBodiesFromCharacter(SceneObject character) => DeleteAll<RigidBody>(character);

    void CopyCollision(SceneObject character)
    {
        foreach (
            var bone in character
                .GetAllBelow<Collider>(includeInactive: true)
                .Select(static collider => collider.SceneObject)
                .Distinct()
        )
        {
            var pattern = bone.Copy(Transform);
            pattern.Name = bone.Name;
            pattern.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            DeleteChildGameObjects(pattern);
            var carrier = bone.Get<CharacterJoint>()?.ConnectedBody?.Name ?? "";
            foreach (var collider in pattern.GetAll<Collider>())
                colliders.Add(
                    new colliderPart
                    {
                        collider = collider,
                        boneName = bone.Name,
                        jointParentRigidBodyName = carrier,
                    }
                );
        }
    }

    static void DeleteChildGameObjects(SceneObject parent)
    {
        while (parent.Transform.ChildCount > 0)
            parent.Transform.Child(0).SceneObject.DestroyNow();
    }

    static bool DeleteAll<T>(SceneObject character)
        where T : Component
    {
        var all = character.GetAllBelow<T>(includeInactive: true);
        all.ForEach(static component => component.DestroyNow());
        return all.Count > 0;
    }
}
