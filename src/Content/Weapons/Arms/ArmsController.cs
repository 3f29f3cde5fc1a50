/*
 * Assembles an animator controller for one weapon hold. For declares the parameters, then fills a
 * body layer and, over it, an arms layer masked to the spine. Game code drives both through the
 * same parameters: triggers start one-off moves, switches hold a state for as long as they are on,
 * and numbers mix clips. States and blends refer to parameters by string, so a renamed parameter
 * must be changed wherever it is used.
 */
namespace Vaskel.Content.Weapons;

/// <summary>The marksman's animator controller for a kind of weapon: a layer for his body, one for his arms.</summary>
public static class ArmsController
{
    static readonly string[] triggers =
    [
        "trAim",
        "trFire",
        "trKillShot",
        "trKillPlayer",
        "trCutscene",
        "trCutsceneOutro",
        "trBreach",
        "trBreachContinue",
    ];
    static readonly string[] switches =
    [
        "bolt",
        "reload",
        "reloadTactical",
        "holster",
        "draw",
        "idle",
        "armsDown",
        "preventUpperBody",
        "animShowLegs",
        "animMainCamera",
    ];
    static readonly string[] blends =
    [
        "blendADS",
        "blendArmsDown",
        "blendIdleMove",
        "blendIdleMoveUpperbody",
        "blendMoveAndFire",
        "blendWalkRun",
        "idleType",
        "moveSync",
        "FootstepCurve",
    ];

    public static AnimatorController For(Hold hold)
    {
        // These three are declared apart from the lists because they start at other values than
        // off or 0. A reloadSpeed of 0, for one, would freeze the reloads on their first frame.
        var controller = new AnimatorController($"ARMS_{hold.Name}")
            .Bool("allowAimMovement", true)
            .Float("CurveAimWeight", 1)
            .Float("reloadSpeed", 1);
        Array.ForEach(triggers, name => controller.Trigger(name));
        Array.ForEach(switches, name => controller.Bool(name));
        Array.ForEach(blends, name => controller.Float(name));
        AddBody(controller.Layer("Fullbody"), new BodyClips(hold));
        AddArms(controller.Layer("Upperbody", mask: "Spine"), hold);
        return controller;
    }

    static void AddBody(AnimatorLayer layer, BodyClips clips)
    {
        var stand = clips.Stand();
        var move = layer.State("Move", Motion.Along("blendIdleMove", (0, stand), (1, clips.Walk())));
        var cutscene = layer.State("Cutscene", stand);
        var outro = layer.State("Cutscene_Outro", stand);
        var breach = layer.State("Breach_Enter", clips.BreachEnter()).With(Unaimed());
        var advance = layer.State("Breach_Advance", clips.BreachAdvance());

        // KillShot and Death have no transition of their own that leads out. They end only when a
        // rule from any state fires, such as trAim, which cuts straight back to Move.
        layer.FromAny(layer.State("KillShot", clips.KillShot())).When("trKillShot").Fading(0);
        layer.FromAny(layer.State("Death", clips.Death()).With(Unaimed())).When("trKillPlayer").Fading(0.1f);
        layer.FromAny(move).When("trAim").Fading(0);
        layer.FromAny(outro).When("trCutsceneOutro");
        // Cutscene and breach can begin only from Move, and each finds its way back there by
        // running out.
        move.To(cutscene).When("trCutscene");
        move.To(breach).When("trBreach");
        cutscene.To(move).After();
        outro.To(move).After();
        breach.To(advance).After();
        advance.To(move).After();

        static AnimPlayerActionSMB Unaimed() => new() { aimTypeOnEnter = AnimPlayerActionSMB.AimType.NOAIMING };
    }

    static void AddArms(AnimatorLayer layer, Hold hold)
    {
        var gestures = new Gestures(hold);
        var lowered = gestures.Lowered().ToClip();
        // A blend inside a blend: walking is mixed in at the hip first, then Raising mixes the
        // result with the raised poses, and blendArmsDown lowers the whole.
        var atHip = Motion.Along("blendIdleMoveUpperbody", (0, gestures.Aim().ToClip()), (1, gestures.Walk().ToClip()));
        var aim = layer.State(
            "Aim",
            Motion.Along("blendArmsDown", (0, Raising(atHip, gestures.Steady())), (1, lowered))
        );
        var fire = layer.State("Fire", Raising(gestures.Fire().ToClip(), gestures.Fire()));
        layer.FromAny(fire).When("trFire").Fading(0.02f);
        // Lets a new shot restart the clip while the last one is still playing.
        fire.To(fire).When("trFire").Fading(0.02f);
        fire.To(aim).After().Fading(0.06f);
        // Also from the state itself: an unused trigger would cut the next shot short.
        layer.FromAny(aim).When("trAim").Fading(0);
        aim.To(aim).When("trAim").Fading(0);

        // The actions wait for these states to end, so they are left only when their switch goes off.
        if (hold.Mechanism == Mechanism.Bolt)
            While("bolt", layer.State("Bolt", gestures.Bolt().ToClip()));
        // reloadSpeed scales the clip: at 2 it takes half the time. The state still lasts until
        // the switch goes off.
        While("reload", layer.State("Reload", gestures.Reload().ToClip()).AtSpeed(1, "reloadSpeed"));
        While(
            "reloadTactical",
            layer.State("ReloadTactical", gestures.TacticalReload().ToClip()).AtSpeed(1, "reloadSpeed")
        );
        While(
            "idle",
            layer.State(
                "Idle",
                Motion.Along("idleType", (0, gestures.Regrip().ToClip()), (1, gestures.Inspect().ToClip()))
            )
        );
        While("armsDown", layer.State("ArmsDown", lowered), fade: 0.3f);

        // These two states run to their ends by themselves.
        var (holster, draw) = (
            layer.State("Holster", gestures.Holster().ToClip()),
            layer.State("Draw", gestures.Draw().ToClip())
        );
        // holster is a switch and this rule holds from any state, so it must be off again before
        // Draw begins, or Holster would start over.
        layer.FromAny(holster).When("holster").Fading(0.08f);
        holster.To(draw).After().Fading(0);
        draw.To(aim).After().Fading(0.06f);

        // Entered from Aim alone. If reload goes on during a shot, Fire first runs out into Aim,
        // and only then does the reload begin.
        void While(string parameter, AnimatorState state, float fade = 0.1f)
        {
            aim.To(state).When(parameter).Fading(fade);
            state.To(aim).Unless(parameter).Fading(fade);
        }
    }

    /// <summary>
    /// The steps are uneven so that the weapon eases in and out: the first quarter of blendADS
    /// raises it by 0.16, the second by 0.34. Between two points their clips are mixed, so 0.125 is
    /// half hip and half the 0.16 pose.
    /// </summary>
    static Motion Raising(Motion atHip, Gesture raised) =>
        Motion.Along(
            "blendADS",
            (0, atHip),
            (0.25f, raised.ToClip(0.16f)),
            (0.5f, raised.ToClip(0.5f)),
            (0.75f, raised.ToClip(0.84f)),
            (1, raised.ToClip(1))
        );
}
