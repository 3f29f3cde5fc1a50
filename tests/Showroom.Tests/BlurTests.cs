/*
 * Compares the blur of a picture of the screen's size with that of one twice as wide and high.
 * SharpestEdge draws the same scene at either scale and returns the largest step in green between
 * vertical neighbours, which shrinks as the blur grows.
 */
using Vaskel.Showroom.Exhibits;

namespace Vaskel.Showroom.Tests;

/// <summary>Effects on the finished picture, which may have more pixels than the screen.</summary>
public sealed class BlurTests
{
    sealed class PictureTaker : ScriptComponent
    {
        [NotAuthored]
        public RenderTexture? picture;

        protected override void OnPreRender() => Get<Camera>()!.Target = picture;
    }

    [Fact]
    public void A_picture_with_more_pixels_is_blurred_as_much()
    {
        var usual = SharpestEdge(scale: 1);

        // A fifth of the usual edge is allowed either way: with 0.1, from 0.08 to 0.12.
        Assert.Equal(usual, SharpestEdge(scale: 2), usual * 0.2f);
    }

    static float SharpestEdge(int scale)
    {
        using var gallery = new Gallery(new SolidShapes());
        var camera = Camera.Main!.SceneObject;
        camera.Add<PictureTaker>().picture = new RenderTexture(Screen.Width * scale, Screen.Height * scale);
        camera.Add<PostProcess>().postProcessType = PostProcess.PostProcessType.Blur;
        var seen = gallery.TakePicture(frames: 3).Pixels;
        var sharpest = 0f;
        for (var x = 0; x < seen.Width; x++)
        {
            // Starts at 1, as each pixel is compared with the one at y - 1.
            for (var y = 1; y < seen.Height; y++)
                sharpest = MathF.Max(sharpest, MathF.Abs(seen.GetPixel(x, y).G - seen.GetPixel(x, y - 1).G));
        }
        return sharpest;
    }
}
