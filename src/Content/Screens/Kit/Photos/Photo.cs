namespace Vaskel.Content.Screens;

/// <summary>
/// Pictures of our own models for cards, portraits and missions, all lit alike. The processor draws them, so that
/// content can be built on a machine without a screen.
/// </summary>
public static class Photo
{
    const float ModelLens = 18; // degrees; a long lens flatters faces and keeps barrels straight
    const float Filling = 0.9f; // of the picture, along the side that the model fills first

    /// <summary>A model on a transparent background, as large as fits.</summary>
    /// <param name="round">Degrees from the model's front round to its right side.</param>
    /// <param name="up">Degrees above the model.</param>
    /// <param name="within">The part that has to fit, such as a head; null for all of it.</param>
    public static Texture2D Of(
        SceneObject model,
        int width,
        int height,
        float round = 25,
        float up = 8,
        Bounds? within = null
    )
    {
        var facets = Facet.AllOf(model).ToList();
        var facing = Rotation.FromEulerAngles(up, 180 + round, 0);
        var seen = facets
            .SelectMany(facet => new[] { facet.A.Place, facet.B.Place, facet.C.Place })
            .Where(place => within?.Contains(place) != false)
            .Select(place => Vector3.Transform(place, Quaternion.Conjugate(facing)));
        var box = Bounds.Around([.. seen]);
        var halfHeight = MathF.Max(box.Extents.Y, box.Extents.X * height / width) / Filling;
        var distance = halfHeight / MathF.Tan(float.DegreesToRadians(ModelLens / 2)) + box.Extents.Z;
        var eye = Vector3.Transform(box.Centre - Vector3.UnitZ * distance, facing);
        return new Film(width, height, eye, facing, ModelLens).Expose(facets);
    }

    /// <summary>A place, as seen by somebody who stands there.</summary>
    /// <param name="haze">The colour of the sky, into which distant things fade.</param>
    public static Texture2D From(
        SceneObject place,
        int width,
        int height,
        Vector3 eye,
        Vector3 target,
        float fieldOfView,
        Colour haze
    ) =>
        new Film(width, height, eye, Rotation.Looking(target - eye), fieldOfView) { Haze = haze }.Expose(
            Facet.AllOf(place)
        );
}
