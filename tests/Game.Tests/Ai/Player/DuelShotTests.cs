/*
 * Raises a weapon-fire event on one duellist's brain and compares what reaches the registered
 * replicator with the expected text. The shooter stands at the origin and his opponent ten metres
 * along Z, each a bare body with a head, a key and one action. The listener joins its calls into a
 * string, which stays empty when nothing is replicated.
 */
using static CollisionTagID;

namespace Vaskel.Tests;

/// <summary>What the match hears of a duellist's shots at an opponent ten metres before him.</summary>
public sealed class DuelShotTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData(true, Body | Leg, 0, false, "Kill Body")]
    [InlineData(false, Arm, 0, false, "Hit Arm")]
    [InlineData(false, null, 1.9f, false, "Miss Head")] // metres by which it passes him
    [InlineData(false, null, 2.1f, false, "")]
    [InlineData(true, Body, 0, true, "")]
    [InlineData(true, null, 0, false, "")] // whatever it kills isn't he
    public void A_shot_is_told_as_what_it_did(bool kills, CollisionTagID? hits, float passes, bool atDecoy, string told)
    {
        var listener = new Listener();
        ReplicaManager.Instance.RegisterReplicator(listener);
        var shooter = Duellist("ME", 0, new AIAction_Player_PVPLocal());
        var opponent = Duellist("HIM", 10, new AIAction_PVPReplica());
        var target = atDecoy ? Duellist("HIM", 10, new AIAction_PVPDecoy()) : opponent;
        // Without tags the hit stays at its default and names no brain, even in the case where
        // kills is true.
        var hit = hits is { } tags ? new RCHit { aiBrain = target, collisionTag = (int)tags } : default;

        // The ray runs parallel to the line between the two, at half the head's height of 1.7, so
        // passes is its sideways distance: 1.9 is told as a miss, 2.1 is not.
        shooter.UserEvent(
            AIBrain.eventID_attackerWeaponFire,
            new AttackerWeaponFireEvent(
                kills ? hit : default,
                hit,
                kills,
                new Ray(new Vector3(passes, 0.85f, 0), Vector3.UnitZ)
            )
        );

        Assert.Equal(told, listener.Heard);
    }

    static AIBrain Duellist(string id, float ahead, AIAction action)
    {
        var body = new SceneObject();
        var head = new SceneObject("Head").Transform;
        head.Parent = body.Transform;
        head.LocalPosition = new(0, 1.7f, 0);
        body.Transform.Position = new(0, 0, ahead);
        body.Add<CharController>();
        var brain = AIBrainManager.Instance.CreateBrain(null, body, null);
        brain.SetReplicaKey(new ReplicaKey(id, 0));
        action.SetActionOwnerBrain(brain);
        brain.RegisterAIAction(action);
        action.InitialiseAction();
        return brain;
    }

    sealed class Listener : IReplicator
    {
        public string Heard { get; private set; } = "";

        /// <summary>
        /// Appends instead of overwriting, so a shot replicated twice fails the comparison too.
        /// </summary>
        public void ReplicateShot(ReplicaKey from, ReplicaKey to, MetaPvPShotType type, int hitBoneID, int hitRegion) =>
            Heard += $"{type} {(CharacterManager.HitRegion)hitRegion}";
    }
}
