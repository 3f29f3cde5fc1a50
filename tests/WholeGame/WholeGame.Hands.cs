using Vaskel.Content;
using Vaskel.Content.Scenarios;

namespace Vaskel.Tests;

// For tests of the marksman himself, which need every movement of his hands.
sealed partial class WholeGame
{
    /// <summary>What is done with it takes effect in the next frame.</summary>
    public InputSource Hands => input;

    public static WeaponController Weapon => Player!.GetWeapon()!;

    /// <summary>The player alone above the empty valley, with his weapon drawn.</summary>
    /// <param name="weaponID">None for the rifle that he begins with.</param>
    public static WholeGame Practising(string weaponID = "", Action<ScenarioData>? change = null)
    {
        var scenario = new Scenario("sc_sr1", Lookout.Platform with { Pitch = 0 }, secondsUntilAlarm: 600).ToData();
        change?.Invoke(scenario);
        var game = Started();
        game.Guarded(() =>
        {
            game.WaitUntil(() => GameSessionController.Instance?.ActiveSession != null);
            GameSessionController.Instance!.CacheScenarioData("RegionSHP/sc_sr1.json", scenario);
            WeaponManager.Instance.SetEquippedWeaponOverride(weaponID);
            game.WaitUntil(static () => TutorialManager.Instance.GetActiveTutorial() != null);
            foreach (var lesson in (string[])["slowMo", "armour", "thermal"])
                TutorialManager.Instance.Consume(lesson); // or their buttons would stay away
            game.WaitForControl();
            game.WaitUntilReady();
        });
        return game;
    }

    /// <summary>Until a shot counts, and his arms have nothing to do but to hold the weapon.</summary>
    public void WaitUntilReady()
    {
        WaitUntil(
            () =>
                MouseAndKeys.CanHaveAimed
                && Weapon.IsBulletInChamber()
                && Weapon.CanFireNow()
                && Player!.GetAnimStateIDUpperbody() == AIAction_AttackerWeapon.animID_Upperbody_Aim,
            seconds: 10
        );
        Wait(0.15f); // the last motion fades out
    }

    /// <summary>The seconds of the game that go by until something holds.</summary>
    public float SecondsUntil(Func<bool> holds)
    {
        var start = Time.Now;
        WaitUntil(holds, seconds: 10);
        return (float)(Time.Now - start);
    }
}
