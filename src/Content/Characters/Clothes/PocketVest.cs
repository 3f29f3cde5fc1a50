/*
 * Wraps the trunk in cloth, adds straps of the same colour, and sets three pouches on each side:
 * two on the spine's bone, one higher up on that of the shoulders.
 */
namespace Vaskel.Content.Characters;

/// <summary>Cloth without sleeves, with a row of pouches and two pockets on the chest. It stops nothing.</summary>
public sealed record PocketVest(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Cover(body.Trunk, Colour, (1.06f, 0.028f), (1.13f, 0.028f), (1.24f, 0.027f), (1.35f, 0.024f));
        Strap.AddPair(body, Colour, ease: 0.026f, front: 1.33f, back: 1.33f);
        var front = 0.128f * body.Girth;
        foreach (var side in BodySides.Both)
        {
            // Carries both the side's sign and the girth, so one set of offsets serves left and
            // right.
            var x = side.Sign() * body.Girth;
            body.Carry("Spine", Pouch(0.075f, 0.11f).Turned(side.Sign() * 8).At(x * 0.048f, 0, front + 0.018f));
            body.Carry("Spine", Pouch(0.06f, 0.1f).Turned(side.Sign() * 42).At(x * 0.128f, 0, front - 0.014f));
            body.Carry(
                "Shoulders",
                Pouch(0.08f, 0.075f).Turned(side.Sign() * 14).At(x * 0.075f, -0.085f, front + 0.028f)
            );
        }
    }

    /// <summary>
    /// A bag with a darker flap. At a height of 0.1 the flap is 0.035 tall and set 0.068 up; being
    /// slightly wider and deeper, it stands out from the bag.
    /// </summary>
    Shape Pouch(float width, float height) =>
        Build.Merge(
            Build.Box(width, height, 0.036f, Colour.Lit(1.15f)),
            Build.Box(width + 0.004f, height * 0.35f, 0.042f, Colour.Lit(0.85f)).At(y: height * 0.68f)
        );
}
