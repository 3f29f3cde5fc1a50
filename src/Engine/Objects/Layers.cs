namespace Vaskel;

/// <summary>The 32 layers by name. Cameras, casts and lights choose objects by layer, as a mask of bits.</summary>
public static class Layers
{
    /// <summary>Casts without a mask skip this layer.</summary>
    public const int IgnoreCasts = 2;

    public const int Everything = -1;

    static readonly string[] names = new string[32];

    static Layers()
    {
        Array.Fill(names, "");
        names[0] = "Default";
        names[IgnoreCasts] = "Ignore Casts";
        names[4] = "Water";
        names[8] = "UlvarUI";
        names[9] = "User_Obstacles";
        names[10] = "CharHitZone";
        names[11] = "Weapon";
        names[12] = "UlvarUI_Overlay";
        names[13] = "UlvarUI_Background";
        names[14] = "UlvarUI_3D";
        names[15] = "PuppetCollision";
        names[16] = "CharacterCapsuleCollision";
        names[17] = "ExcludeFromNavmesh";
        names[18] = "Tutorial_Background";
        names[19] = "Tutorial_3D";
        names[20] = "Tutorial_Foreground";
        names[21] = "UlvarUI_Confirmation";
        names[22] = "UlvarUI_OverlayShop";
        names[23] = "UlvarUI_Character";
        names[24] = "UlvarUI_ConfirmationOverlay";
        names[25] = "VehicleCollision";
        names[26] = "Enemy";
    }

    /// <summary>The layer's number, or -1 if no layer has that name.</summary>
    public static int Find(string name) => name.Length == 0 ? -1 : Array.IndexOf(names, name);

    public static string NameOf(int layer) => layer is >= 0 and < 32 ? names[layer] : "";

    /// <summary>The bits of the named layers; unknown names add none.</summary>
    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var name in layers)
        {
            var layer = Find(name);
            if (layer >= 0)
                mask |= 1 << layer;
        }
        return mask;
    }
}
