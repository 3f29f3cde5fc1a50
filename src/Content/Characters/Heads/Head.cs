/*
 * Builds a face from the skull's skin, flat pieces laid on it, and layers for a beard. Features
 * are made for the right half only and then mirrored, so those on the middle line have corners at
 * X 0, where both halves meet. Pieces and layers are given in centimetres and come out in metres,
 * like the ears, which are built in metres directly.
 */
namespace Vaskel.Content.Characters;

/// <summary>A face with its hair and beard. It stands on the point below its chin and is measured in metres.</summary>
static class Head
{
    static readonly Colour white = Palette.Cloth.White;

    /// <summary>The corners of the right brow, in centimetres.</summary>
    public static readonly Vector3[] Brow =
    [
        new(1.5f, 13.2f, 10.2f),
        new(1.6f, 14.2f, 10.5f),
        new(5.3f, 14.5f, 8.4f),
        new(5.7f, 13.6f, 7.9f),
    ];

    /// <summary>
    /// Rows count down from the crown, so seven empty ones lead to the mouth. Two columns keep the
    /// beard to the middle of the chin.
    /// </summary>
    static readonly float[][] goatee =
    [
        [],
        [],
        [],
        [],
        [],
        [],
        [],
        [0.3f, 0.2f],
        [1.2f, 0.9f],
        [1.4f, 1],
    ];

    /// <summary>
    /// Begins as thin sideburns before the ears. The eighth row is 0 in its first two columns,
    /// which leaves the lips free.
    /// </summary>
    static readonly float[][] fullBeard =
    [
        [],
        [],
        [],
        [],
        [],
        [0, 0, 0, 0.3f, 0.3f],
        [0, 0, 0, 0.6f, 0.5f],
        [0, 0, 0.8f, 1, 0.5f],
        [1.7f, 1.6f, 1.5f, 1.3f, 0.5f],
        [2.4f, 2.2f, 1.7f, 1.3f, 0.5f],
    ];

    /// <summary>
    /// The skin is painted before anything joins it: the upper corners of the eyes' whites lie
    /// within the same bounds and would turn dark as well.
    /// </summary>
    public static Shape Make(Person person, Skull skull)
    {
        // Eyes lie in the shadow of the brow.
        var skin = skull
            .Skin(person.Skin)
            .Painted(corner =>
                corner.Position is { Y: > 0.116f and < 0.128f, Z: > 0.06f and < 0.094f }
                    ? person.Skin.Lit(0.7f)
                    : person.Skin
            );
        var parts = new List<Shape> { skin, Skull.Both(Build.Merge(HalfOfFace(person))) };
        if (person.Beard == Beard.Goatee)
            parts.Add(skull.Layer(person.HairColour, goatee));
        if (person.Beard == Beard.Full)
            parts.Add(skull.Layer(person.HairColour, fullBeard));
        // Goatee and full beard get a moustache too, since their layers leave the upper lip bare.
        if (person.Beard != Beard.None)
            parts.Add(Skull.Both(Moustache(person.HairColour)));
        return Build.Merge(parts);
    }

    static List<Shape> HalfOfFace(Person person)
    {
        var nose = person.Nose;
        // The nose's size moves only the tip and the wing: at 1 the tip lies at Z 12.7, at 1.2 at
        // about 13.2, while bridge and base stay on the face.
        Vector3 tip = new(0, 7.9f, 10.4f + 2.3f * nose),
            bridge = new(0, 12.9f, 9.9f),
            wing = new(1.7f * nose, 7.2f, 10),
            below = new(0, 6.8f, 10.3f);
        // A tint that is multiplied with the skin, so that lips follow its tone.
        var lips = person.Woman ? new Colour(0.86f, 0.55f, 0.52f) : new Colour(0.8f, 0.66f, 0.62f);
        // The black of the eye lies about 2 mm in front of the white, which would otherwise hide
        // it.
        return
        [
            Skull.Piece(person.Skin, bridge, tip, wing),
            Skull.Piece(person.Skin.Lit(0.8f), tip, below, wing),
            Skull.Piece(
                white,
                new(2.1f, 11, 9.1f),
                new(3.2f, 11.9f, 8.8f),
                new(4.6f, 11.7f, 8.2f),
                new(5, 11, 7.9f),
                new(3.5f, 10.5f, 8.6f)
            ),
            Skull.Piece(
                Palette.Hair.Black,
                new(2.9f, 10.6f, 9.1f),
                new(2.9f, 12, 9.1f),
                new(4.1f, 12, 8.6f),
                new(4.1f, 10.6f, 8.6f)
            ),
            Skull.Piece(person.HairColour.Lit(0.8f), Brow),
            Skull.Piece(
                person.Skin * lips,
                new(0, 5.1f, 10.4f),
                new(1.1f, 5.3f, 10.2f),
                new(2.4f, 4.5f, 9.5f),
                new(0, 3.7f, 10.2f)
            ),
            Build
                .Box(0.012f, 0.052f, 0.03f, person.Skin.Lit(0.92f))
                .Turned(yaw: -18, pitch: -8)
                .At(0.081f, 0.085f, -0.006f),
        ];
    }

    static Shape Moustache(Colour hair) =>
        Skull.Piece(
            hair,
            new(0, 6.6f, 11.2f),
            new(1.8f, 6.3f, 10.6f),
            new(3.3f, 4.4f, 9.7f),
            new(1.6f, 5, 10.7f),
            new(0, 5.5f, 11.1f)
        );
}
