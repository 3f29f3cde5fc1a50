/*
 * Checks how a brain picks among its actions by weight and group, and which calls the actions then
 * get. The recording actions A and B write their calls into one shared list, and NextFrame runs a
 * frame and returns that list as text. Weights and groups are plain fields, so a test can change
 * them between two frames and watch the hand-over.
 */
using static AIAction.ActionWeights;

namespace Vaskel.Tests;

/// <summary>Which of a brain's actions act, and in what order they hear of it.</summary>
public sealed class BrainTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> calls = [];

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// A plus is an activation; the words after a colon are the update calls. A background action
    /// joins in beside a winner, but is activated only after the updates, so its first active
    /// update is not in this frame. The heavier weights below silence the other action completely,
    /// even its ":any".
    /// </summary>
    [Theory]
    [InlineData(PATROL, PATROL, "A+ A:any A:awake A:active B:any B:awake")] // of equals, the first
    [InlineData(INACTIVE, NEVER, "A:any B:any")]
    [InlineData(BACKGROUND, SEEKCOVER, "B+ A:any A:awake B:any B:awake B:active A+")]
    [InlineData(BACKGROUND, INTRO, "B+ B:any B:awake B:active")]
    [InlineData(DEATH, FORCE_ACTIVE, "B+ B:any B:awake B:active")]
    [InlineData(FORCE_ACTIVE, FORCE_ACTIVE_NO_OTHERS, "B+ B:any B:awake B:active")]
    [InlineData(FORCE_REMOVE, BASE, "B+ B:any B:awake B:active")]
    public void Weights_decide_who_hears_what(int first, int second, string heard)
    {
        BrainWith(new A(calls) { weight = first }, new B(calls) { weight = second });

        Assert.Equal(heard, NextFrame());
    }

    [Fact]
    public void Each_group_has_its_own_winner_and_a_loser_hears_of_it_after_the_one_who_beat_him()
    {
        // In separate groups the two do not compete, so both are active whatever they weigh.
        var (a, b) = (new A(calls) { weight = PATROL }, new B(calls) { weight = BASE, group = 1 });
        var brain = BrainWith(a, b);
        NextFrame();
        Assert.Equal([a, b], brain.activeActions);

        (b.group, b.weight) = (0, SEEKCOVER);
        // B is active already and so gets no second activation; the first thing heard is that A
        // has lost.
        Assert.StartsWith("A- ", NextFrame());

        // A takes over before B is told to stop, so for a moment both are active. Actions that
        // share something must allow for this order.
        b.removeMeFromBrain = true;
        Assert.Equal("A+ B- A:any A:awake A:active", NextFrame());
    }

    /// <summary>
    /// A forced weight is shown by name and without a group, an ordinary one as its number with the
    /// group. The list of updates matches what the action was really given in that frame.
    /// </summary>
    [Theory]
    [InlineData(PATROL, "A [1600] GROUP [0] Update, AwakeUpdate, ActiveUpdate: as told")]
    [InlineData(FORCE_ACTIVE, "A [FActv] Update, AwakeUpdate, ActiveUpdate: as told")]
    [InlineData(INACTIVE, "A [0] GROUP [0] Update: as told")]
    public void An_action_tells_developers_what_it_weighs_and_why(int weight, string status)
    {
        var action = new A(calls) { weight = weight };
        BrainWith(action);

        NextFrame();

        Assert.Equal(status, action.ActionStatus());
    }

    [Fact]
    public void Every_action_can_say_what_it_is_about_even_before_it_has_begun()
    {
        foreach (var type in typeof(AIAction).Assembly.GetTypes().Where(IsKindOfAction))
        {
            // Needs a constructor without parameters, as strings create actions by type. Abstract
            // and open generic types are filtered out because they cannot be created.
            var action = (AIAction)Activator.CreateInstance(type)!;
            BrainWith(action);

            Assert.StartsWith(type.Name, action.ActionStatus());
            action.DrawDebugAction();
        }

        static bool IsKindOfAction(Type type) =>
            type.IsSubclassOf(typeof(AIAction)) && type is { IsAbstract: false, ContainsGenericParameters: false };
    }

    [Fact]
    public void Nothing_acts_while_all_brains_are_held_and_time_that_stands_still_keeps_the_speed_a_number()
    {
        var brain = BrainWith(new A(calls) { weight = BASE });
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(true);
        Assert.Equal("", NextFrame());

        AIBrainManager.Instance.SuspendGlobalBrainUpdate(false);
        Time.Scale = 0;
        Assert.NotEqual("", NextFrame());
        // With no time passing, a speed worked out as distance over time would be 0 / 0, and NaN
        // would spread to whatever reads it.
        Assert.True(float.IsFinite(brain.currentMoveSpeed));
    }

    [Fact]
    public void A_sleeper_wakes_only_for_a_call_that_is_meant_for_him()
    {
        var beacons = new SceneObject().Add<BeaconManager>();
        var (awake, asleep) = (BrainWith().brainStatus!, BrainWith().brainStatus!);
        asleep.NotifyStatusChange("asleep");

        // The call to all reaches the sleeper as well, but only a change with wakeFromAsleep set
        // may lift him out of that state.
        beacons.MessageAllBrains_Alert();
        Assert.Equal(
            (AIBrainStatus.Status.Alert, AIBrainStatus.Status.Asleep),
            (awake.CurrentState, asleep.CurrentState)
        );

        asleep.NotifyStatusChange(AIBrainStatus.Status.Alert, wakeFromAsleep: true);
        Assert.Equal(AIBrainStatus.Status.Alert, asleep.CurrentState);
    }

    static AIBrain BrainWith(params AIAction[] actions)
    {
        var brain = AIBrainManager.Instance.CreateBrain(null, new SceneObject(), null);
        foreach (var action in actions)
        {
            // The owner is set before registering, so the action knows its brain by the time the
            // brain first deals with it.
            action.SetActionOwnerBrain(brain);
            brain.RegisterAIAction(action);
        }
        return brain;
    }

    string NextFrame()
    {
        // Cleared first, so the text holds the calls of this one frame and nothing from the setup.
        calls.Clear();
        engine.Step();
        return string.Join(' ', calls);
    }

    class A(List<string> calls) : AIAction
    {
        public int weight,
            group;

        public override int GetActionGroup() => group;

        public override int EvaluateWeight() => Evaluation(weight, "as told");

        public override void ActivateAction() => Note("+");

        public override void DeactivateAction() => Note("-");

        public override void BrainUpdate() => Note(":any");

        public override void BrainAwakeUpdate() => Note(":awake");

        public override void BrainActiveUpdate() => Note(":active");

        /// <summary>
        /// The runtime type gives the name, so B needs no code of its own to be told apart from A.
        /// </summary>
        void Note(string call) => calls.Add(GetType().Name + call);
    }

    sealed class B(List<string> calls) : A(calls);
}
