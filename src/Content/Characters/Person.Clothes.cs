/*
 * Builds a person's outer layers from tubes that bend with a chain of bones and boxes that hang on
 * one. Each method only adds to the mesh it is given.
 */
namespace Vaskel.Content.Characters;

public sealed partial record Person
{
    void AddBelt(BodyMesh body) =>
        body.Tube(Palette.Cloth.Leather, trunk, [new(0.3f, 0.172f, 0.128f), new(0.75f, 0.168f, 0.125f)]);

    void AddCollar(BodyMesh body) =>
        body.Tube(Upper, ["Shoulders", "Neck", "Head"], [new(0.8f, 0.1f, 0.085f), new(1.5f, 0.072f, 0.08f, -0.005f)]);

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
            body.Carry("Shoulders", Build.Box(0.045f, 0.06f, 0.2f, VestColour).At(side * 0.1f, 0.07f));
        foreach (var x in (ReadOnlySpan<float>)[-0.1f, 0, 0.1f])
            body.Carry("Spine", Build.Box(0.08f, 0.12f, 0.045f, VestColour).At(x, 0, 0.155f));
        // Without this, whatever is added to the body next would count as armour too.
        body.Armoured = false;
    }

    void AddBackpack(BodyMesh body)
    {
        body.Carry("Spine", Build.Box(0.3f, 0.4f, 0.17f, Palette.Cloth.Sand, bevel: 0.03f).At(y: -0.01f, z: -0.2f));
        var blanket = Build.Cylinder(0.055f, 0.36f, Palette.Cloth.Leather).Turned(roll: 90);
        // The roll lays the cylinder along x from its end, so 0.18, half its length of 0.36,
        // centres it.
        body.Carry("Spine", blanket.At(0.18f, 0.44f, -0.2f));
    }
}
