/*
 * Scripts for the missions whose IDs begin with PRT, each a set of lambdas that drive a Marksman.
 * Playbook finds the class by reflection, reads the list once and keeps the tactics by mission ID.
 * Nothing in a lambda runs before its mission is played, so it may ask for people who appear only
 * later. The order of the steps is part of a tactic. The helpers at the end hold what several
 * steps share: waiting for a target, choosing where to hit it and giving up once the mission is
 * over.
 */
using Vaskel.Content;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>
/// Must keep a constructor without parameters, as Playbook creates it through Activator.
/// </summary>
sealed class PortPlaybook : Playbook
{
    /// <summary>
    /// A mission may be listed only once among the playbooks: ToDictionary throws on a second
    /// entry, and then no tactic at all can be looked up.
    /// </summary>
    protected override Tactic[] Tactics =>
        [
            new("PRT/sr1")
            {
                Win = m =>
                {
                    DropTheLoad(m);
                    m.Shoot("round", "road");
                    // The second load has no Person at first, so its place can be asked for only
                    // after this.
                    m.WaitUntil(() => Person("nextLoad") != null);
                    m.WaitFor("nextLoad", Apron.At(15.4f, 100).Position, within: 3);
                    m.Shoot("nextLoad");
                },
                Try = DropTheLoad,
                Lose = m =>
                {
                    // The same target as in DropTheLoad, but shot at another place on its way, 4
                    // instead of 15.4.
                    m.WaitFor("load", Apron.At(4, 100).Position);
                    m.Shoot("load");
                },
            },
            new("PRT/sr2")
            {
                Win = m =>
                {
                    // Only the winning way waits for the car; a beginner shoots the same four
                    // people without it, and the loser leaves out the courier.
                    m.WaitFor("car", Apron.At(98, 98).Position, within: 2);
                    OneAfterAnother(m, "chauffeur", "gate", "keeper", "courier");
                },
                Try = m => OneAfterAnother(m, "chauffeur", "gate", "keeper", "courier"),
                Lose = m => OneAfterAnother(m, "chauffeur", "gate", "keeper"),
            },
            new("PRT/sr3")
            {
                Win = m =>
                {
                    m.Shoot("shield1");
                    ShootInTheLegs(m, "heavy1");
                    ShootInTheLegs(m, "heavy2");
                    m.Shoot("shield2", "shield3");
                    m.Shoot("shield4");
                    ShootInTheLegs(m, "heavy3");
                    m.Shoot("shield5", "shield6");
                    // The quartermaster is only the signal here: once he is within 2 of this spot,
                    // the shot goes to the spare.
                    m.WaitFor("quartermaster", Wharf.At(-52, 223).Position, within: 2);
                    m.Shoot("spare");
                },
                Try = m =>
                {
                    m.Shoot("shield1");
                    ShootInTheLegs(m, "heavy1");
                    m.Shoot("shield2", "shield3");
                    ShootInTheLegs(m, "heavy2");
                    m.Shoot("shield3", "shield4");
                    ShootInTheLegs(m, "heavy3");
                    m.Shoot("shield5", "shield6");
                    m.WaitFor("quartermaster", Wharf.At(-52, 223).Position, within: 2);
                    m.Shoot("spare");
                },
            },
            new("PRT/sr4")
            {
                Win = m =>
                {
                    // Gives rocket1 to rocket6. Losing stops after these and leaves both helms
                    // alone.
                    OneAfterAnother(m, [.. Enumerable.Range(1, 6).Select(i => $"rocket{i}")]);
                    OneAfterAnother(m, "asternHelm", "aheadHelm");
                },
                Lose = m => OneAfterAnother(m, [.. Enumerable.Range(1, 6).Select(i => $"rocket{i}")]),
            },
            new("PRT/sg1")
            {
                Win = m =>
                {
                    // Goes through stowaway00 and stowaway01 up to stowaway50 and stowaway51. A
                    // pair may take both shells, hence the key after each.
                    for (var pair = 0; pair < 6; pair++)
                    {
                        ShootFromNearby(m, $"stowaway{pair}0");
                        ShootFromNearby(m, $"stowaway{pair}1");
                        m.Wait(1);
                        m.Press(Key.R);
                    }
                },
                Try = m => m.Reach = 14,
            },
            new("PRT/pt1")
            {
                Win = m =>
                {
                    OneAfterAnother(m, "west1", "west2", "west3", "west4", "end", "cross", "east");
                    m.Press(Key.R);
                    ShootInTheLegs(m, "foreman");
                },
                Try = m =>
                {
                    // Shoots whoever shows until the foreman is there, who then needs shots in the
                    // legs.
                    m.ShootUntil(() => Person("foreman") != null);
                    ShootInTheLegs(m, "foreman");
                },
            },
            new("PRT/mg1") { Win = m => m.Shoot("helm") },
            new("PRT/mg2") { Win = m => m.Shoot("pilot0") },
            new("PRT/ve1")
            {
                Win = m =>
                {
                    // Each drum waits for the first of its group: quay0, corner0, then rail0.
                    m.WaitUntil(() => Person("quay0") != null);
                    m.Shoot("drum1", "quay");
                    m.WaitUntil(() => Person("corner0") != null);
                    m.Shoot("drum2", "corner");
                    m.WaitUntil(() => Person("rail0") != null);
                    m.Shoot("drum3");
                },
            },
            new("PRT/hg1")
            {
                Win = m => m.Shoot("mate"),
                Try = m =>
                {
                    m.AimsAtHeads = true;
                    m.Shoot("mate");
                },
                Lose = m => OneAfterAnother(m, "mate", "watch", "above", "behind", "sentry", "captor0"),
            },
            new("PRT/bb1")
            {
                Lose = m =>
                    OneAfterAnother(m, "marksman1", "marksman2", "trooper", "marksman3", "lifeguard", "marksman4"),
            },
        ];

