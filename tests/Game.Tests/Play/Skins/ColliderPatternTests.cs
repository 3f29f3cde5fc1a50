/*
 * Reads colliders, bodies and joints from one small figure into patterns, copies them to a second
 * figure, and then strips them off again. The figures share bone names, by which a pattern finds
 * its place on the other skeleton.
 */
namespace Vaskel.Tests.Play;

public sealed class ColliderPatternTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Patterns_made_from_one_character_give_another_the_same_colliders_bodies_and_joints()
    {
        var source = Figure();
        var (spine, head) = (Bone(source, "Spine"), Bone(source, "Head"));
        (spine.Add<CapsuleCollider>().Radius, head.Add<SphereCollider>().Radius) = (0.3f, 0.1f);
        head.Add<CharacterJoint>().ConnectedBody = spine.GetOrAdd<RigidBody>();
        var setup = new SceneObject("Patterns").Add<CharacterColliderSetup>();
        setup.sourceCharacter = source;
        setup.ProcessSourceCharacter();
        // Must replace the patterns of the first run; if it added to them, the list below would
        // name each bone twice.
        setup.ProcessSourceCharacter(); // begins anew

        var other = Figure();
        setup.CopyCollisionComponentsToCharacter(other);
        setup.CopyRigidBodyComponentsToCharacter(other);
        // Joints come after bodies, since a joint has to be tied to one.
        setup.CopyCharacterJointComponentsToCharacter(other);

        Assert.Equal(["Spine", "Head"], setup.colliders.Select(part => part.boneName));
        Assert.Equal(Bone(other, "Head"), setup.BuildColliderBoneMap(other)["Head"]);
        Assert.Equal(0.1f, Bone(other, "Head").Get<SphereCollider>()!.Radius);
        // The joint must hold the spine of its own figure; a plain copy would still point to the
        // source's.
        Assert.Same(Bone(other, "Spine").Get<RigidBody>(), Bone(other, "Head").Get<CharacterJoint>()!.ConnectedBody);

        Assert.True(CharacterColliderSetup.DeleteCharacterJointsFromCharacter(other));
        Assert.True(CharacterColliderSetup.DeleteRigidBodiesFromCharacter(other));
        Assert.True(CharacterColliderSetup.DeleteCollisionFromCharacter(other));
        // Nothing is left to delete, so the second call returns false.
        Assert.False(CharacterColliderSetup.DeleteCollisionFromCharacter(other));
    }

    static SceneObject Bone(SceneObject figure, string name) => figure.Transform.FindBelow(name)!.SceneObject;

    /// <summary>A spine, and a head on it.</summary>
    static SceneObject Figure()
    {
        var figure = new SceneObject("Figure");
        var spine = new SceneObject("Spine");
        spine.Transform.SetParent(figure.Transform, keepWorldPose: false);
        // The head hangs on the spine, so finding it takes a search through deeper levels.
        new SceneObject("Head").Transform.SetParent(spine.Transform, keepWorldPose: false);
        return figure;
    }
}
