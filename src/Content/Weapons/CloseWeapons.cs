/*
 * Builds the automatics, pistols and pump guns as a WeaponModel each: a name, a Hold, a still
 * body, a moving action and a table of parts. Each entry of the table is a function that makes the
 * part for a given look, a number counted from 0. The automatics start from Rifles.SelfLoader and
 * the slug gun from PumpGun, and then replace entries of the table; entries that they don't name
 * stay as they were. Heights of sights and places of moving parts have to agree with the Hold that
 * the model names.
 */
using static CraftWeaponPartTypes;

namespace Vaskel.Content.Weapons;

/// <summary>The marksman's weapons for places that have no room for a scope.</summary>
public static class CloseWeapons
{
    /// <summary>An automatic: stubby, with a long curved magazine and a ring sight.</summary>
    public static WeaponModel Rattler()
    {
        // Only barrel, magazine and sights are replaced below; the other parts are those of the
        // self-loading rifle.
        var carbine = Rifles.SelfLoader("AutomaticR1", Cloth.Sand.Lit(0.7f), Finish.Blued.Lit(0.75f), foreEnd: 0.35f);
        carbine.Parts[barrel] = look => Fittings.Barrel(look, 0.2f, 0.42f, thickness: 0.036f, Finish.Black);
        carbine.Parts[magsize] = look =>
            Magazines.Box(0.025f, 0.16f + 0.02f * look, 0.062f, lean: 0.055f, Tin.Rusty.Lit(0.7f));
        // The height is that of the eye in Holds.Automatic, 0.062. If only one of them changes, he
        // looks past the sight when he aims.
        carbine.Parts[sights] = look => Fittings.DotSight(look, height: 0.062f, along: 0.03f, foot: 0.029f);
        return carbine with { Hold = Holds.Automatic, Scoped = false };
    }

    /// <summary>A machine gun: a thick grooved barrel, and a wide box of cartridges below.</summary>
    public static WeaponModel Harrow()
    {
        var (olive, gun) = (Cloth.OliveDrab.Lit(0.6f), Finish.Black.Lit(1.2f));
        var carbine = Rifles.SelfLoader("AutomaticR2", olive, gun, foreEnd: 0.42f);
        // Barrel and mark both grow by 0.03 for each look, so the mark stays 5 mm short: at look
        // 1, 0.67 and 0.665.
        carbine.Parts[barrel] = look =>
            Build.Group(
                Barrels.Fluted(0.4f, 0.64f + 0.03f * look, 0.034f, Finish.Blued),
                WeaponModel.BarrelEnd(0.635f + 0.03f * look)
            );
        carbine.Parts[magsize] = look => Magazines.Box(0.078f, 0.1f + 0.016f * look, 0.12f, lean: 0, olive.Lit(0.9f));
        carbine.Parts[muzzle] = look => Fittings.Muzzle(look, thickness: 0.027f);
        // The height has to equal that of Eye in Holds.Automatic here as well.
        carbine.Parts[sights] = look => Fittings.DotSight(look, height: 0.062f, along: 0.03f, foot: 0.029f);
        return carbine with { Hold = Holds.Automatic, Scoped = false };
    }

    /// <summary>A pistol with a bright slide.</summary>
    public static WeaponModel Magistrate() =>
        Pistol(
            "PistolR1",
            length: 0.13f,
            width: 0.027f,
            Finish.Plain,
            [Cloth.Black, Cloth.OliveDrab.Lit(0.7f), Finish.Walnut]
        );

    /// <summary>Half as long again, for cartridges that were made for deer.</summary>
    public static WeaponModel Gavel() =>
        Pistol(
            "PistolR2",
            length: 0.2f,
            width: 0.033f,
            Finish.Blued.Lit(0.8f),
            [Wood.Dark.Shiny(0.3f), Finish.Walnut, Cloth.White.Lit(0.9f).Shiny(0.5f)]
        );

    /// <summary>A pump-action shotgun: two thick tubes, one over the other.</summary>
    public static WeaponModel Doorman() =>
        PumpGun("ShotgunR1", Finish.Blued.Lit(0.7f), wood: Wood.Light.Lit(0.8f), stock: Wood.Plain);

