/*
 * Builds rifles as WeaponModel records, each with a fixed body, a moving action and a table of
 * functions that make a part for a look from 0 to 2. Warden() and Anvil() are written out in full;
 * the others start from SelfLoader(), and Hush() and Regent() then replace entries in the table it
 * returns. The functions don't run here: WeaponModel calls them when it makes templates, and calls
 * them again for the best look when it measures the whole weapon. Numbers are places and sizes in
 * the weapon's own space, with z running forward along the bore.
 */
using static CraftWeaponPartTypes;

namespace Vaskel.Content.Weapons;

/// <summary>The marksman's rifles.</summary>
public static class Rifles
{
    /// <summary>A light hunting rifle: blued steel in one piece of walnut.</summary>
    public static WeaponModel Warden()
    {
        // Captured by the functions below as well, so receiver, bolt, barrel and magazine keep one
        // shade in every look.
        var blued = Finish.Blued.Lit(0.85f);
        // The stock belongs to the body here and so is the same in every look; the grip part only
        // adds tape and a cheek rest.
        var body = Build.Group(
            Stocks.Sporting(length: 0.43f, Finish.Walnut),
            Receivers.Tube(-0.06f, 0.17f, thickness: 0.031f, blued),
            Receivers.Trigger(-0.056f, blued)
        );
        // Kept out of the body because BoltTemplate() makes it a template of its own, which the
        // animation moves. The first number, 0.031, is also the thickness of the body's tube; in
        // Anvil() both are 0.04.
        var bolt = Receivers.Bolt(0.031f, reach: 0.04f, Build.Ball(0.0085f, blued, sides: 12).Smooth());
        // The magazine is placed from the hold's magazine well and the muzzle from the barrel's
        // end mark, the other parts from the weapon's origin. Better looks grow in steps: the
        // magazine's second number is 0.036, 0.05 and 0.064.
        return new("RifleR1", Holds.LightBolt, body, bolt)
        {
            Scoped = true,
            Parts = new()
            {
                [ammo] = look => Fittings.Rounds(look, 0.052f, 0.009f).At(-0.026f, -0.026f, 0.075f),
                [barrel] = look => Fittings.Barrel(look, 0.165f, 0.7f, thickness: 0.03f, blued),
                [grip] = look =>
                    Build.Group(
                        Fittings.Tape(look, 0.19f, 0.0495f, -0.051f, -0.005f, Cloth.OliveDrab.Lit(0.7f)),
                        Stocks.CheekRest(-0.29f, -0.16f, -0.026f + 0.006f * look, Cloth.Leather.Lit(0.7f))
                    ),
                [magsize] = look => Magazines.Box(0.03f, 0.036f + 0.014f * look, 0.082f, lean: 0, blued),
                [muzzle] = look => Fittings.Muzzle(look, thickness: 0.019f),
                [sights] = look =>
                    Fittings.Scope(look, height: 0.05f, eyepiece: -0.075f, length: 0.31f, lens: 0.04f, foot: 0.012f),
            },
        };
    }

    /// <summary>Semi-automatic: short, straight, with a long magazine.</summary>
    public static WeaponModel Sparrow() =>
        SelfLoader("RifleR2", Cloth.OliveDrab.Lit(0.72f), Finish.Blued.Lit(0.8f), foreEnd: 0.45f);

    /// <summary>Heavy, for the longest shots: a thick barrel in a metal frame, on two legs.</summary>
    public static WeaponModel Anvil()
    {
        var sand = Cloth.Sand.Lit(0.82f);
        var body = Build.Group(
            Stocks.Chassis(length: 0.5f, sand),
            Receivers.Tube(-0.07f, 0.22f, thickness: 0.04f, Finish.Blued),
            Receivers.Rail(-0.03f, 0.22f, height: 0.029f, Finish.Black),
            Receivers.Trigger(-0.058f, Finish.Black)
        );
        var bolt = Receivers.Bolt(
            0.04f,
            reach: 0.052f,
            Build.Cylinder(0.0085f, 0.03f, Finish.Black, sides: 12).Turned(roll: 120)
        );
        // Numbers for the same edge have to grow together. The barrel's second number is 0.84,
        // 0.89 and 0.94, and its end mark stays 0.005 behind at 0.835, 0.885 and 0.935. The brake
        // and its tip share 0.064 + 0.021 * look, which is 0.106 in the best look; if only one
        // changed, the bullet would no longer leave from the brake's end.
        return new("RifleR3", Holds.HeavyBolt, body, bolt)
        {
            Scoped = true,
            Parts = new()
            {
                [ammo] = look => Fittings.Rounds(look, 0.075f, 0.013f).At(-0.031f, -0.024f, 0.06f),
                [barrel] = look =>
                    Build.Group(
                        Barrels.Fluted(
                            0.21f,
                            0.84f + 0.05f * look,
                            0.029f + 0.002f * look,
                            Finish.Blued.Lit(0.9f + 0.25f * look)
                        ),
                        WeaponModel.BarrelEnd(0.835f + 0.05f * look)
                    ),
                [grip] = look =>
                    Bipods
                        .Standing(height: 0.16f + 0.04f * look, spread: 0.18f + 0.04f * look, Finish.Blued.Lit(0.8f))
                        .At(0, -0.042f, 0.47f),
                [magsize] = look => Magazines.Box(0.034f, 0.07f + 0.018f * look, 0.105f, lean: 0.004f, Finish.Black),
                [muzzle] = look =>
                    Build.Group(
                        Barrels.Brake(0, 0.064f + 0.021f * look, 0.044f + 0.006f * look, Finish.Black),
                        WeaponModel.Tip(0.064f + 0.021f * look)
                    ),
                [sights] = look =>
                    Fittings.Scope(look, height: 0.072f, eyepiece: -0.09f, length: 0.36f, lens: 0.052f, foot: 0.029f),
            },
        };
    }

