// Whether and where the character can be seen.
public abstract partial class AIBrainBase
{
    bool isRendering = true;

    public bool IsRendering() => isRendering;

    /// <summary>Shows or hides the skin. False if nothing had to change.</summary>
    public bool SetRender(bool bRender, bool bForce)
    {
        if (bRender == isRendering && !bForce)
            return false;
        this.AssetInstance()?.Show(bRender);
        isRendering = bRender;
        return true;
    }

    public Material[]? GetSkinMaterials() => this.AssetInstance()?.Materials;

    public void SetSkinBounds(Bounds bounds) => this.AssetInstance()?.SetSkinBounds(bounds);

    public void SetSkinUpdateOffscreen(bool update) => this.AssetInstance()?.SetSkinUpdateOffscreen(update);

    /// <summary>Whether the character is outside the main camera's picture, extended by shares of its size.</summary>
    public bool isOffScreen(float widthOff, float heightOff)
    {
        var place = NormalisedScreenPosition();
        return place.Z < 0
            || place.X > 1 + widthOff
            || place.X < -widthOff
            || place.Y > 1 + heightOff
            || place.Y < -heightOff;
    }

    /// <summary>Whether the character is inside that area. On its very edge, it is neither on nor off.</summary>
    public bool isOnScreen(float widthOff, float heightOff)
    {
        var place = NormalisedScreenPosition();
        return place.Z >= 0
            && place.X < 1 + widthOff
            && place.X > -widthOff
            && place.Y < 1 + heightOff
            && place.Y > -heightOff;
    }

    Vector3 NormalisedScreenPosition() => Camera.Main?.WorldToViewport(Transform.Position) ?? Vector3.Zero;
}
