using static Vaskel.Content.Palette;

namespace Vaskel.Content;

/// <summary>A crate of supplies on its way down.</summary>
static class AirDrop
{
    const int Gores = 12;
    const float Rim = 0.85f; // the canopy's half width
    const float Hang = 0.8f; // from the crate's lid to the canopy's rim

    // How a canopy narrows towards its top: its half width there, and the height above its rim.
    static readonly Vector2[] profile =
    [
        new(Rim, 0),
        new(0.8f, 0.23f),
        new(0.61f, 0.43f),
        new(0.33f, 0.57f),
        new(0.02f, 0.62f),
    ];

    public static SceneObject Make()
    {
        var crate = Chests.Make(ModalDialog_CardReward.ChestType.SupplyDrop1);
        var canopy = Build.Merge([.. Enumerable.Range(0, Gores).SelectMany(Gore)]);
        var lines = Build.Merge([
            .. Enumerable
                .Range(0, Gores)
                .Select(gore => Build.Beam(Vector3.Zero, Around(new Vector2(Rim, Hang), gore), 0.014f, Cloth.Sand)),
        ]);
        return Build.Object(
            "Air drop",
            crate,
            Build.Object("Parachute", canopy.At(y: Hang).Of(Surfaces.Plain), lines.Of(Surfaces.Plain)).At(y: 0.45f)
        );
    }

    static IEnumerable<Shape> Gore(int gore)
    {
        var cloth = gore % 2 == 0 ? Cloth.Sand : Cloth.OliveDrab.Lit(1.3f);
        for (var row = 0; row + 1 < profile.Length; row++)
            yield return Build.Side(
                cloth,
                Around(profile[row], gore + 1),
                Around(profile[row], gore),
                Around(profile[row + 1], gore),
                Around(profile[row + 1], gore + 1)
            );
    }

    static Vector3 Around(Vector2 place, int gore)
    {
        var (sine, cosine) = MathF.SinCos(gore * MathF.Tau / Gores);
        return new Vector3(sine * place.X, place.Y, cosine * place.X);
    }
}