    /// <summary>Black and short, with a suppressor and a night sight.</summary>
    public static WeaponModel Hush()
    {
        // The low foreEnd shortens guard, rail and slots at once. Ammo, grip and sights stay as
        // SelfLoader() made them.
        var rifle = SelfLoader("RifleR4", Cloth.Navy.Lit(0.55f), Finish.Black, foreEnd: 0.36f);
        // SelfLoader() would give 0.35 and 0.51 here; this barrel stops at 0.39, just past the
        // guard, since the long sleeve follows.
        rifle.Parts[barrel] = look => Fittings.Barrel(look, 0.3f, 0.39f, thickness: 0.04f, Finish.Black);
        rifle.Parts[muzzle] = look =>
            Build.Group(
                Fittings.Sleeve(0.24f + 0.03f * look, 0.044f),
                Fittings.Tape(look, 0.05f, 0.047f, -0.0235f, 0.0235f, Cloth.Navy),
                WeaponModel.Tip(0.24f + 0.03f * look)
            );
        rifle.Parts[magsize] = look => Magazines.Box(0.024f, 0.08f + 0.015f * look, 0.066f, lean: 0.006f, Finish.Black);
        // A new key, not a replacement. BodyTemplate() adds its locator and the pack its templates
        // and rows, as both go through the keys of Parts.
        rifle.Parts[thermal] = look => Fittings.Thermal(look).At(-0.036f, 0.006f, 0.235f);
        return rifle;
    }

    /// <summary>For a man of means: long, in dark wood and bright steel.</summary>
    public static WeaponModel Regent()
    {
        var rifle = SelfLoader("PremiumRifleR1", Wood.Dark.Shiny(0.4f), Finish.Bright.Lit(0.85f), foreEnd: 0.54f);
        // SelfLoader() uses its steel only for the receiver, so the bright barrel has to be set
        // here.
        rifle.Parts[barrel] = look => Fittings.Barrel(look, 0.5f, 0.78f, thickness: 0.034f, Finish.Bright);
        // A self-loader's stock comes with the grip part, so a replacement must bring its own. The
        // wood repeats the one given to SelfLoader(), which colours the guard.
        rifle.Parts[grip] = look =>
            Build.Group(
                Stocks.Chassis(length: 0.3f, Wood.Dark.Shiny(0.4f)),
                Fittings.Tape(look, 0.46f, 0.05f, -0.028f, 0.024f, new Colour(0.8f, 0.62f, 0.25f).Shiny(0.9f))
            );
        rifle.Parts[magsize] = look => Magazines.Box(0.024f, 0.07f + 0.015f * look, 0.066f, lean: 0.004f, Finish.Plain);
        rifle.Parts[thermal] = look => Fittings.Thermal(look).At(-0.036f, 0.008f, 0.4f);
        return rifle;
    }

    /// <summary>The base of all semi-automatic weapons.</summary>
    /// <param name="foreEnd">Where the guard round the barrel ends.</param>
    internal static WeaponModel SelfLoader(string name, Colour furniture, Colour steel, float foreEnd)
    {
        // The sections run forward only while foreEnd is above 0.2, and the slots below, from 0.22
        // to foreEnd - 0.01, have a length only above 0.23.
        var guard = Build.Loft(
            furniture,
            8,
            new(0.188f, 0.044f, -0.024f, 0.022f, Square: 0.45f),
            new(0.2f, 0.048f, -0.027f, 0.022f, Square: 0.45f),
            new(foreEnd, 0.045f, -0.025f, 0.022f, Square: 0.45f),
            new(foreEnd + 0.005f, 0.04f, -0.022f, 0.02f, Square: 0.45f)
        );
        var body = Build.Group(
            Receivers.Milled(-0.07f, 0.19f, width: 0.036f, steel, Finish.Black),
            Receivers.Rail(-0.05f, foreEnd, height: 0.029f, Finish.Black),
            Receivers.Trigger(-0.046f, Finish.Black),
            guard.Smooth(35),
            Stocks.Slots(0.22f, foreEnd - 0.01f, 0.049f, 0.003f)
        );
        // The functions capture foreEnd, so the barrel follows the guard: with Sparrow()'s 0.45 it
        // runs from 0.44, inside the guard, to 0.6.
        return new(name, Holds.SelfLoader, body, Fittings.ChargingHandle())
        {
            Scoped = true,
            Parts = new()
            {
                [ammo] = look => Fittings.Rounds(look, 0.042f, 0.008f).At(-0.02f, -0.024f, 0.012f),
                [barrel] = look =>
                    Fittings.Barrel(look, foreEnd - 0.01f, foreEnd + 0.15f, thickness: 0.034f, Finish.Blued.Lit(0.75f)),
                [grip] = look =>
                    Build.Group(
                        Stocks.Sliding(furniture),
                        Fittings.Tape(look, 0.2f, 0.051f, -0.029f, 0.024f, Cloth.Sand.Lit(0.7f))
                    ),
                [magsize] = look =>
                    Magazines.Box(0.024f, 0.11f + 0.025f * look, 0.066f, lean: 0.02f, Finish.Blued.Lit(0.7f)),
                [muzzle] = look => Fittings.Muzzle(look, thickness: 0.021f),
                [sights] = look =>
                    Fittings.Scope(look, height: 0.066f, eyepiece: -0.06f, length: 0.255f, lens: 0.028f, foot: 0.029f),
            },
        };
    }
}
