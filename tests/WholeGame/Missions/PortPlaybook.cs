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
                    m.Press(Key.Digit2);
                    m.Shoot("heavy");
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
}
