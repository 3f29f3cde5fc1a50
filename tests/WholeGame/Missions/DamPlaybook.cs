/*
 * Holds what the marksman does in each mission of the region DAM. Marksman runs a tactic's Win or
 * Try first and then shoots whoever is left, so an entry needs only the opening moves, or just a
 * Reach; after Lose he only waits for the end. The helpers wait on the positions of living
 * figures, so that a shot comes when it hits the right people and spares the engineers.
 */
using Vaskel.Content;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

sealed class DamPlaybook : Playbook
{
    const float InTheOpen = -160; // on the road to the gate
    const float Blast = 5; // metres, of a cabinet

    protected override Tactic[] Tactics =>
        [
            new("DAM/sr1") { Win = m => m.Shoot("major"), Try = m => m.Shoot("major") },
            new("DAM/sr2") { Win = m => Array.ForEach(["bomber00", "bomber10"], bomber => SetOffCharge(m, bomber)) },
            new("DAM/sr3")
            {
                Win = m =>
                {
                    BlowUpWithGuard(m, "cabinet3", "smoker");
                    m.Shoot("guard");
                    BlindTheRadar(m);
                },
                Try = BlindTheRadar,
                Lose = m => m.Shoot("cabinet1"),
            },
            new("DAM/sr4")
            {
                Win = LookForWarmth,
                Try = LookForWarmth,
                Lose = m => m.Shoot("dummy0"),
            },
            new("DAM/mg2") { Win = m => BlowUpWithGuard(m, "cabinet1", "left") },
            new("DAM/hg1")
            {
                Win = LetTheEngineersPass,
                Lose = m => Array.ForEach(["ranger", "engineer"], who => m.Shoot(who)),
            },
            new("DAM/sg1") { Win = m => m.Reach = 11, Try = m => m.Reach = 14 },
            new("DAM/ch1") { Win = ShootThePlates, Try = ShootThePlates },
            new("DAM/bb1")
            {
                Win = m =>
                {
                    m.Shoot("ranger");
                    // Each round fires one shot, so a miss is followed by another try, and a pilot
                    // who falls drops out of Living.
                    while (!Marksman.IsOver && Living("holm").FirstOrDefault() is { } holm)
                        ShootWhileItHovers(m, holm);
                },
            },
        ];

    static IEnumerable<AIBrain> Living(string name) =>
        AIBrainManager
            .Instance.LivingBrains()
            .Where(brain =>
                brain.Running && brain.GetScenarioSpawn()?.instanceID.StartsWith(name, StringComparison.Ordinal) == true
            );

    /// <summary>
    /// False when nobody of that name is alive; thing is looked up only if somebody is, and must
    /// then exist.
    /// </summary>
    static bool IsNear(string who, string thing, float metres) =>
        Living(who)
            .Any(person => Vector3.Distance(person.Transform.Position, Person(thing)!.Transform.Position) < metres);

    static void ShootWhileItHovers(Marksman m, AIBrain pilot)
    {
        const float stride = 0.08f; // metres a frame
        var last = Vector3.Zero;
        // Arguments are evaluated from left to right, so this compares the head's former place
        // with the new one and stores the new one. It runs only in frames when the sight is on
        // him; after a gap the distance covers several frames and is likely too long.
        m.ShootAt(
            () => HeadOf(pilot),
            when: () => Vector3.Distance(last, last = HeadOf(pilot)) < stride && Marksman.Sees("holm")
        );
    }

    static void SetOffCharge(Marksman m, string bomber)
    {
        m.WaitUntil(() => Living(bomber).Any(man => man.Transform.Position.Z > InTheOpen));
        m.ShootAt(() => Person(bomber)!.Transform.Position + Vector3.UnitY * 1.05f);
    }

    /// <summary>
    /// Keeps a metre in hand on both sides of the blast: the guard must be within 4 metres, and no
    /// engineer within 6.
    /// </summary>
    static void BlowUpWithGuard(Marksman m, string cabinet, string guard) =>
        m.ShootAt(
            () => Person(cabinet)!.Transform.Position + Vector3.UnitY,
            when: () => IsNear(guard, cabinet, Blast - 1) && !IsNear("engineer", cabinet, Blast + 1)
        );

    static void BlindTheRadar(Marksman m)
    {
        while (!Marksman.IsOver)
        {
            // Both are asked again below, because the wait also ends when the mission is over.
            m.WaitUntil(() => Deserted() != null || Marksman.Sees("guard"));
            if (Marksman.Sees("guard"))
                m.Shoot("guard");
            else if (Deserted() is { } cabinet)
                m.Shoot(cabinet);
        }

        // Asks for 8 metres, more than BlowUpWithGuard does, as Shoot doesn't look out for
        // engineers while it aims.
        static string? Deserted() =>
            Living("cabinet")
                .Select(cabinet => cabinet.GetScenarioSpawn()!.instanceID)
                .FirstOrDefault(cabinet => !IsNear("engineer", cabinet, Blast + 3));
    }

    static void ShootThePlates(Marksman m) =>
        Array.ForEach([.. Enumerable.Range(1, 10)], plate => m.Shoot($"plate{plate}"));

    static void LookForWarmth(Marksman m)
    {
        m.LookAt(() => Lake.Posts[4].Position);
        // The key is tapped by Observe, which runs in every step of this wait.
        m.WaitUntil(() => PlayerController.GetHUDZoomSlider()!.GetIsThermalActive(), seconds: 15); // the lesson has him do it
    }

    static void LetTheEngineersPass(Marksman m)
    {
        while (!Marksman.IsOver)
        {
            // All holds for an empty list too, so once no engineer is alive a living ranger is
            // enough.
            m.WaitUntil(() =>
                Living("ranger").Any()
                && Living("engineer").All(engineer => engineer.Transform.Position.Z < Hall.Desk.Position.Z + 1)
            );
            if (Living("ranger").FirstOrDefault() is { } ranger)
                m.Shoot(ranger.GetScenarioSpawn()!.instanceID);
        }
    }
}