    /// <summary>A pump gun for slugs: a slim long barrel, and a deep magazine.</summary>
    public static WeaponModel Keyhole()
    {
        // Grip and torch stay as PumpGun makes them. The body with its tube and sight, and the
        // pump, are the same shapes in other colours.
        var gun = PumpGun("ShotgunR2", Finish.Plain.Lit(0.75f), wood: Wood.Dark, stock: Wood.Dark.Lit(0.7f));
        gun.Parts[barrel] = look => Fittings.Barrel(look, 0.16f, 0.6f, thickness: 0.044f, Finish.Blued);
        gun.Parts[ammo] = look => Fittings.Rounds(look, 0.05f, 0.016f, Cloth.Navy).At(-0.028f, -0.006f, 0.06f);
        // Deeper than the shotgun's for every look, by 0.04 at look 0 and 0.035 at look 1, as it
        // grows by 0.025 instead of 0.03.
        gun.Parts[magsize] = look =>
            Magazines.Box(0.034f, 0.1f + 0.025f * look, 0.078f, lean: 0.02f + 0.006f * look, Finish.Black);
        gun.Parts[muzzle] = look => Fittings.Muzzle(look, thickness: 0.022f);
        return gun;
    }

    /// <param name="length">From the grip to the end of the slide.</param>
    /// <param name="grips">One for each look.</param>
    static WeaponModel Pistol(string name, float length, float width, Colour steel, Colour[] grips)
    {
        // Equals the height of Eye in Holds.Pistol. The rear sights on the slide reach it too:
        // they stand at 0.015 and are 0.0065 high, which makes 0.0215. All three have to change
        // together.
        const float sightLine = 0.0215f;
        // The part that stays still while the slide moves. The mark for the sights belongs to it,
        // so the line of sight doesn't go back with the slide. The trigger is shifted forward by
        // the same 0.012 as the grip below.
        var body = Build.Group(
            Build
                .SideCut(
                    [
                        new(-0.072f, -0.02f),
                        new(-0.062f, -0.008f),
                        new(length - 0.005f, -0.008f),
                        new(length - 0.005f, -0.024f),
                        new(-0.05f, -0.028f),
                    ],
                    width - 0.001f,
                    Finish.Black,
                    bevel: 0.002f
                )
                .Smooth(35),
            Receivers.Trigger(-0.024f, Finish.Black).At(z: 0.012f),
            WeaponModel.Sights(sightLine, -0.05f)
        );
        // Holds.Pistol gives no ActionPlace, so the slide's origin is the weapon's own. It is 0.06
        // longer than length and its middle lies 0.03 further back than half of it: with length
        // 0.13 it is 0.19 long and runs from -0.06 to 0.13. The five grooves begin at -0.05 and
        // end at -0.026, behind the grip's origin.
        var slide = Build.Group([
            Build // dull, since the sun shines on all of a flat side at once
                .Box(width, 0.024f, length + 0.06f, steel.Shiny(0.25f), bevel: 0.004f)
                .Smooth(35)
                .At(0, -0.009f, length / 2 - 0.03f),
            .. Enumerable
                .Range(0, 5)
                .Select(i =>
                    Build.Box(width + 0.0008f, 0.014f, 0.0025f, Finish.Black).At(0, -0.005f, -0.05f + 0.006f * i)
                ),
            Build.Box(0.006f, 0.0065f, 0.006f, Finish.Black).At(-0.0062f, 0.015f, -0.05f),
            Build.Box(0.006f, 0.0065f, 0.006f, Finish.Black).At(0.0062f, 0.015f, -0.05f),
            Build.Box(0.003f, 0.005f, 0.008f, Finish.Black).At(0, 0.015f, length - 0.01f),
            Fittings.Bead(0.0017f).At(0, sightLine - 0.0008f, length - 0.014f),
        ]);
        // The looks of the grip are limited by the array: three colours allow 0 to 2, and a higher
        // look throws. The mark at the barrel's end moves by 0.01 for each look, as the barrel
        // does. At the muzzle, look 0 is a plain sleeve with its tip at 0.01, while looks 1 and 2
        // are brakes with the tip at 0.034 and 0.058. The magazine leans further back with each
        // look, as it gets longer.
        return new(name, Holds.Pistol, body, slide)
        {
            Parts = new()
            {
                [ammo] = look => Fittings.Rounds(look, 0.014f, 0.005f).At(-width / 2 - 0.001f, -0.016f, 0.085f),
                [barrel] = look =>
                    Build.Group(
                        Barrels.Round(
                            Finish.Bright,
                            0.02f,
                            new(0.007f, 0),
                            new(0.007f, length - 0.018f + 0.01f * look)
                        ),
                        WeaponModel.BarrelEnd(length + 0.01f * look)
                    ),
                [grip] = look => Stocks.PistolGrip(grips[look]).At(0, 0.022f, 0.012f),
                [magsize] = look =>
                    Magazines.Box(0.02f, 0.103f + 0.012f * look, 0.032f, lean: -0.033f - 0.004f * look, Finish.Blued),
                [muzzle] = look =>
                    Build.Group(
                        look == 0
                            ? Fittings.Sleeve(0.009f, 0.016f)
                            : Barrels.Brake(0, 0.018f + 0.02f * look, 0.027f, Finish.Black),
                        WeaponModel.Tip(0.01f + 0.024f * look)
                    ),
                [torch] = look => Fittings.Torch(look, length: 0.055f).At(0, -0.034f, 0.07f),
            },
        };
    }

