/*
 * Makes one garment of two pieces: a layer on the skull, carried by the head, and a collar round
 * the trunk below it.
 */
namespace Vaskel.Content.Characters;

public sealed record Hood(Colour Colour) : Headwear(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        base.AddTo(body);
        body.Cover(
            body.Trunk,
            Colour,
            (1.42f, 0.02f),
            (1.455f, 0.032f),
            (1.485f, 0.05f),
            (1.52f, 0.052f),
            (1.56f, 0.035f)
        );
    }

    /// <summary>
    /// Rows four to eight are 0 in the first three columns, which opens the hood from the brows to
    /// the mouth; the last row closes it below the chin.
    /// </summary>
    internal override Shape Make(Skull skull) =>
        skull.Layer(
            Colour,
            [3.4f, 3.4f, 3.4f, 3.4f, 3.4f, 3.4f, 3.4f],
            [4, 3.9f, 3.6f, 3.2f, 3.2f, 3.6f, 4.6f],
            [3.4f, 3.4f, 3.4f, 3.4f, 3.3f, 3.8f, 5.2f],
            [0, 0, 0, 3.6f, 3.4f, 4, 5.4f],
            [0, 0, 0, 3.6f, 3.5f, 4, 5.2f],
            [0, 0, 0, 3.8f, 3.6f, 4, 5],
            [0, 0, 0, 3.6f, 3.7f, 4, 4.8f],
            [0, 0, 0, 3.4f, 3.8f, 4.1f, 4.6f],
            [0, 0, 0.8f, 3.2f, 3.9f, 4.2f, 4.4f],
            [0.3f, 0.8f, 2, 3.4f, 4, 4.4f, 4.4f]
        );
}
