using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The last mission: Holm's gunship comes over the crest at the player; his rangers fire from below.</summary>
static class Commander
{
    const string Film = "OverTheLake";
    const string LastFilm = "IntoTheCamp";
    const string Ship = "gunship";
    const float Toughness = 9;
    const float Fall = 9; // seconds from his death until the wreck has burnt for a moment

    static readonly Place lake = At(-20, 52, 150);

    public static Scenario Make()
    {
        var holm = Target("holm", "Holm").Called("TX_Name_Holm").Tough(Toughness);
        var gunship = new Gunship(
            Ship,
            holm,
            crashSite: At(-10, 0, -108),
            lake,
            At(4, 38, -52),
            At(-20, 40, -44),
            At(24, 42, -50),
            At(-6, 33, -80)
        )
            .Flying(0, 1, At(-12, 48, 80), At(-3, 45, 10), At(6, 42, -26))
            .Flying(2, 3, At(-12, 47, -72), At(16, 47, -74))
            .Strafing(1, seconds: 6, At(26, 41, -66), At(8, 44, -96), At(-14, 41, -76));
        Figure[] rangers = [Ranger(1, -24), Ranger(2, 8), Ranger(3, -10)];
        // The last shot is one objective, and watching him fall is the other.
        var scenario = new Scenario("sc_bb1", Vantages.Bay, secondsUntilAlarm: 9) { Objectives = 2 };
        var (film, lastFilm) = (new Cutscene(Film), new Cutscene(LastFilm));
        scenario.Add([
            gunship,
            .. gunship.Hovering(seconds: 5),
            .. rangers,
            Target("portrait", "HolmOnFoot").Later().InStory(Stance.HandsBehindBack),
            Spotter(),
            film,
            lastFilm,
            When(Start).Then(film.Play, gunship.HitsOneIn(16)),
            When(film.IsOver).Then(Tag(holm), Radio("TX_Radio_Holm_Comes")),
            When(Start).After(12).Unless(holm.Dies).Then(Radio("TX_Radio_Holm_Cockpit")),
            When(Start).After(18).Unless(holm.Dies).Then(Radio("TX_Radio_Holm_Spins")),
            When(Start)
                .After(26)
                .Unless(holm.Dies)
                .Then([
                    Radio("TX_Radio_Holm_Rangers"),
                    .. rangers.SelectMany(ranger => (Effect[])[Enter(ranger, "ambush"), Tag(ranger)]),
                ]),
            When(Start).After(80).Unless(holm.Dies).Then(gunship.HitsOneIn(10), Radio("TX_Radio_Holm_Range")),
            When(holm.Dies).Then([.. rangers.Select(Remove), lastFilm.Play]),
            When(holm.Dies).After(Fall).Then(Objective),
        ]);
        return scenario;
    }

    /// <summary>Before the gunship's open cockpit as it comes over the lake, and ahead of it to the crest.</summary>
    public static SceneObject Flight()
    {
        var eyes = Vantages.Bay.Position + Vector3.UnitY * 3;
        return Cutscene.Flight(
            Film,
            (0, lake.Position + new Vector3(9, -1, -22), Flown(0)),
            (1.5f, Flown(1.5f) + new Vector3(4, 0, -12), Flown(1.5f)),
            (3, Flown(3) + new Vector3(-2.5f, -0.4f, -9), Flown(3)),
            (4.2f, Blend.Linear(Flown(4.2f), eyes, 0.45f), Flown(4.2f)),
            (5.4f, eyes, Flown(5.4f))
        );

        static Vector3 Flown(float seconds) => lake.Position + new Vector3(1.4f, -0.7f, -12) * seconds;
    }

    /// <summary>From the camp where he crashes, with the dam behind him.</summary>
    public static SceneObject Crash() => Cutscene.Ending(LastFilm, new(2, 4, -148), Ship, fov: 18);

    static Place At(float x, float height, float z) => new(new(x, height, z));

    static Figure Ranger(int number, float x) => Guard($"ranger{number}", "Ranger").At(At(x, 0, -80)).Later();
}
