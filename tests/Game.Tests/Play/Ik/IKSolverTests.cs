namespace Vaskel.Tests.Play;

public sealed class IKSolverTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData(0.4f, 1, 0.4f)] // metres to the target, weight, metres that the arm of 0.6 then reaches
    [InlineData(0.7f, 1, 0.7f)]
    [InlineData(2, 1, 0.75f)] // stretches by a quarter at most, however often it is asked
    [InlineData(0.4f, 0, 0.4243f)]
    public void The_wrist_goes_as_far_towards_its_target_as_the_arm_allows(float away, float weight, float reach)
    {
        var shoulder = new SceneObject().Transform;
        var elbow = Bone(shoulder, new Vector3(0, -0.3f, 0));
        var wrist = Bone(elbow, new Vector3(0, 0, 0.3f));
        var (arm, towards) = (new IKSolver(), new Vector3(1, 2, 2) / 3);
        arm.SetChain(shoulder, elbow, wrist);
        arm.SetIKPosition(towards * away);

        for (var frame = 0; frame < 5; frame++)
        {
            elbow.LocalRotation = Quaternion.Identity; // as a clip would, which moves no joint from its place
            arm.SetIKPositionWeight(weight);
            arm.Solve();
        }

        Assert.Equal(reach, wrist.Position.Length(), 0.001f);
        Assert.Equal(weight > 0, Angles.Between(wrist.Position, towards) < 0.1f);
    }

    static Transform Bone(Transform parent, Vector3 place)
    {
        var bone = new SceneObject().Transform;
        bone.Parent = parent;
        bone.LocalPosition = place;
        return bone;
    }
}
