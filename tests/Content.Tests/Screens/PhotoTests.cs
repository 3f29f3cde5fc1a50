/*
 * Checks with small models how Photo pictures an object and how Facet tells solid things from
 * light on the ground. Both tests build their model within a running engine and judge it by single
 * pixels or by the distance of facets from the origin.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Content.Tests;

public sealed class PhotoTests
{
    [Fact]
    public void A_model_fills_its_picture_upright_with_what_is_nearest_in_front_and_nothing_around_it()
    {
        using var engine = new Engine();
        var (red, blue) = (new Colour(1, 0, 0), new Colour(0, 0, 1));
        var model = Build.Object(
            "Model",
            Build.Box(0.5f, 0.5f, 0.1f, red).At(y: 0.5f, z: 0.2f),
            Build.Box(1, 1, 0.1f, blue)
        );

        var photo = Photo.Of(model, 80, 40, round: 0, up: 0);

        // Rows count from the bottom: row 30 of 40 meets the raised, nearer red box and row 5 the
        // blue one. The model is about as wide as high, so it fills roughly columns 20 to 60 of 80
        // and leaves column 15 clear.
        Assert.True(photo.GetPixel(40, 30) is { R: > 0.5f, B: < 0.2f, A: 1 });
        Assert.True(photo.GetPixel(40, 5) is { B: > 0.5f, R: < 0.2f, A: 1 });
        Assert.Equal(0, photo.GetPixel(15, 20).A);
    }

    [Fact]
    public void Light_on_the_ground_is_no_thing_even_where_it_is_drawn_in_one_with_its_lamp()
    {
        using var engine = new Engine();
        var lamp = Build.Object(
            "Lamp",
            Build.Ball(0.2f, Colour.White, 6).Of(Surfaces.Lamp),
            Glows.Pool(4, new Colour(1, 0.5f, 0), strength: 0.5f)
        );

        // The ball stays within 0.5 of the origin and the pool reaches beyond, so this distance
        // tells the two apart.
        Assert.All(Facet.AllOf(lamp), static facet => Assert.InRange(facet.A.Place.Length(), 0, 0.5f));
        var pool = Facet.LightsOf(lamp).Where(static facet => facet.A.Place.Length() > 0.5f).ToList();
        Assert.NotEmpty(pool);
        Assert.All(pool, static facet => Assert.InRange(facet.A.Colour.X, 0, 0.5f));
    }
}
