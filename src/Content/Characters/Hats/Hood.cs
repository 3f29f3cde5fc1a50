namespace Vaskel.Content.Characters;

public sealed record Hood(Colour Colour) : Headwear(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        base.AddTo(body);
        body.Cover(body.Trunk, Colour, (1.43f, 0.02f), (1.47f, 0.034f), (1.51f, 0.04f), (1.57f, 0.03f));
    }

    internal override Shape Make(Skull skull) =>
        skull.Layer(
            Colour,
            [3, 3, 3, 3, 3, 3, 3],
            [3.6f, 3.5f, 3.2f, 3, 3, 3.2f, 3.6f],
            [3.2f, 3.2f, 3.1f, 3, 3, 3.2f, 3.8f],
            [0, 1, 2.4f, 2.9f, 3, 3.3f, 4],
            [0, 0, 0.8f, 2.6f, 3, 3.4f, 4.2f],
            [0, 0, 0, 2.3f, 3, 3.5f, 4.2f],
            [0, 0, 0, 2.3f, 3, 3.6f, 4.2f],
            [0, 0, 0.6f, 2.5f, 3.1f, 3.8f, 4.2f],
            [0.8f, 1.2f, 2, 2.8f, 3.3f, 4, 4.4f],
            [2.6f, 2.7f, 2.9f, 3.2f, 3.6f, 4.4f, 4.8f]
        );
}
