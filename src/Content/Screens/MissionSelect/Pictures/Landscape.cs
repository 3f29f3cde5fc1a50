/*
 * Turns facets and a level's light settings into a texture. Photograph builds one Sighting of the
 * solid facets and one of the lamps from the same view, and a third from the sun that serves as a
 * shadow map. It then measures the mean brightness to choose an exposure, and averages several
 * samples for each pixel. Sample finds the facet, asks the shadow map whether the sun reaches it,
 * adds lamplight and blends the sum with the sky as haze.
 */
namespace Vaskel.Content.Screens;

/// <summary>Takes pictures of a level in its own light, with its sun, shadows, lamps, haze and sky.</summary>
sealed class Landscape(Facet[] facets, Facet[] lamps, RenderSettingsController light)
{
    const int Samples = 2; // along each side of a pixel
    const int ShadowPixels = 1536;
    const float SunDistance = 4000;
    const float LampLeeway = 0.3f; // metres by which light may lie behind what it falls on
    const float DimmestPicture = 0.3f; // a darker picture is exposed for longer

    readonly Vector3 towardsSun = Vector3.Transform(-Vector3.UnitZ, light.lightRotation);
    readonly Vector3 sun = Rgb(light.lightColor) * light.lightIntensity;
    /// <summary>
    /// A missing transform or Light gives null, which differs from None, so shadows are then cast.
    /// </summary>
    readonly bool hasShadows = light.lightTransform?.Get<Light>()?.Shadows != LightShadows.None;

    public Texture2D Photograph(Viewpoint view, int width, int height)
    {
        var near = 0.2f + view.Distance * 0.08f;
        var seen = new Sighting(facets, width * Samples, height * Samples, view, near);
        var seenLamps = new Sighting(lamps, width * Samples, height * Samples, view, near);
        var reach = view.Distance * 1.2f + 20;
        // The angle is small enough for the picture to span about twice reach at the target: a
        // view of 50 m gives a reach of 80 and 2.3 degrees.
        var fromSun = new Viewpoint(
            view.Target + towardsSun * SunDistance,
            view.Target,
            float.RadiansToDegrees(2 * reach / SunDistance)
        );
        // Sight begins 300 m before the target, so anything farther towards the sun casts no
        // shadow.
        var shadows = hasShadows ? new Sighting(facets, ShadowPixels, ShadowPixels, fromSun, SunDistance - 300) : null;
        // One and a half shadow pixels, 0.16 m for a reach of 80, so that a surface does not shade
        // itself.
        var leeway = 3 * reach / ShadowPixels;
        // A mean of 0.15 doubles the light, and a mean of 0.3 or more leaves it alone. Sides under
        // 8 pixels would leave nothing to average, and Average throws.
        var exposure = float.Clamp(DimmestPicture / MeanBrightness(), 1, 3);
        return Picture.Painted(
            width,
            height,
            pixel =>
            {
                var sum = Vector3.Zero;
                for (var i = 0; i < Samples * Samples; i++)
                    sum += Sample((int)pixel.X * Samples + i % Samples, (int)pixel.Y * Samples + i / Samples);
                return new Vector4(sum * exposure / (Samples * Samples), 1);
            }
        );

        float MeanBrightness() =>
            (
                from x in Enumerable.Range(0, width / 8)
                from y in Enumerable.Range(0, height / 8)
                select Sample(x * 8 * Samples, y * 8 * Samples)
            ).Average(colour => Vector3.Sum(colour) / 3);

        Vector3 Sample(int x, int y)
        {
            var sky = Sky(seen.Ray(x, y).Normalised());
            if (seen.At(x, y) is not var (index, place))
                return sky;
            var point = facets[index].At(place);
            // Without a shadow map the comparison is with null, so the place counts as lit.
            var isLit = shadows?.Hides(place + point.Normal * leeway, leeway) != true;
            var haze =
                (Vector3.Distance(view.Eye, place) - light.fogStartDistance)
                / (light.fogEndDistance - light.fogStartDistance);
            return Blend.Linear(
                point.Colour * LightOn(point.Normal, isLit) + Lamplight(x, y, Vector3.Distance(view.Eye, place)),
                sky,
                light.fog ? haze * Level(seen.Ray(x, y)) : 0
            );
        }

        // Lamps have their own Sighting, so they add light without hiding what is behind them.
        // Only the nearest lamp facet at a sample counts.
        Vector3 Lamplight(int x, int y, float distance) =>
            seenLamps.At(x, y) is var (index, place) && Vector3.Distance(view.Eye, place) < distance + LampLeeway
                ? lamps[index].At(place).Colour
                : Vector3.Zero;
    }

    static Vector3 Rgb(Vector4 colour) => colour.AsVector3();

    /// <summary>Haze lies on the ground, so there is little of it in a view from above.</summary>
    static float Level(Vector3 ray) => 1 - MathF.Pow(ray.Normalised().Y, 4);

    Vector3 LightOn(Vector3 normal, bool isLit)
    {
        // Faces turned up get the full ambient colour, upright ones 0.78 of it and those turned
        // down 0.56, but no channel falls below shClamp. In shadow, a shadowColor of 0.5 leaves
        // this unchanged.
        var around = Vector3.Max(Rgb(light.ambientColor) * (0.78f + 0.22f * normal.Y), Rgb(light.shClamp));
        return isLit
            ? around + sun * MathF.Max(0, Vector3.Dot(normal, towardsSun))
            : around * Rgb(light.shadowColor) * 2;
    }

    /// <summary>
    /// Fog colour fills everything at or below the horizon; at a height of 0.5 its share is down to
    /// 0.125.
    /// </summary>
    Vector3 Sky(Vector3 direction) =>
        Blend.Linear(Rgb(light.skyColor), Rgb(light.fogColor), MathF.Pow(1 - MathF.Max(0, direction.Y), 3));
}
