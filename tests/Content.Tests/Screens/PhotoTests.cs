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

        Assert.True(photo.GetPixel(40, 30) is { R: > 0.5f, B: < 0.2f, A: 1 });
        Assert.True(photo.GetPixel(40, 5) is { B: > 0.5f, R: < 0.2f, A: 1 });
        Assert.Equal(0, photo.GetPixel(15, 20).A);
    }
}
