/*
 * Plants trees and rocks on the finished ground. Make scatters candidate places, drops those that
 * IsFree or the local slope rules out, and has Put choose, turn, scale and sink a model at each
 * one left. It needs the Ground to be made first, since slopes and footings are read from it.
 */
namespace Vaskel.Content;

/// <summary>Firs and larches where the slopes can hold them, and rocks where they can't.</summary>
static class GorgeNature
{
    /// <summary>
    /// Holds for rocks as well, since both pass through IsFree.
    /// </summary>
    const float TreeLine = 85;
    const float ShadowReach = 150;

    static readonly Rect land = new(-300, -480, 640, 900);

    public static Part Make(Ground ground)
    {
        // The fixed seed gives the same wood each time. Trees and then crags draw from this one
        // sequence, so a change to the trees also alters the crags.
        var random = new Random(4);
        var fir = Winter.Fir();
        // Four firs to one larch sets the odds, as Put picks evenly.
        SceneObject[] trees = [fir, fir, fir, fir, Winter.Larch()];
        SceneObject[] crags = [Winter.Crag(1), Winter.Crag(5)];
        return Build.Group([
            .. Scatter
                .Over(land, 8, WoodSpacing, seed: 3)
                .Where(place => IsFree(place) && Slope(place) < 0.9f)
                .Select(place => Put(trees, place, 0.8f, 1.5f, foot: 0.5f)),
            .. Scatter
                .Over(new(-130, -240, 330, 380), 17, _ => 17, seed: 5)
                .Where(place => IsFree(place) && Slope(place) > 0.3f && Fall(place, 4) < 4.5f) // not on a cliff's edge
                .Select(place => Put(crags, place, 0.8f, 2.1f, foot: 1.6f)),
        ]);

        // Rise per metre, so 1 is 45 degrees; the limit of 0.9 for trees is about 42.
        float Slope(Vector2 place) =>
            new Vector2(
                ground.At(place + Vector2.UnitX).Y - ground.At(place).Y,
                ground.At(place + Vector2.UnitY).Y - ground.At(place).Y
            ).Length();

        // How much lower the ground is at some place so many metres away.
        float Fall(Vector2 place, float away) =>
            ground.At(place).Y
            - Enumerable
                .Range(0, 8)
                .Select(i => MathF.SinCos(i * MathF.Tau / 8))
                .Min(way => ground.At(place + new Vector2(way.Sin, way.Cos) * away).Y);

        // It stands so deep that no side of its foot is in the air.
        Part Put(SceneObject[] kinds, Vector2 place, float least, float most, float foot)
        {
            var (kind, turn) = (kinds[random.Next(kinds.Length)], random.Next(360));
            // The scale is needed before placing, because a larger foot must be checked further
            // out: a tree at 1.5 looks 0.75 m around.
            var scale = Blend.Linear(least, most, random.NextSingle());
            var thing = kind.At(ground.At(place) - Vector3.UnitY * Fall(place, foot * scale))
                .Turned(turn)
                .Scaled(scale);
            return Vector2.Distance(place, new(40, -50)) > ShadowReach ? thing.Shadowless() : thing;
        }
    }

    /// <summary>
    /// Returns 0 for clearings. Past z = -90 the lower threshold lets more trees in, and 330 m from
    /// the origin the spacing has grown from 8.5 to 19.5.
    /// </summary>
    static float WoodSpacing(Vector2 place) =>
        Noise.At(place, 55) > (place.Y < -90 ? -0.35f : 0.05f) ? 8.5f + MathF.Max(0, place.Length() - 130) * 0.055f : 0;

    static bool IsFree(Vector2 place) =>
        Gorge.IsWild(place) && Gorge.HeightAt(place) < TreeLine && !Vantages.IsInTheWay(place);
}
