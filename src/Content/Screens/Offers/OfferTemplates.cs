/*
 * Builds the objects that go with offers but lie outside their layouts: the loader, the particles
 * for chests and weapons, and the lights behind cards. Chest and weapon effects both come from
 * Motes, which makes one steady particle system. Variants are siblings named after an enum value,
 * such as GemChest or StarsBackgroundEpic, so that one can be picked by name.
 */
using Ulvar;
using Vaskel.Content.Effects;
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;
using ChestType = ModalDialog_CardReward.ChestType;

namespace Vaskel.Content.Screens;

/// <summary>The things that the game itself adds to the layout of an offer.</summary>
public static class OfferTemplates
{
    /// <summary>
    /// Carries the deserializer, the counterpart of the serializer with which OffersPack writes the
    /// layouts.
    /// </summary>
    public static SceneObject Loader() => New<SceneDeserializer>("PF_Panel_PurchaseDynamic").SceneObject;

    /// <summary>Sparks that rise round a chest, in its colour; in the dialog they spread further.</summary>
    public static SceneObject ChestEffect()
    {
        (ChestType Chest, Colour Ink)[] kinds =
        [
            (ChestType.BronzeChest, Ink.Paper),
            (ChestType.SilverChest, Ink.Information),
            (ChestType.GoldChest, Ink.Accent),
            (ChestType.GemChest, Ink.Epic),
        ];
        // Idle covers the stretch at normal scale, and FullScreen the growth from 1 to 1.3 between
        // seconds 1 and 1.5. Each pauses at its end, which holds the scale it reached.
        return Build.Object(
            "PF_OfferChest",
            Build.Object("Sparks", [.. kinds.Select(kind => Motes($"{kind.Chest}", kind.Ink, Vector3.Zero))]),
            Build.Timeline(
                2,
                Timeline.Track("Sparks").Scale((0, Vector3.One), (1, Vector3.One), (1.5f, new Vector3(1.3f))),
                Timeline.Range("Idle", 0, 0.5f, EndAction.Pause),
                Timeline.Range("FullScreen", 1, 1.5f, EndAction.Pause)
            )
        );
    }

    /// <summary>Dust in the light behind a weapon.</summary>
    public static SceneObject WeaponEffect(string name, Colour ink) =>
        Motes(name, ink with { A = 0.5f }, new Vector3(0, -0.8f, 2.6f));

    /// <summary>A light behind a card, in the colour of its rarity.</summary>
    public static SceneObject CardDecoration()
    {
        var lights = Array.ConvertAll(
            Enum.GetValues<CardRarity>(),
            rarity => Light($"{rarity}", MenuMode_Helpers.GetRarityColour(rarity))
        );
        // The negative inset lets the lights reach 100 and 50 beyond the card's edges. All of them
        // start inactive.
        return Pile(lights, Light("Commodity", Ink.Paper)).Inset(-100, -50).Named("PF_OfferCards").SceneObject;

        static UIElement Light(string kind, Colour ink) =>
            Stretched(Surface.Glow, ink with { A = 0.35f }).Named($"StarsBackground{kind}").Inactive();
    }

    static SceneObject Motes(string name, Colour ink, Vector3 at)
    {
        // With no initial burst, the rate of 9 a second and lives of 1.5 to 3 seconds keep between
        // 13 and 27 motes in the air.
        var motes = new Burst(Count: 0, Life: new(1.5f, 3), Speed: new(0.15f, 0.45f), Size: new(0.015f, 0.04f), ink)
        {
            Rate = 9,
            Glows = true,
            Clings = true,
        }.Make(name);
        // Prewarming runs a cycle ahead, and its 3 seconds equal the longest life, so the effect
        // appears already full.
        var system = motes.Get<ParticleSystem>()!;
        (system.shape.radius, system.main.duration, system.main.prewarm) = (0.65f, 3, true);
        // Lets the motes follow the scale of their parents, without which the growth in
        // ChestEffect would not reach them.
        system.main.scalingMode = ParticleScaling.Hierarchy;
        // Turns the emitter's forward direction upwards.
        motes.Transform.SetLocalPose(at, Rotation.About(Vector3.UnitX, -90));
        return motes;
    }
}
