/*
 * Builds the animator controllers of people as graphs of states, which scripts steer through named
 * parameters. Soldiers, thugs and civilians start from a Repertoire, which brings calm life, alarm
 * and death, and add what is their own; the duellist, the captive and those who sit in vehicles
 * get a small layer built by hand. All puts them into one list together with the viewer's
 * controllers.
 */
using static AnimWeaponActionsSMB;

namespace Vaskel.Content.Characters;

/// <summary>The controllers of everybody on foot. Behaviour presets name them in "animSet".</summary>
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
        // Built once and used by every civilian as the tense motion, just as the clips above are
        // shared.
        var cower = Frightened.Cower().ToClip();
        return
        [
            Soldier("Soldier"),
            Soldier("Ranger", freezes: true),
            Thug(),
            Duellist(),
            Still("Driver", Riding.Drive(), Riding.Slump()),
            Still("Passenger", Riding.SitBack(), Riding.Slump()),
            Captive(),
            Civilian("Man", Gaits.Stroll, Gaits.Run, smokes: true),
            Civilian("Engineer", Gaits.Stroll, Gaits.Run, freezes: true),
            Civilian("Woman", Gaits.Light, Gaits.Run),
            Civilian("Old", Gaits.Aged, Gaits.Trot),
            Civilian("Stout", Gaits.Stroll, Gaits.Trot),
            .. ViewerControllers.All(),
        ];

        // Civilians run with their heads covered and cower once they have nowhere to go. They pass
        // no arms, so they swing them as they walk.
        AnimatorController Civilian(string name, Gait walk, Gait run, bool freezes = false, bool smokes = false)
        {
            var person = new Repertoire(
                name,
                Standing.AtEase(),
                walk,
                run.Walk().Do(Frightened.CoverHead),
                cower,
                freezes: freezes,
                smokes: smokes
            );
            // Smoking is missing here because the Repertoire adds it by itself if smokes is true.
            foreach (var (activity, clip) in activities)
                person.Add(activity, clip);
            return person.Controller;
        }
    }

    // A soldier fires only while he aims, and his magazine is filled by his reloading state.
    static AnimatorController Soldier(string name, bool freezes = false)
    {
        // CarryLow is passed for the arms as well as for the run, so the rifle stays in his hands
        // when he walks, halts or starts at a shot.
        var soldier = new Repertoire(
            name,
            Armed.Watch(),
            Gaits.Stroll,
            Gaits.Run.Walk().Do(Armed.CarryLow),
            Stances(Armed.Aim),
            Armed.CarryLow,
            freezes,
            smokes: !freezes // in the snow he has a scarf before his mouth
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
        // Reloading is entered only from the tense state, so a soldier on the run has to stop
        // before trReload takes effect.
        soldier.Tense.To(reload).When("trReload").Fading(0.25f);
        // If he has somewhere to go he breaks off and runs; otherwise he aims again when the clip
        // is over.
        soldier.RunsFrom(reload).To(soldier.Tense).After().Fading(0.3f);
        // A breach reuses the start at a shot, which leads on to running or aiming by itself.
        soldier.Body.FromAny(soldier.Start).When("trBreachReact").Fading(0.08f);
        AddAssault(soldier);
        AddEntrances(soldier);
        // Has to come last, because it gives a way down to the states that exist by then,
        // "Assault" and "Lie in wait" among them.
        AddDescents(soldier);
        return soldier.Controller;

        // Takes the kneeling clip at stoodUp 0 and the standing one at 1.
        static Motion Stances(Func<bool, Movement> kneeling) =>
            Motion.Along("stoodUp", (0, kneeling(true).ToClip()), (1, kneeling(false).ToClip()));
    }

    // Who fires on the run aims ahead or to a side. From a target behind him he just runs away.
    static void AddAssault(Repertoire soldier)
    {
        // aimFB begins at 1, which is firing straight ahead; at -1 the target is behind him and he
        // carries the rifle low.
        soldier.Controller.Bool("runAndGun").Float("aimLR").Float("aimFB", 1);
        var assault = soldier
            .Body.State(
                "Assault",
                Motion.Over(
                    "aimLR",
                    "aimFB",
                    (0, 1, Firing(0)),
                    (-1, 0, Firing(-80)),
                    (1, 0, Firing(80)),
                    (0, -1, Gaits.Assault.Walk().Do(Armed.CarryLow).ToClip())
                )
            )
            .With(new RunAndGunSMB());
        soldier.Run.To(assault).When("runAndGun").Fading(0.2f);
        // Like running, the assault ends in coming to rest when moveBlend falls below 0.1.
        soldier.ArrivesFrom(assault);

        static AnimationClip Firing(float yaw) => Gaits.Assault.Walk().Do(Armed.FireTowards(yaw)).ToClip();
    }

    // The script turns the soldier by the entrance's angle, and its clip turns him back.
    static void AddEntrances(Repertoire soldier)
    {
        soldier
            .Controller.Float("spawnType")
            .Int("animMotionType")
            .Trigger("trSpawn")
            .Trigger("trSpawnWithWait")
            .Trigger("trStepOut");
        var angles = MessagerAction_Spawn.spawnBehaviours.Select(entrance => entrance.angle).ToList();
        // Entrances with the same angle share a clip. Angles of 0, 90 and 0 would give two clips:
        // one that rises, and one that steps out by -90.
        var clips = angles
            .Distinct()
            .ToDictionary(
                angle => angle,
                angle => (angle == 0 ? Entrances.Rise() : Entrances.StepOut(-angle)).ToClip()
            );
        // The position along spawnType is the index in spawnBehaviours, so the order of that list
        // decides which entrance plays.
        var each = Motion.Along(
            "spawnType",
            [.. angles.Select((angle, index) => ((float)index, (Motion)clips[angle]))]
        );
        var enter = soldier.Body.State("Enter", each).With(InPlace());
        // The same motion at speed 0 holds him in its first pose until trStepOut. He stays in
        // place on leaving too, since "Enter" follows and goes back to normal movement when it
        // ends.
        var wait = soldier.Body.State("Lie in wait", each).AtSpeed(0).With(InPlace(andAfter: true));
        soldier.Body.FromAny(enter).When("trSpawn").Fading(0);
        soldier.Body.FromAny(wait).When("trSpawnWithWait").Fading(0);
        // Needs no fade, as both states start from the same pose.
        wait.To(enter).When("trStepOut").Fading(0);
        enter.To(soldier.Tense).After(0.9f).Fading(0.25f);
    }

    // A soldier in a helicopter's door takes the rope; one on a truck jumps.
    static void AddDescents(Repertoire soldier)
    {
        soldier.Controller.Float("abseilBlend").Trigger("trAbseil");
        // Copied before the two descents are added, so that neither of them gets a transition into
        // a descent.
        var standing = soldier.Body.states.ToList();
        var (abseil, jump) = (Descent(Riding.Abseil()), Descent(Riding.JumpDown()));
        // Each state gets its own transition because the way down depends on where he is: from
        // "Lie in wait" he abseils, from elsewhere he jumps. "Death" is left out, so trAbseil
        // cannot raise a dead man.
        foreach (var state in standing.Where(static state => state.name != "Death"))
            state.To(state.name == "Lie in wait" ? abseil : jump).When("trAbseil").Fading(0.15f);

        AnimatorState Descent(Movement way)
        {
            var state = soldier.Body.State(way.Name, way.ToClip()).With(InPlace());
            state.To(soldier.Tense).After(0.95f).Fading(0.25f);
            return state;
        }
    }

    /// <summary>
    /// Switches the motion type to in place while a state lasts; andAfter keeps it so for the state
    /// that follows.
    /// </summary>
    static AnimMotionSMB InPlace(bool andAfter = false) =>
        new()
        {
            motionTypeOnEnter = AnimMotionSMB.AnimMotionType.INPLACE,
            motionTypeOnExit = andAfter ? AnimMotionSMB.AnimMotionType.INPLACE : AnimMotionSMB.AnimMotionType.NORMAL,
        };

    // His rifle follows his aim, so the layer lets the upper body twist.
    static AnimatorController Duellist()
    {
        // Knows only trDeath, so he lies in wait until he is hit, and nothing leads out of
        // "Death".
        var controller = new AnimatorController("Duellist").Trigger("trDeath");
        var body = controller.Layer("Fullbody").WithIk();
        var idle = body.State("Idle", Armed.LieInWait().ToClip());
        idle.To(body.State("Death", Frightened.TakeHit().ToClip())).When("trDeath").Fading(0.1f);
        return controller;
    }

    // For people who stay as they are, whatever happens.
    static AnimatorController Still(string name, Movement living, Movement dying)
    {
        var controller = new AnimatorController(name).Trigger("trDeath");
        var body = controller.Layer("Fullbody");
        body.State("Idle", living.ToClip()).To(body.State("Death", dying.ToClip())).When("trDeath").Fading(0.1f);
        return controller;
    }

    // The captive lowers his hands when the script sets him free.
    static AnimatorController Captive()
    {
        var captive = new AnimatorController("Captive").Trigger("trDeath").Trigger("trFreed");
        var body = captive.Layer("Fullbody");
        var held = body.State("Idle", Frightened.Captive().ToClip());
        held.To(body.State("Free", Standing.AtEase().ToClip())).When("trFreed").Fading(0.8f);
        // Death comes from any state here, because he may be held or already free when he is hit.
        body.FromAny(body.State("Death", Frightened.TakeHit().ToClip())).When("trDeath").Fading(0.1f);
        return captive;
    }

    // For people who run at somebody with a knife or a charge.
    static AnimatorController Thug()
    {
        // When alarmed he stands ready to fight instead of cowering, and he swings his arms as he
        // runs.
        var thug = new Repertoire(
            "Thug",
            Standing.AtEase(),
            Gaits.Brisk,
            Gaits.Run.Walk().Do(Gaits.Run.SwingArms),
            Fighting.Ready().ToClip()
        );
        thug.Controller.Trigger("trAttack");
        var stab = thug.Body.State("Stab", Fighting.Stab().ToClip());
        // An attack may interrupt whatever he is doing. Afterwards he is tense again, and from
        // there he runs on if moveBlend is above 0.1.
        thug.Body.FromAny(stab).When("trAttack").Fading(0.15f);
        stab.To(thug.Tense).After().Fading(0.25f);
        thug.Controller.Trigger("trPlant");
        var plant = thug.Body.State("Plant", Fighting.PlantCharge().ToClip());
        // Planting works like the stab, with slower fades.
        thug.Body.FromAny(plant).When("trPlant").Fading(0.3f);
        plant.To(thug.Tense).After().Fading(0.4f);
        return thug.Controller;
    }
}
