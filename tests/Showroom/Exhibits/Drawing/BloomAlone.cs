/*
 * Adds a blurred glow to the picture and checks that the glow stays where it belongs.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>All is sharp, and what is bright glows.</summary>
public sealed class BloomAlone : SightExhibit
{
    protected override void Show(RenderTexture picture)
    {
        // The globals and the blurred texture must be set before the last blit, which combines
        // them with the sharp picture.
        ShaderGlobals.SetFloat("_BloomCutoff", 0.6f);
        ShaderGlobals.SetFloat("_BloomStrength", 1);
        Effects.SetTexture("_BlurTex", Blur(picture, 5));
        Graphics.Blit(picture, null, Effects, 6);
    }

    /// <summary>
    /// Bright parts must spread, dark ones must not, and edges must stay sharp.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.At(0.05f, 0.8f).G < Surroundings.FogColour.G + 0.04f ? "The horizon doesn't glow"
        : picture.At(0.5f, 0.05f).G > 0.6f ? "The dark floor glows"
        : SharpestEdge(picture, 0.55f, 0.3f, 0.5f) < 0.15f ? "The guard is blurred"
        : null;
}
