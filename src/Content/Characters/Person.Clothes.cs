namespace Vaskel.Content.Characters;

public sealed partial record Person
{
    void AddBelt(BodyMesh body) =>
        body.Tube(Cloth.Leather, trunk, [new(0.3f, 0.172f, 0.128f), new(0.75f, 0.168f, 0.125f)]);

    void AddCollar(BodyMesh body) =>
        body.Tube(
            TopColour,
            ["Shoulders", "Neck", "Head"],
            [new(0.8f, 0.1f, 0.085f), new(1.5f, 0.072f, 0.08f, -0.005f)]
        );

    void AddVest(BodyMesh body)
    {
        body.Armoured = true;
        body.Tube(
            VestColour,
            trunk,
            [
                new(0.8f, 0.175f, 0.135f),
                new(1.5f, 0.19f, 0.15f),
                new(2.1f, 0.18f, 0.15f, 0.01f),
                new(2.5f, 0.13f, 0.13f),
            ]
        );
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            body.Block(VestColour, "Shoulders", new(side * 0.1f, 0.1f, 0), new(0.045f, 0.06f, 0.2f));
        foreach (var x in (ReadOnlySpan<float>)[-0.1f, 0, 0.1f])
            body.Block(VestColour, "Spine", new(x, 0.06f, 0.155f), new(0.08f, 0.12f, 0.045f));
        body.Armoured = false;
    }

    void AddBackpack(BodyMesh body)
    {
        body.Block(Cloth.Sand, "Spine", new(0, 0.19f, -0.2f), new(0.3f, 0.4f, 0.17f), top: 0.85f);
        body.Block(Cloth.Leather, "Spine", new(0, 0.43f, -0.2f), new(0.34f, 0.1f, 0.1f));
    }
}
