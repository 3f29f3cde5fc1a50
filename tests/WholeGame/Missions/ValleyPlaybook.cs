namespace Vaskel.Tests;

sealed class ValleyPlaybook : Playbook
{
    protected override Tactic[] Tactics => [new("SHP/sr1") { Win = m => m.Shoot("paymaster") }];
}
