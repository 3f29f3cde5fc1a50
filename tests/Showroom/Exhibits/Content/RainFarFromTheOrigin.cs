/*
 * Shows nothing but rain in gloomy air, with the camera far from the origin.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Rain stays in front of the camera, wherever that stands.</summary>
public sealed class RainFarFromTheOrigin : Exhibit
{
    public override Vector3 Centre => new(300, 80, -200);

    public override (float Up, float Round) Angle => (0, 25);

    public override void Build()
    {
        Find.Named("Sun")!.Active = false;
        var gloom = new Colour(0.1f, 0.12f, 0.15f);
        (Daylight.Afternoon with { Haze = gloom, Overhead = gloom, Weather = Weather.Rain }).Make().Copy();
    }

    /// <summary>
    /// The gloom's B is 0.15, so what passes 0.25 is taken for rain. Both too little and too much
    /// of it are faults.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.B > 0.25f) is var wet and (< 0.003f or > 0.2f)
            ? $"Rain covers {wet:P1} of the picture"
            : null;
}
