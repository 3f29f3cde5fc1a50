/*
 * Runs six cuts down the chest, joins neighbours with flat strips, and puts a small box over the
 * topmost cut as the knot. The last cut is only 0.004 wide, which gives the tie its point.
 */
namespace Vaskel.Content.Characters;

/// <summary>Worn over a shirt, and seen where the jacket is open.</summary>
public sealed record Tie(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        (Vector3 Middle, Vector3 Half)[] cuts =
        [
            (On(1.475f, -0.006f), Vector3.UnitX * 0.012f),
            (On(1.445f), Vector3.UnitX * 0.015f),
            (On(1.39f, 0.008f), Vector3.UnitX * 0.02f),
            (On(1.3f, 0.02f), Vector3.UnitX * 0.026f),
            (On(1.25f, 0.025f), Vector3.UnitX * 0.027f),
            (On(1.215f, 0.025f), Vector3.UnitX * 0.002f),
        ];
        // Zipping the cuts with themselves shifted by one stops at the shorter list, so six cuts
        // give five strips.
        body.Carry(
            "Shoulders",
            Build.Merge([
                .. cuts.Zip(
                    cuts[1..],
                    (high, low) =>
                        Build.Side(
                            Colour,
                            high.Middle - high.Half,
                            low.Middle - low.Half,
                            low.Middle + low.Half,
                            high.Middle + high.Half
                        )
                ),
                Build.Box(0.036f, 0.03f, 0.02f, Colour.Lit(0.85f)).At(cuts[0].Middle),
            ])
        );

        // The tie lies on the chest, just in front of the shirt under a jacket.
        Vector3 On(float height, float swing = 0)
        {
            // Girth widens the depth but not the swing, which moves a cut further out. The bone's
            // place is subtracted because the shape is carried relative to "Shoulders", while the
            // heights count from the ground.
            var chest = body.Trunk.At(height);
            return new Vector3(0, height, chest.Forward + (chest.Depth + 0.018f) * body.Girth + 0.008f + swing)
                - Skeleton.Plan[Skeleton.NumberOf("Shoulders")].Place;
        }
    }
}
