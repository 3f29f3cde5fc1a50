/*
 * Shows a scene through a sight with depth of field and bloom: Show sets the shader's values,
 * blurs the picture and blends both onto the screen, and FindFault compares the sharpness of
 * edges.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>Sharp at the distance of the guard, soft before and behind, with a glow around what is bright.</summary>
public sealed class FocusAndBloom : SightExhibit
{
    protected override string Keyword => "DOF_ON";

    protected override void Show(RenderTexture picture)
    {
        // Distance is 7, so this gives 6.5, a little nearer than the centre of the view.
        ShaderGlobals.SetFloat("depthFar", Distance - 0.5f);
        ShaderGlobals.SetFloat("apatureDOF", 1.6f);
        ShaderGlobals.SetFloat("_BloomCutoff", 0.4f);
        ShaderGlobals.SetFloat("_BloomStrength", 0.45f);
        // Blur has already returned this target to the pool, so take no other before the Blit.
        Effects.SetTexture("_BlurTex", Blur(picture, 3));
        Graphics.Blit(picture, null, Effects, 4);
    }

    public override string? FindFault(Picture picture)
    {
        var (guard, horizon) = (SharpestEdge(picture, 0.55f, 0.3f, 0.5f), SharpestEdge(picture, 0.05f, 0.5f, 0.8f));
        var flag = SharpestEdge(picture, 0.46f, 0.45f, 0.52f);
        return guard < 0.15f ? "The guard is out of focus"
            : flag < 0.15f ? "The flag beside the guard is out of focus"
            : horizon > guard ? "The far edge of the floor is in focus"
            : null;
    }
}
