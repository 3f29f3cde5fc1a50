/*
 * Wraps a shell of rings round the trunk, carries three pouches in front of it, and adds straps
 * over the shoulders.
 */
namespace Vaskel.Content.Characters;

/// <summary>Plates on the chest and the back, with straps and pouches.</summary>
public sealed record ArmourVest(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        body.Marks = Zone.Armoured;
        body.Cover(
            body.Trunk,
            Colour,
            (1.07f, 0.032f),
            (1.12f, 0.036f),
            (1.24f, 0.036f),
            (1.36f, 0.03f),
            (1.41f, 0.012f)
        );
        var front = 0.146f * body.Girth;
        // The outer pouches follow the curve of the chest: at girth 1 they sit at z 0.158, the
        // middle one at 0.172.
        foreach (var place in (ReadOnlySpan<int>)[-1, 0, 1])
            body.Carry(
                "Spine",
                Build
                    .Box(0.075f, 0.12f, 0.045f, Colour.Lit(0.8f))
                    .Turned(place * 14)
                    .At(place * 0.09f * body.Girth, 0.01f, front + 0.026f - Math.Abs(place) * 0.014f)
            );
        // Has to come before the straps, which would otherwise be marked as armoured too.
        body.Marks = default;
        // Only what lies over the plates stops anything.
        Strap.AddPair(body, Colour.Lit(0.8f), ease: 0.028f, front: 1.39f, back: 1.39f);
    }
}
