/*
 * Draws the world under a heat keyword, then adds a blurred glow to it; FindFault measures the
 * shares of warm and cold pixels.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>What is alive glows; the rest is cold.</summary>
public sealed class ThermalSight : SightExhibit
{
    protected override string Keyword => "HEAT_ON";

    protected override void Show(RenderTexture picture)
    {
        ShaderGlobals.SetFloat("_BloomStrength", 0.45f);
        // The blur must be made first, since the last pass reads it along with the sharp picture.
        Effects.SetTexture("_BlurTex", Blur(picture, 3));
        Graphics.Blit(picture, null, Effects, 7);
    }

    public override string? FindFault(Picture picture)
    {
        var warm = picture.Share(colour => colour.R > 0.7f && colour.R > colour.B * 1.2f);
        var cold = picture.Share(colour => colour.B > colour.R);
        return warm is < 0.005f or > 0.1f ? $"{warm:P1} of the picture is warm"
            : cold < 0.7f ? "The world isn't cold"
            : null;
    }
}
