/*
 * Gives particle exhibits a common floor and the tools to make an effect. Build shows the floor,
 * whose top is at height 0, and then calls Play, where the derived exhibit adds its effect. Make,
 * Spot and Fade supply the system, its texture and its fading.
 */
namespace Vaskel.Showroom.Exhibits.Particles;

/// <summary>A particle effect over a floor, seen when it has played for a while.</summary>
public abstract class ParticleExhibit : Exhibit
{
    public override int Frames => 90;

    public override void Build()
    {
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        new Shapes().Box(new(0, -0.1f, 0), new(14, 0.2f, 14), new Colour(0.45f, 0.44f, 0.4f)).Show("Floor", plain);
        Play();
    }

    protected abstract void Play();

    /// <summary>
    /// The system comes back with its own defaults; callers here change its settings and then call
    /// Restart.
    /// </summary>
    protected static ParticleSystem Make(string shader, Texture2D look, Vector3 position, Vector3 angles)
    {
        var item = new SceneObject("Effect");
        item.Transform.Position = position;
        item.Transform.EulerAngles = angles;
        var material = new Material(Shader.Find($"Ulvar/Particles/{shader}"));
        material.MainTexture = look;
        item.Add<ParticleRenderer>().SharedMaterial = material;
        return item.Add<ParticleSystem>();
    }

    /// <summary>A round spot, solid in the middle and soft at the edge; uneven like a cloud if wanted.</summary>
    protected static Texture2D Spot(float soft, float uneven = 0)
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            // Pixel centres are mapped to -1 to 1: the first column gives 0.5 / 64 * 2 - 1, about
            // -0.98.
            var x = (i % size + 0.5f) / size * 2 - 1;
            var y = (i / size + 0.5f) / size * 2 - 1;
            var lumps = MathF.Sin(x * 7 + 1) * MathF.Cos(y * 6) + MathF.Sin(x * 13 - y * 11) * 0.5f;
            var edge = MathF.Sqrt(x * x + y * y) + lumps * uneven;
            // The first factor fades over a width of soft: at 0.8 an even spot is solid out to
            // 0.2. The second brings the rim to zero however the lumps fall, so no cloud is cut
            // off at the texture's border.
            var alpha = Math.Clamp((1 - edge) / soft, 0, 1) * Math.Clamp((1 - MathF.Sqrt(x * x + y * y)) * 6, 0, 1);
            pixels.AsSpan(i * 4, 3).Fill(255);
            // Smooths both ends of the fade; a half stays a half.
            pixels[i * 4 + 3] = (byte)(255 * alpha * alpha * (3 - 2 * alpha));
        }
        var texture = new Texture2D(size, size, mipMaps: true);
        texture.SetPixels(0, 0, size, size, pixels);
        return texture;
    }

    /// <summary>
    /// Takes time first, though AlphaKey wants alpha first. Colour keys are left to the caller.
    /// </summary>
    protected static Gradient Fade(params ReadOnlySpan<(float Time, float Alpha)> alphas)
    {
        var keys = new AlphaKey[alphas.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new AlphaKey(alphas[i].Alpha, alphas[i].Time);
        return new Gradient { AlphaKeys = keys };
    }
}
