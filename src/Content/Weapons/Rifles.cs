namespace Vaskel.Content.Weapons;

/// <summary>
/// The rifles of the game, under the names of their cards. Each has its origin on the bore above the trigger, and
/// children that the game finds by name: "Eye" where the player looks through the scope, "Muzzle", "Bolt" and
/// "Magazine".
/// </summary>
public static class Rifles
{
    /// <summary>Light, for hunters: blued steel in one piece of walnut.</summary>
    public static SceneObject Warden()
    {
        var blued = Finish.Blued.Lit(0.85f);
        return Polished(
            "weaponRifleR1",
            Stocks.Sporting(length: 0.43f, Finish.Walnut),
            Receivers.Tube(-0.06f, 0.17f, thickness: 0.031f, blued),
            Receivers.Trigger(-0.056f, blued),
            Barrels.Tapered(0.165f, 0.72f, thickness: 0.03f, blued),
            Scopes.Scope(length: 0.31f, lens: 0.04f, tube: 0.0254f, Finish.Black).At(0, 0.046f, -0.075f),
            Scopes.Rings(0.025f, 0.145f, tube: 0.0254f, down: 0.034f, blued).At(y: 0.046f),
            Receivers.Bolt(0.031f, reach: 0.04f, Build.Ball(0.0085f, Finish.Bright, sides: 12).Smooth()).At(z: -0.02f),
            Magazines.Box(0.03f, 0.014f, 0.085f, lean: 0, blued).At(0, -0.048f, 0.1f),
            Build.SmallParts(0.04f),
            Build.Mark("Eye").At(0, 0.046f, -0.16f),
            Build.Mark("Muzzle").At(z: 0.72f)
        );
    }

    /// <summary>Loads itself: short, straight, with a long magazine.</summary>
    public static SceneObject Sparrow()
    {
        var olive = Cloth.OliveDrab.Lit(0.72f);
        return Polished(
            "weaponRifleR2",
            Stocks.Sliding(olive),
            Receivers.Milled(-0.07f, 0.19f, width: 0.036f, Finish.Blued.Lit(0.8f), Finish.Black),
            Receivers.Rail(-0.05f, 0.45f, height: 0.029f, Finish.Black),
            Receivers.Trigger(-0.046f, Finish.Black),
            Build
                .Loft(
                    olive,
                    8,
                    new(0.188f, 0.044f, -0.024f, 0.022f, Square: 0.45f),
                    new(0.2f, 0.048f, -0.027f, 0.022f, Square: 0.45f),
                    new(0.45f, 0.045f, -0.025f, 0.022f, Square: 0.45f),
                    new(0.455f, 0.04f, -0.022f, 0.02f, Square: 0.45f)
                )
                .Smooth(35),
            Stocks.Slots(0.22f, 0.44f, 0.049f, 0.003f),
            Barrels.Tapered(0.44f, 0.6f, thickness: 0.034f, Finish.Blued.Lit(0.75f)),
            Barrels.FlashHider(0.6f, Finish.Black),
            Scopes.Scope(length: 0.255f, lens: 0.028f, tube: 0.03f, Finish.Black).At(0, 0.066f, -0.06f),
            Scopes.Rings(0.03f, 0.11f, tube: 0.03f, down: 0.037f, Finish.Blued).At(y: 0.066f),
            Magazines.Box(0.024f, 0.13f, 0.066f, lean: 0.022f, Finish.Blued.Lit(0.7f)).At(0, -0.052f, 0.1f),
            Build.SmallParts(0.04f),
            Build.Mark("Eye").At(0, 0.066f, -0.145f),
            Build.Mark("Muzzle").At(z: 0.645f)
        );
    }

    /// <summary>Heavy, for the longest shots: a fluted barrel in a metal frame, on two legs.</summary>
    public static SceneObject Anvil()
    {
        var sand = Cloth.Sand.Lit(0.82f);
        return Polished(
            "weaponRifleR3",
            Stocks.Chassis(length: 0.5f, sand),
            Receivers.Tube(-0.07f, 0.22f, thickness: 0.04f, Finish.Blued),
            Receivers.Rail(-0.03f, 0.22f, height: 0.029f, Finish.Black),
            Receivers.Trigger(-0.058f, Finish.Black),
            Barrels.Fluted(0.21f, 0.88f, thickness: 0.031f, Finish.Blued.Lit(0.9f)),
            Barrels.Brake(0.875f, length: 0.085f, width: 0.05f, Finish.Black),
            Scopes.Scope(length: 0.38f, lens: 0.056f, tube: 0.034f, Finish.Black).At(0, 0.072f, -0.09f),
            Scopes.Rings(0.03f, 0.16f, tube: 0.034f, down: 0.043f, Finish.Blued).At(y: 0.072f),
            Receivers
                .Bolt(0.04f, reach: 0.052f, Build.Cylinder(0.0085f, 0.03f, Finish.Black, sides: 12).Turned(roll: 120))
                .At(z: -0.025f),
            Magazines.Box(0.034f, 0.075f, 0.105f, lean: 0.004f, Finish.Black).At(0, -0.055f, 0.125f),
            Bipods.Standing(height: 0.24f, spread: 0.26f, Finish.Blued.Lit(0.8f)).At(0, -0.042f, 0.46f),
            Build.SmallParts(0.04f),
            Build.Mark("Eye").At(0, 0.072f, -0.175f),
            Build.Mark("Muzzle").At(z: 0.96f)
        );
    }

    static SceneObject Polished(string name, params ReadOnlySpan<Part> parts)
    {
        var rifle = Build.Object(name, parts);
        foreach (var renderer in rifle.GetAllBelow<MeshRenderer>(includeInactive: true))
            renderer.SharedMaterial = Surfaces.Polished;
        return rifle;
    }
}
