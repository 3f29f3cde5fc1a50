namespace Vaskel.Content.Characters;

/// <summary>All that a kind of person can do, put together to what the game's animators play.</summary>
public sealed class Repertoire
{
    readonly AnimatorController controller;
    readonly AnimatorLayer body;
    readonly AnimatorState stand;

    /// <param name="stand">What the person does who does nothing.</param>
    /// <param name="arms">What they do who hold something; else they swing, and cover the head in flight.</param>
    public Repertoire(string name, Movement stand, Gait walk, Action<Pose, float>? arms = null)
    {
        controller = new AnimatorController(name)
            .Float("moveBlend") // 0 stands, 1 goes
            .Float("walkSprint")
            .Float("moveLR") // while standing: turns to the left below 0, to the right above
            .Float("stoodUp", 1) // 0 crouches
            .Int("animActionType", -1)
            .Trigger("trAwakeReact");
        body = controller.Layer("Fullbody");
        this.stand = body.State("Idle", stand.ToClip());
        var going = walk.Walk().Do(arms ?? walk.SwingArms);
        var fleeing = Gaits.Run.Walk().Do(arms ?? Frightened.CoverHead);
        var move = Between(
            body.State("Move", Motion.Along("walkSprint", (0, going.ToClip()), (1, fleeing.ToClip()))),
            way => way.WhenAbove("moveBlend", 0.1f).Fading(0.22f),
            way => way.WhenBelow("moveBlend", 0.1f).Fading(0.28f)
        );
        Turn("Turn left", Turning.Left(arms), ParameterTest.Below, -0.1f);
        Turn("Turn right", Turning.Right(arms), ParameterTest.Above, 0.1f);
        Fear(move, arms);

        void Turn(string state, Movement movement, ParameterTest test, float edge)
        {
            var turn = Between(
                body.State(state, movement.ToClip()),
                way => way.If("moveLR", test, edge).Fading(0.2f),
                way => way.If("moveLR", ParameterTest.Equal).Fading(0.25f)
            );
            turn.To(move).WhenAbove("moveBlend", 0.1f).Fading(0.2f);
        }
    }

    /// <summary>Adds what the person does when the game asks for that activity.</summary>
    public Repertoire With(Activity activity, Movement movement, float fade = 0.45f)
    {
        var number = (int)activity;
        var state = Between(
            body.State(activity.ToString(), movement.ToClip()),
            way => way.WhenEqual("animActionType", number).Fading(fade),
            way => way.If("animActionType", ParameterTest.NotEqual, number).Fading(fade)
        );
        if (!movement.Loops)
            state.To(stand).After().Fading(fade);
        return this;
    }

    public AnimatorController ToController() => controller;

    void Fear(AnimatorState move, Action<Pose, float>? arms)
    {
        var start = body.State("Start", Frightened.Start(arms).ToClip());
        body.FromAny(start).When("trAwakeReact").Fading(0.07f);
        start.To(move).WhenAbove("moveBlend", 0.1f).Fading(0.3f);
        start.To(stand).After(0.95f).Fading(0.35f);
        var cower = Between(
            body.State("Cower", Frightened.Cower(arms).ToClip()),
            way => way.WhenBelow("stoodUp", 0.5f).Fading(0.4f),
            way => way.WhenAbove("stoodUp", 0.5f).Fading(0.7f)
        );
        start.To(cower).WhenBelow("stoodUp", 0.5f).Fading(0.4f);
        move.To(cower).WhenBelow("stoodUp", 0.5f).WhenBelow("moveBlend", 0.1f).Fading(0.35f);
    }

    AnimatorState Between(AnimatorState state, Action<AnimatorTransition> there, Action<AnimatorTransition> back)
    {
        there(stand.To(state));
        back(state.To(stand));
        return state;
    }
}