    static WeaponModel PumpGun(string name, Colour steel, Colour wood, Colour stock)
    {
        // The sight belongs to the body, with a fixed look, and isn't among the parts to choose
        // from. Its height, 0.06, has to equal that of Eye in Holds.Shotgun.
        var body = Build.Group(
            Receivers.Milled(-0.06f, 0.17f, width: 0.04f, steel, Finish.Black),
            Receivers.Trigger(-0.046f, Finish.Black),
            Barrels.Round(steel, 0.16f, new(0.012f, 0), new(0.012f, 0.3f)).At(y: -0.03f),
            Fittings.DotSight(look: 1, height: 0.06f, along: 0.04f, foot: 0.019f)
        );
        // Built around its own origin, which Holds.Shotgun puts at z 0.33, so its 0.16 of wood lie
        // between 0.25 and 0.41 while it rests. The seven bands start at -0.07 and the last is at
        // 0.056, within the wood's end at 0.08.
        var pump = Build.Group([
            Build.Loft(wood, 14, new(-0.08f, 0.046f, -0.024f, 0.02f), new(0.08f, 0.046f, -0.024f, 0.02f)).Smooth(40),
            .. Enumerable.Range(0, 7).Select(i => Fittings.Tape(0, -0.07f + 0.021f * i, 0.05f, -0.026f, 0.021f, stock)),
        ]);
        // The sleeve starts at 0.16 and the mark stays 2 mm short of its end: at look 0 it ends at
        // 0.48 with the mark at 0.478, at look 1 at 0.52 with the mark at 0.518. Both have to grow
        // by the same 0.04.
        return new(name, Holds.Shotgun, body, pump)
        {
            Parts = new()
            {
                [ammo] = look => Fittings.Rounds(look, 0.05f, 0.016f, Cloth.Red).At(-0.028f, -0.006f, 0.06f),
                [barrel] = look =>
                    Build.Group(
                        Fittings.Sleeve(0.32f + 0.04f * look, 0.026f).At(z: 0.16f),
                        WeaponModel.BarrelEnd(0.478f + 0.04f * look)
                    ),
                [grip] = look =>
                    Build.Group(
                        Stocks.Sliding(stock.Lit(0.9f)),
                        Fittings.Tape(look, -0.2f, 0.049f, -0.06f, 0.028f, Cloth.Black)
                    ),
                [magsize] = look =>
                    Magazines.Box(0.032f, 0.06f + 0.03f * look, 0.078f, lean: 0.012f + 0.008f * look, Finish.Black),
                [muzzle] = look => Fittings.Muzzle(look, thickness: 0.029f),
                [torch] = look => Fittings.Torch(look, length: 0.08f).At(-0.024f, -0.01f, 0.39f),
            },
        };
    }
}
