using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A guard between crates, with a flag and a pond, seen through a sight that changes the finished picture.</summary>
public abstract class SightExhibit : Exhibit
{
    protected Material Effects { get; } = new(Shader.Find("Ulvar/PostProcess/DOFBloom"));

    public override float Distance => 7;

    public override void Build()
    {
        var scenery = new Material(Shader.Find("Ulvar/Scenery"));
        new Shapes().Box(new(0, -0.1f, 10), new(60, 0.2f, 60), new Colour(0.5f, 0.55f, 0.4f)).Show("Floor", scenery);
        for (var i = 0; i < 9; i++)
        {
            var place = new Vector3(i % 3 * 3 - 3.4f, 0.6f, i / 3 * 7 + 1);
            new Shapes().Box(place, new(1.2f), new Colour(0.85f, 0.8f, 0.6f)).Show("Crate", scenery);
        }
        new Shapes()
            .Side(new Colour(0.8f, 0.1f, 0.1f, 0.9f), new(-1, 1, 0), new(-1, 1.5f, 0), new(0, 1.5f, 0), new(0, 1, 0))
            .Show("Flag", new Material(Shader.Find("Ulvar/Decal")));
        new Shapes()
            .Side(Colour.White, new(2, 0.01f, -3), new(2, 0.01f, 0), new(5, 0.01f, 0), new(5, 0.01f, -3))
            .Show("Pond", new Material(Shader.Find("Ulvar/Water")));
        var guard = new Person().ToTemplate("Guard").Copy(new(0.5f, 0, -0.5f), Rotation.FromEulerAngles(0, 200, 0));
        foreach (var renderer in guard.GetAllBelow<SkinnedRenderer>())
            renderer.Material!.Shader = Shader.Find("Ulvar/Player");
        Camera.Main!.SceneObject.Add<Sight>().exhibit = this;
    }

    /// <summary>The keyword under which the world is drawn, if any.</summary>
    protected virtual string? Keyword => null;

    /// <summary>Brings the picture to the screen.</summary>
    protected abstract void Show(RenderTexture picture);

    /// <summary>A quarter of the picture in size, gathered by one pass and blurred by the next two.</summary>
    protected RenderTexture Blur(RenderTexture picture, int gather)
    {
        var (width, height) = (picture.Width / 4, picture.Height / 4);
        var (first, second) = (Graphics.TakeTarget(width, height), Graphics.TakeTarget(width, height));
        Effects.SetVector("_Parameter", new Vector4(1, -1, 0, 0));
        Graphics.Blit(picture, first, Effects, gather);
        Graphics.Blit(first, second, Effects, 0);
        Graphics.Blit(second, first, Effects, 1);
        Graphics.ReturnTarget(second);
        Graphics.ReturnTarget(first);
        return first;
    }

    /// <summary>How much neighbours in a column differ at most: that tells an edge in focus from one that isn't.</summary>
    protected static float SharpestEdge(Picture picture, float x, float from, float to)
    {
        var (column, height) = ((int)(x * picture.Pixels.Width), picture.Pixels.Height);
        var most = 0f;
        for (var y = (int)(from * height); y < (int)(to * height); y++)
        {
            var (low, high) = (picture.Pixels.GetPixel(column, y), picture.Pixels.GetPixel(column, y + 1));
            most = MathF.Max(most, MathF.Abs(low.G - high.G));
        }
        return most;
    }

    sealed class Sight : ScriptComponent
    {
        [NotAuthored]
        public SightExhibit exhibit = null!;

        RenderTexture? picture;

        protected override void OnPreRender()
        {
            picture = Graphics.TakeTarget(Screen.Width, Screen.Height, 24);
            Get<Camera>()!.Target = picture;
            if (exhibit.Keyword is { } keyword)
                ShaderGlobals.EnableKeyword(keyword);
        }

        protected override void OnPostRender()
        {
            Get<Camera>()!.Target = null;
            if (exhibit.Keyword is { } keyword)
                ShaderGlobals.DisableKeyword(keyword);
            exhibit.Show(picture!);
            Graphics.ReturnTarget(picture);
        }
    }
}
