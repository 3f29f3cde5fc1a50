namespace Vaskel.Showroom.Exhibits;

/// <summary>The view as it lies behind a menu: blurred, and in one hue.</summary>
public sealed class TintedBlur : SightExhibit
{
    protected override void Show(RenderTexture picture)
    {
        Effects.SetColour("_TintColor", new Colour(1, 0.4f, 0.3f));
        Effects.SetTexture("_BlurTex", Blur(picture, 8));
        Graphics.Blit(picture, null, Effects, 9);
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > colour.G) < 0.95f ? "The view isn't tinted"
        : SharpestEdge(picture, 0.55f, 0.3f, 0.5f) is < 0.002f or > 0.03f ? "The guard isn't seen blurred"
        : null;
}
