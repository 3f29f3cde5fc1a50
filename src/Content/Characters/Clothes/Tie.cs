namespace Vaskel.Content.Characters;

/// <summary>Over a shirt, where the jacket is open.</summary>
public sealed record Tie(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        var (high, low) = (On(1.475f), On(1.24f));
        body.Carry(
            "Shoulders",
            Build.Merge(
                Build.Side(
                    Colour,
                    high + new Vector3(-0.014f, 0, 0),
                    low + new Vector3(-0.026f, 0, 0),
                    low + new Vector3(0.026f, 0, 0),
                    high + new Vector3(0.014f, 0, 0)
                ),
                Build.Box(0.036f, 0.03f, 0.02f, Colour.Lit(0.85f)).At(high)
            )
        );

        // Its weight lets it hang straight from the knot.
        Vector3 On(float height)
        {
            var chest = body.Trunk.At(height);
            return new Vector3(0, height, chest.Forward + chest.Depth + 0.016f)
                - Skeleton.Plan[Skeleton.NumberOf("Shoulders")].Place;
        }
    }
}
