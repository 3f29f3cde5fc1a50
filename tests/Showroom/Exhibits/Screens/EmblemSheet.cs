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

    static UIImage Patch(int index, float size)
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
        return Kit.Photograph(size, size, material).Set(image => image.BatchingGroup = -1);
    }
}
