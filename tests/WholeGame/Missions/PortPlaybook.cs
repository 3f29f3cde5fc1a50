using Vaskel.Content;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

sealed class PortPlaybook : Playbook
{
    protected override Tactic[] Tactics =>
        [
            new("PRT/sr1")
            {
                Win = m =>
                {
                    m.WaitFor("load", Apron.At(15.4f, 100).Position);
                    m.Shoot("load");
                },
                Lose = m =>
                {
                    m.WaitFor("load", Apron.At(4, 100).Position);
                    m.Shoot("load");
                },
            },
            new("PRT/sr2")
            {
                Win = m =>
                {
                    m.WaitFor("car", Apron.At(98, 98).Position, within: 2);
                    m.Shoot("chauffeur");
                },
                Lose = m => m.Wait(1),
            },
            new("PRT/sr3")
            {
                Win = m =>
                {
                    m.Shoot("shield1");
                    ShootInTheLegs(m, "heavy1");
                    ShootInTheLegs(m, "heavy2");
                },
            },
            new("PRT/sr4") { Lose = m => m.Wait(1) },
            new("PRT/sg1")
            {
                Win = m =>
                {
                    for (var container = 0; container < Hold.Mouths.Length; container++)
                    {
                        m.Shoot($"stowaway{container}0", $"stowaway{container}1");
                        m.Wait(1);
                        m.Press(Key.R);
                    }
                },
            },
            new("PRT/pt1")
            {
                Win = m =>
                {
                    foreach (var lot in (string[])["west1", "west2", "west3", "west4", "end", "cross", "east"])
                        m.Shoot(lot);
                    m.Press(Key.R);
                    ShootInTheLegs(m, "foreman");
                },
            },
            new("PRT/mg1") { Win = m => m.Shoot("helm") },
            new("PRT/mg2") { Win = m => m.Shoot("pilot0") },
            new("PRT/ve1")
            {
                Win = m =>
                {
                    m.WaitUntil(() => Person("quay0") != null);
                    m.Shoot("drum1", "quay");
                    m.WaitUntil(() => Person("corner0") != null);
                    m.Shoot("drum2", "corner");
                    m.WaitUntil(() => Person("rail0") != null);
                    m.Shoot("drum3");
                },
            },
            new("PRT/hg1") { Win = m => m.Shoot("mate"), Lose = m => m.Shoot("watch") },
            new("PRT/bb1")
            {
                Lose = m =>
                {
                    foreach (var name in (string[])["marksman1", "marksman2", "trooper", "bodyguard"])
                        m.Shoot(name);
                },
            },
        ];

    static void ShootInTheLegs(Marksman marksman, string name)
    {
        marksman.WaitUntil(() => Person(name) != null);
        var man = Person(name)!;
        while (!man.IsDead() && !Marksman.IsOver)
            marksman.ShootAt(() => Blend.Linear(Bone("R_Leg"), Bone("R_Leg_Lower"), 0.5f));

        Vector3 Bone(string bone) => man.Transform.FindBelow(bone)!.Position;
    }
}
