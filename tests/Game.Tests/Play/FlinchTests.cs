/*
 * Strikes a head so that Flinch turns it, then switches the man off in mid-movement, which must
 * undo the turn at once.
 */
namespace Vaskel.Tests.Play;

public class FlinchTests
{
    [Fact]
    public void Whoever_gets_the_body_of_a_man_who_left_in_mid_flinch_stands_still()
    {
        using var engine = new Engine();
        var (man, head) = (new SceneObject("Man"), new SceneObject("Head").Transform);
        man.Add<Flinch>().Strike(head, trunk: null, point: Vector3.UnitY, way: Vector3.UnitZ);
        engine.Step();
        Assert.NotEqual(Quaternion.Identity, head.LocalRotation);

        man.Active = false;
        Assert.Equal(Quaternion.Identity, head.LocalRotation);
        // A new pose set while he is inactive must survive the next step; a leftover flinch would
        // change it.
        var pose = head.LocalRotation = Rotation.About(Vector3.UnitY, 40);
        man.Active = true;
        engine.Step();

        Assert.Equal(pose, head.LocalRotation);
    }
}
