using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>
/// The depth that the sun sees in one region. Still objects are drawn once, then copied below moving ones.
/// </summary>
sealed class ShadowMap(GraphicsDevice device, int side, uint buffer, uint standingBuffer)
{
    const float LongestShadow = 100; // metres

    // Shadows that aren't visible yet are drawn ahead of time, up to this many triangles a frame.
    const int Beforehand = 1500;

    static readonly ShaderPass pass = new("", Blending.None, DepthUse.Write, Culling.None, 0, false, false);

    readonly DrawList standing = new(device.Fresh);
    readonly DrawList moving = new(device.Fresh);
    readonly List<Renderer> still = [];
    readonly HashSet<int> drawn = []; // the ids of the renderers in the standing buffer
    Matrix4x4 view;
    bool hasMovers;

    public ShadowFocus Focus { get; set; }

    /// <param name="wanted">The sun's view of the region.</param>
    /// <param name="layers">One bit for each layer that casts shadows.</param>
    /// <param name="sharper">A region whose shadows are in another map.</param>
    public void Update(
        Camera camera,
        in Matrix4x4 wanted,
        int layers,
        FrameValues values,
        GpuProgram program,
        in ShadowFocus sharper
    )
    {
        var texel = Focus.Radius * 2 / side;
        standing.Begin(camera, forShadows: true, texel, together: true);
        moving.Begin(camera, forShadows: true, texel);
        var light = new Shine(new Frustum(camera.ViewProjection), -values.Light.AsVector3(), sharper);
        var kept = Collect(new Frustum(wanted), layers, light, smallest: texel * 3); // less falls between the texels
        values.ViewProjection = wanted;
        device.HandOver(values);

        var begins = view != wanted || kept < drawn.Count;
        if (begins)
        {
            view = wanted;
            drawn.Clear();
        }
        AddStanding(light);
        if (begins || standing.Count > 0)
        {
            device.UseShadowTarget(standingBuffer, side);
            if (begins)
                device.ClearDepth();
            var before = device.TriangleCount;
            Draw(standing, program);
            device.KeptTriangles += device.TriangleCount - before;
        }
        if (begins || standing.Count > 0 || hasMovers || moving.Count > 0)
            device.Copy(standingBuffer, buffer, side, side, ClearBufferMask.DepthBufferBit);
        hasMovers = moving.Count > 0;
        if (hasMovers)
        {
            device.UseShadowTarget(buffer, side);
            Draw(moving, program);
        }
        standing.End();
        moving.End();
        still.Clear();
    }

    /// <returns>How many of the still objects are already drawn.</returns>
    int Collect(in Frustum region, int layers, in Shine light, float smallest)
    {
        var kept = 0;
        foreach (var renderer in Engine.Current.Stage.Renderers)
        {
            if (renderer.ShadowCasting == ShadowCasting.Off || (layers & (1 << renderer.SceneObject.Layer)) == 0)
                continue;
            var box = renderer.seen = renderer.Bounds;
            if (box.Extents.Length() < smallest || !region.Intersects(box))
                continue;
            if (renderer.StandsStill())
            {
                still.Add(renderer);
                kept += drawn.Contains(renderer.InstanceId) ? 1 : 0;
            }
            else if (light.ShowsShadowOf(box))
            {
                moving.Ask(renderer);
            }
        }
        return kept;
    }

    /// <summary>Adds every missing object whose shadow is visible, or else some of the others.</summary>
    void AddStanding(in Shine light)
    {
        foreach (var renderer in still)
        {
            if (!drawn.Contains(renderer.InstanceId) && light.ShowsShadowOf(renderer.seen))
                Add(renderer);
        }
        if (standing.Count > 0)
            return;
        var triangles = 0;
        for (var i = 0; i < still.Count && triangles < Beforehand; i++)
        {
            if (drawn.Contains(still[i].InstanceId))
                continue;
            var before = standing.Count;
            Add(still[i]);
            for (var added = before; added < standing.Count; added++)
                triangles += standing[added].IndexCount / 3;
        }
    }

    void Add(Renderer renderer)
    {
        standing.Ask(renderer);
        drawn.Add(renderer.InstanceId);
    }

    void Draw(DrawList casters, GpuProgram program)
    {
        casters.Sort();
        device.Draw(casters, program, pass);
    }

    /// <summary>Tells whose shadows are visible, by the view and the light's direction.</summary>
    readonly record struct Shine(Frustum Sight, Vector3 Direction, ShadowFocus Elsewhere)
    {
        public bool ShowsShadowOf(in Bounds caster) =>
            Sight.Intersects(caster, Direction * LongestShadow) && !Elsewhere.HoldsShadowOf(caster, Direction);
    }
}
