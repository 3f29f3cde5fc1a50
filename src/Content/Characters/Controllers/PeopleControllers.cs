using static AnimWeaponActionsSMB;

namespace Vaskel.Content.Characters;

/// <summary>The controllers of everybody on foot. Behaviour presets name them as their "animSet".</summary>
public static class PeopleControllers
{
    public static IEnumerable<AnimatorController> All()
    {
        (Activity, AnimationClip)[] activities =
        [
            (Activity.Explain, Talking.Explain().ToClip()),
            (Activity.Listen, Talking.Listen().ToClip()),
            (Activity.Sit, Resting.Sit().ToClip()),
            (Activity.Lean, Resting.Lean().ToClip()),
        ];
        var cower = Frightened.Cower().ToClip();
        return
        [
            Soldier(),
            Thug(),
            Civilian("Man", Gaits.Stroll, Gaits.Run),
            Civilian("Woman", Gaits.Light, Gaits.Run),
            Civilian("Old", Gaits.Aged, Gaits.Trot),
            Civilian("Stout", Gaits.Stroll, Gaits.Trot),
            Viewer("Viewer", Standing.AtEase()),
            Viewer("Viewer_MG", Armed.Watch()),
        ];

        AnimatorController Civilian(string name, Gait walk, Gait run)
        {
            var person = new Repertoire(name, Standing.AtEase(), walk, run.Walk().Do(Frightened.CoverHead), cower);
            foreach (var (activity, clip) in activities)
                person.Add(activity, clip);
            return person.Controller;
        }
    }

    // He fires only while he aims, and his reloading state is what fills his clip.
    static AnimatorController Soldier()
    {
        var soldier = new Repertoire(
            "Soldier",
            Armed.Watch(),
            Gaits.Stroll,
            Gaits.Run.Walk().Do(Armed.CarryLow),
            Stances(Armed.Aim),
            Armed.CarryLow
        );
        soldier
            .Controller.Float("aimWeight")
            .Bool("okToFire")
            .Trigger("trReload")
            .Float("breachType", -1)
            .Trigger("trBreachReact");
        soldier.Tense.With(
            new AnimWeaponActionsSMB
            {
                actionTypeOnEnter = AnimWeaponActionType.OKTOFIRE,
                actionTypeOnExit = AnimWeaponActionType.OKTOFIRE,
            }
        );
        var reload = soldier
            .Body.State("Reload", Stances(Armed.Reload))
            .With(new AnimWeaponActionsSMB { actionTypeOnEnter = AnimWeaponActionType.RELOAD });
        soldier.Tense.To(reload).When("trReload").Fading(0.25f);
        soldier.RunsFrom(reload).To(soldier.Tense).After().Fading(0.3f);
        soldier.Body.FromAny(soldier.Start).When("trBreachReact").Fading(0.08f);
        return soldier.Controller;

        static Motion Stances(Func<bool, Movement> kneeling) =>
            Motion.Along("stoodUp", (0, kneeling(true).ToClip()), (1, kneeling(false).ToClip()));
    }

    // For those who run at somebody, with a knife or a charge.
    static AnimatorController Thug()
    {
        var thug = new Repertoire(
            "Thug",
            Standing.AtEase(),
            Gaits.Brisk,
            Gaits.Run.Walk().Do(Gaits.Run.SwingArms),
            Fighting.Ready().ToClip()
        );
        thug.Controller.Trigger("trAttack");
        var stab = thug.Body.State("Stab", Fighting.Stab().ToClip());
        thug.Body.FromAny(stab).When("trAttack").Fading(0.15f);
        stab.To(thug.Tense).After().Fading(0.25f);
        return thug.Controller;
    }

    static AnimatorController Viewer(string name, Movement stand)
    {
        var controller = new AnimatorController(name);
        controller.Layer("Fullbody").State("Idle", stand.ToClip());
        return controller;
    }
}
