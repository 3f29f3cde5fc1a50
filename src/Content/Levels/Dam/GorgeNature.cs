namespace Vaskel.Content;

/// <summary>Firs and larches where the slopes can hold them, and rocks where they can't.</summary>
static class GorgeNature
{
    const float TreeLine = 85;
    const float ShadowReach = 150;

    static readonly Rect land = new(-300, -480, 640, 900);

    public static Part Make(Ground ground)
    {
        var random = new Random(4);
        var fir = Winter.Fir();
        SceneObject[] trees = [fir, fir, fir, fir, Winter.Larch()];
        SceneObject[] crags = [Winter.Crag(1), Winter.Crag(5)];
        return Build.Group([
            .. Scatter
                .Over(land, 8, WoodSpacing, seed: 3)
                .Where(place => IsFree(place) && Slope(place) < 0.9f)
                .Select(place => Put(trees, place, 0.8f, 1.5f)),
            .. Scatter
                .Over(new(-130, -240, 330, 380), 17, _ => 17, seed: 5)
                .Where(place => IsFree(place) && Slope(place) is > 0.3f and < 1.1f)
                .Select(place => Put(crags, place, 0.8f, 2.1f)),
        ]);

        float Slope(Vector2 place) =>
            new Vector2(
                ground.At(place + Vector2.UnitX).Y - ground.At(place).Y,
                ground.At(place + Vector2.UnitY).Y - ground.At(place).Y
            ).Length();

        Part Put(SceneObject[] kinds, Vector2 place, float least, float most)
        {
            var thing = kinds[random.Next(kinds.Length)]
                .At(ground.At(place) - Vector3.UnitY * Slope(place) * 0.6f)
                .Turned(random.Next(360))
                .Scaled(Blend.Linear(least, most, random.NextSingle()));
            return Vector2.Distance(place, new(40, -50)) > ShadowReach ? thing.Shadowless() : thing;
        }
    }

    static float WoodSpacing(Vector2 place) =>
        Noise.At(place, 55) > (place.Y < -90 ? -0.35f : 0.05f) ? 8.5f + MathF.Max(0, place.Length() - 130) * 0.055f : 0;

    static bool IsFree(Vector2 place) =>
        Gorge.IsWild(place) && Gorge.HeightAt(place) < TreeLine && !Vantages.IsInTheWay(place);
}
