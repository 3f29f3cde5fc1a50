/*
 * Wraps three rings round the neck, widest in the middle, and hangs one loose end before the
 * chest, further out on a stouter body.
 */
namespace Vaskel.Content.Characters;

public sealed record Scarf(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Cover(body.Trunk, Colour, (1.465f, 0.03f), (1.5f, 0.045f), (1.54f, 0.026f));
        body.Carry(
            "Shoulders",
            Build
                .Box(0.06f, 0.2f, 0.02f, Colour.Lit(0.9f))
                .Turned(pitch: -14, roll: 6)
                .At(0.05f, -0.05f, 0.028f + 0.138f * body.Girth)
        );
    }
}
