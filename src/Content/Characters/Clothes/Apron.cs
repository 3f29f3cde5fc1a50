namespace Vaskel.Content.Characters;

/// <summary>Reaches from the chest to the knees, for people who cook, sell or hammer.</summary>
public sealed record Apron(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Tube(body.Trunk, Colour, Bib(1.04f, 62), Bib(1.14f, 60), Bib(1.26f, 48), Bib(1.37f, 40));
        body.Hang(Colour, Lap(0.55f), Lap(0.75f), Lap(0.92f), Lap(1), Lap(1.06f));
        body.Cover(body.Trunk, Colour.Lit(0.8f), (1.05f, 0.034f), (1.075f, 0.034f));

        Slice Bib(float height, float arc) => body.Trunk.At(height).Eased(0.028f) with { Arc = arc };

        static Slice Lap(float height) => BodyPart.Skirt.At(height).Eased(0.024f) with { Arc = 66 };
    }
}
