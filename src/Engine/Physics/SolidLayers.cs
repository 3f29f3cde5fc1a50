namespace Vaskel;

/// <summary>Which layers run into each other. Casts are not concerned: they choose their own.</summary>
static class SolidLayers
{
    // Shapes that only bullets should find, or that belong to pictures.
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

    // What a character wore or carried starts to fall inside of its body.
    static readonly int bodies = Layers.Mask("PuppetCollision");
    static readonly int belongings = Layers.Mask("Enemy");

    public static bool IsSolid(int layer) => (passable & (1 << layer)) == 0;

    public static bool Meet(int a, int b) =>
        !(IsIn(a, bodies) && IsIn(b, belongings)) && !(IsIn(a, belongings) && IsIn(b, bodies));

    static bool IsIn(int layer, int mask) => (mask & (1 << layer)) != 0;
}