    static void DropTheLoad(Marksman m)
    {
        m.WaitFor("load", Apron.At(15.4f, 100).Position);
        m.Shoot("load");
    }

    /// <summary>
    /// Makes a call of its own for each name, so the order given is the order of the shots.
    /// </summary>
    static void OneAfterAnother(Marksman marksman, params string[] names)
    {
        foreach (var name in names)
            marksman.Shoot(name);
    }

    /// <summary>With two shells he can't afford a far shot, or one at a head.</summary>
    static void ShootFromNearby(Marksman marksman, string name)
    {
        // This wait can also end because the mission did, so the null check after it has to stay.
        marksman.WaitUntil(() => Person(name) != null);
        if (Person(name) is not { } man) // the mission is over
            return;
        // Aims 0.35 below the head, so at 1.35 for a head at 1.7. The place is a function because
        // he moves.
        if (!man.IsDead())
            marksman.ShootAt(() => HeadOf(man) - Vector3.UnitY * 0.35f, when: IsNear, of: man);
        if (!man.IsDead())
            marksman.Shoot(name);

        // Measured from Hold.Aft, not from the marksman.
        bool IsNear() => Bearing.Distance(man.Transform.Position, Hold.Aft.Position) < 14;
    }

    /// <summary>
    /// Fires again and again at the middle of the right thigh until he is dead. The check of IsOver
    /// keeps it from looping forever when the mission ends first.
    /// </summary>
    static void ShootInTheLegs(Marksman marksman, string name)
    {
        marksman.WaitUntil(() => Person(name) != null);
        if (Person(name) is not { } man)
            return;
        while (!man.IsDead() && !Marksman.IsOver)
            marksman.ShootAt(() => Blend.Linear(Bone("R_Leg"), Bone("R_Leg_Lower"), 0.5f), of: man);

        // Throws if the figure has no bone of that name.
        Vector3 Bone(string bone) => man.Transform.FindBelow(bone)!.Position;
    }
}
