using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Every icon and every pattern that a cartel can choose, at the sizes in which emblems are shown.</summary>
public sealed class EmblemSheet : ScreenExhibit
{
    protected override bool OverWorld => false;

    protected override SceneObject Compose() =>
        Column(
                Space.M,
                Readout(Face.Heading, "Emblems"),
                Cells(8, Several(Emblems.Count, index => Patch(index, 92).Inset(Space.XS))),
                Row(Space.S, Several(Emblems.Count, index => Patch(index, 28)))
            )
            .At(Anchor.MiddleCentre)
            .SceneObject;

    /// <summary>Gives an emblem's image what the game would load for it.</summary>
    public static void Dress(UIImage image, int index)
    {
        var random = new Random(index);
        var material = Emblems.Patch();
        material.SetTexture("_IconTex", Emblems.Picture(index));
        material.SetTexture("_PatternTex", Emblems.Picture(index));
        foreach (var part in (string[])["_BaseColor", "_PatternColor", "_IconColor", "_FrameColor"])
            material.SetColour(
                part,
                new ColourHSV(random.NextSingle() * 360, 0.6f, 0.3f + 0.7f * random.NextSingle()).ToColour()
            );
        image.ImageMaterial = material;
        image.SceneObject.Active = true;
    }

    static UIImage Patch(int index, float size) =>
        Kit.Photograph(size, size).Set(image => image.BatchingGroup = -1).Set(image => Dress(image, index));
}
