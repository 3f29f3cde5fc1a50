/*
 * Shoots or blasts victims and follows how their bodies fall, lie, get up and are used again. A
 * test notes where a bone is, fires, lets simulated time pass with Step and compares the bone's
 * new place with a range, since physics gives no exact figures. The line of fire runs towards
 * greater Z, so falling away from the shot shows as a growing Z. Engine and stand are new for each
 * test.
 */
using Vaskel.Showroom;
using static Vaskel.Showroom.ShootingStand;

namespace Vaskel.Tests.Play;

public sealed class FallTests : IDisposable
{
    readonly Engine engine = new();
    readonly ShootingStand stand = new();

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData("Head")]
    [InlineData("Shoulders")]
    public void A_victim_falls_away_from_the_shot_and_lies_still_in_a_puddle(string bone)
    {
        var victim = Spawn("SK:skPrivate", new Vector3(0, 0, 50));

        stand.Fire(Bone(victim, bone) + Vector3.UnitY * 0.05f);
        Step(6);

        Assert.True(Ragdoll(victim).RagdollSleeping());
        Assert.InRange(Bone(victim, "Head").Y, 0, 0.45f);
        Assert.InRange(Bone(victim, "Head").Z, 50.4f, 53.5f);
        var puddle = victim.SceneObject.GetBelow<PuddleShaderController>()!;
        Assert.InRange(Vector3.Distance(puddle.Get<MeshRenderer>()!.Bounds.Centre, Bone(victim, "Shoulders")), 0, 0.5f);
    }

    /// <summary>
    /// The first victim dies of the shot; the second has health enough to live through it.
    /// </summary>
    [Theory]
    [InlineData(100, 0.2f)]
    [InlineData(10_000, 0.05f)]
    public void A_head_that_is_hit_is_flung_back_at_once_and_a_survivor_then_stands_as_before(int health, float way)
    {
        var victim = Spawn("SK:skPrivate", new Vector3(0, 0, 50));
        victim.SetFullHealth(health, health);
        Step(0.1f);
        var head = Bone(victim, "Head");

        stand.Fire(head + Vector3.UnitY * 0.1f);
        Step(0.14f);
        Assert.InRange(Bone(victim, "Head").Z - head.Z, way, 0.8f);
        Step(1);

        // One comparison serves both rows: a dead man's head must be more than 2 cm from where it
        // was, a survivor's back within that.
        Assert.Equal(victim.IsDead(), Vector3.Distance(head, Bone(victim, "Head")) > 0.02f);
    }

    [Theory]
    [InlineData("Head", 0)] // from behind
    [InlineData("Head", 180)]
    [InlineData("R_Leg_Lower", 180)]
    public void Nobody_turns_a_somersault_from_a_bullet(string bone, float facing)
    {
        var victim = Spawn("SK:skPrivate", new Vector3(0, 0, 50));
        victim.Transform.Rotation = Rotation.About(Vector3.UnitY, facing);
        Step(0.1f);
        stand.Fire(Bone(victim, bone) + new Vector3(-0.04f, bone == "Head" ? 0.08f : -0.05f, 0));

        // Feet are checked in each frame, because a body that had turned over could lie flat again
        // by the end. The check for death afterwards shows that the shot did strike; a miss would
        // keep the feet down too.
        for (var frame = 0; frame < 120; frame++)
        {
            engine.Step();
            Assert.InRange(MathF.Max(Bone(victim, "L_Foot").Y, Bone(victim, "R_Foot").Y), 0, 0.8f);
        }
        Assert.True(victim.IsDead());
    }

    [Fact]
    public void A_blast_throws_a_man_some_metres_and_who_is_used_again_stands_whole_without_its_push()
    {
        var victim = Spawn("SK:skPrivate", new Vector3(0, 0, 50));
        var (ragdoll, head) = (Ragdoll(victim), Bone(victim, "Head"));

        // The blast is 1.5 m in front of him and must carry him 2 to 10 m.
        ragdoll.ApplyExplosiveHitToRagdoll(new Vector3(0, 0, 48.5f), 5, 0);
        Step(4);
        Assert.InRange(Bone(victim, "Root").Z, 52, 60);

        ragdoll.ResetRagdollDeath();
        Step(0.1f);
        Assert.Equal(0, Vector3.Distance(head, Bone(victim, "Head")), 0.01f);
        // Falls again with no new blast. Any push left from the first would carry him beyond the
        // metre allowed around 50.
        ragdoll.EnableRagdoll();
        Step(4);
        Assert.InRange(Bone(victim, "Root").Z, 49, 51);
    }

    [Fact]
    public void A_practice_target_gets_up_again_on_its_feet()
    {
        // Replace changes nothing if the text isn't found, and the victim would then be an
        // ordinary one that stays down.
        var target = Spawn("SK:skPrivate", new Vector3(0, 0, 50), Victim.Replace(" hit", " enemyhittest"));
        var height = Bone(target, "Head").Y;

        stand.Fire(Bone(target, "Shoulders"));
        Step(4);
        Assert.InRange(Bone(target, "Head").Y, 0, 0.45f);

        Step(3);
        Assert.Equal(height, Bone(target, "Head").Y, 0.1f);
    }

    [Fact]
    public void A_body_comes_back_from_its_pool_on_its_feet_and_can_die_again()
    {
        var first = Spawn("SK:skPrivate", new Vector3(0, 0, 50));
        // Body and head are noted before the removal, to compare with the second victim, who is
        // spawned on the same spot so that the heads can be matched.
        var (body, head) = (first.SceneObject, Bone(first, "Head"));
        stand.Fire(Bone(first, "Shoulders"));
        Step(6);
        first.RemoveBrainAndRagdoll();
        Step(0.1f);

        var second = Spawn("SK:skPrivate", new Vector3(0, 0, 50));
        Step(0.1f);

        Assert.Same(body, second.SceneObject);
        Assert.Equal(0, Vector3.Distance(head, Bone(second, "Head")), 0.01f);
        // Traces of the first death must not come back with the body: neither blood on the skin
        // nor the puddle below it.
        Assert.False(body.Get<CharacterSkinInstance>()!.Materials[0].IsKeywordEnabled("BLOOD_ON"));
        Assert.Null(body.GetBelow<PuddleShaderController>());
        stand.Fire(Bone(second, "Shoulders"));
        Step(6);
        Assert.InRange(Bone(second, "Head").Y, 0, 0.45f);
    }

    [Fact]
    public void The_eleventh_body_removes_the_first()
    {
        // Men stand 3 m apart, from x -15 to 15, so that each shot meets its own man. They are
        // shot in order, which makes the first the oldest body.
        var row = Enumerable.Range(0, 11).Select(i => Spawn("SK:skPrivate", new Vector3(3 * i - 15, 0, 50))).ToList();

        row.ForEach(victim => stand.Fire(Bone(victim, "Shoulders")));
        Step(0.1f);

        // A body counts as removed when its object is no longer alive or has been moved 5 m or
        // more up or down.
        Assert.Equal(row[1..], row.Where(body => body.Alive() && MathF.Abs(body.Transform.Position.Y) < 5));
    }

    static RagdollDeath2 Ragdoll(AIBrain of) => of.SceneObject.GetBelow<RagdollDeath2>()!;
}
