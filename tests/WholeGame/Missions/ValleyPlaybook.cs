/*
 * Scripts for the missions whose IDs begin with SHP, gathered by Playbook in the same dictionary
 * as those of the other regions. Most of them turn on timing: they wait until somebody or
 * something reaches a place, then shoot at a person or thing nearby. The helpers measure people
 * who are already there and don't wait for them.
 */
using Vaskel.Content;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

sealed class ValleyPlaybook : Playbook
{
    protected override Tactic[] Tactics =>
        [
            new("SHP/sr1")
            {
                Win = m => m.Shoot("collector"),
                Try = m => m.Shoot("collector"),
                Lose = static m =>
                {
                    m.Miss(); // is forgiven
                    m.Miss();
                },
            },
            new("SHP/sr2")
            {
                Win = m => m.ShootAt(() => ChestOf("keeper"), when: () => Apart("keeper", "mate") < 1.35f),
            },
            new("SHP/sr3")
            {
                Win = m =>
                {
                    // The sentry near the trailer, and later the runner near the tank, give the
                    // moment for the shot. Firing earlier would miss them.
                    m.WaitFor("sentry", Farm.Trailer.Position, within: 4);
                    m.Shoot("trailer");
                    m.Shoot("pump");
                    m.WaitFor("runner", Farm.Tank.Position, within: 4);
                    m.Shoot("tank");
                    m.WaitFor("truck", Farm.Track(6).Position);
                    m.Shoot("gate");
                },
            },
            new("SHP/sr5") { Lose = static _ => { } },
            new("SHP/sn1")
            {
                Win = ShootBesideTheLine,
                Try = ShootBesideTheLine,
                Lose = m => m.Shoot("sergeant"),
            },
            new("SHP/mg2")
            {
                Win = m =>
                {
                    // The convoy is stopped in two parts: the lead at 9 on the track, the rear at
                    // 17.
                    m.WaitFor("lead", Farm.Track(9).Position, within: 2.5f);
                    m.Shoot("leadDriver", "first");
                    m.WaitFor("rear", Farm.Track(17).Position, within: 3);
                    m.Shoot("rearDriver");
                },
            },
            new("SHP/bb1")
            {
                Win = m =>
                {
                    Array.ForEach(["van", "reserve0", "reserve1", "reserve2", "escort"], name => m.Shoot(name));
                    m.ShootInTheHead("voss");
                },
            },
        ];

    /// <summary>
    /// Losing shoots the same sergeant without this wait, so the place where he falls decides the
    /// mission.
    /// </summary>
    static void ShootBesideTheLine(Marksman m)
    {
        m.WaitFor("sergeant", Market.SouthEast.Position);
        m.Shoot("sergeant");
    }

    /// <summary>
    /// Throws if nobody of that name is there.
    /// </summary>
    static Vector3 ChestOf(string who) => HeadOf(Person(who)!) - Vector3.UnitY * 0.3f;

    /// <summary>
    /// In SHP/sr2 the shot at the keeper waits until this is below 1.35, so that the mate stands
    /// close to him.
    /// </summary>
    static float Apart(string one, string other) =>
        Bearing.Distance(Person(one)!.Transform.Position, Person(other)!.Transform.Position);
}
