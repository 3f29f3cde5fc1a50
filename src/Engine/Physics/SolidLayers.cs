namespace Vaskel;

/// <summary>Which layers collide with each other. Casts ignore this: they choose their own layers.</summary>
static class SolidLayers
{
    // Shapes that only bullets should hit, or that belong to the interface.
    static readonly int passable = Layers.Mask(
        "Water",
        "UlvarUI",
        "CharHitZone",
        "Weapon",
        "UlvarUI_Overlay",
        "UlvarUI_Background",
        "UlvarUI_3D",
        "CharacterCapsuleCollision",
        "Tutorial_Background",
        "Tutorial_3D",
        "Tutorial_Foreground",
        "UlvarUI_Confirmation",
        "UlvarUI_OverlayShop",
        "UlvarUI_Character",
        "UlvarUI_ConfirmationOverlay"
    );

    // Things that a character wore or carried start to fall from inside its body.
    static readonly int bodies = Layers.Mask("PuppetCollision");
    static readonly int belongings = Layers.Mask("Enemy");

    public static bool IsSolid(int layer) => (passable & (1 << layer)) == 0;

    public static bool Meet(int a, int b) =>
        !(IsIn(a, bodies) && IsIn(b, belongings)) && !(IsIn(a, belongings) && IsIn(b, bodies));

    static bool IsIn(int layer, int mask) => (mask & (1 << layer)) != 0;
}
