using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>
/// The depth that the sun sees in one region. What stands still there is drawn when it changes, and then only copied below
/// what moves.
/// </summary>
sealed class ShadowMap(GraphicsDevice device, int side, uint buffer, uint standingBuffer)
{
    static readonly ShaderPass pass = new("", Blending.None, DepthUse.Write, Culling.None, 0, false, false);

    readonly DrawList standing = new(device.Fresh);
    readonly DrawList moving = new(device.Fresh);
    Matrix4x4 view;
    int lastStanding;
    bool hasMovers;

    public ShadowFocus Focus { get; set; }

    /// <param name="wanted">The sun's view of the region.</param>
    /// <param name="layers">A bit for each layer whose things throw shadows.</param>
    public void Update(Camera camera, in Matrix4x4 wanted, int layers, FrameValues values, GpuProgram program)
    {
        Collect(camera, new Frustum(wanted), layers);
        values.ViewProjection = wanted;
        device.HandOver(values);
        var changed = lastStanding != standing.Fingerprint() || view != wanted;
        if (changed)
        {
            (lastStanding, view) = (standing.Fingerprint(), wanted);
            device.UseShadowTarget(standingBuffer, side);
            device.ClearDepth();
            Draw(standing, program);
        }
        if (changed || hasMovers || moving.Count > 0)
            device.Copy(standingBuffer, buffer, side, side, ClearBufferMask.DepthBufferBit);
        hasMovers = moving.Count > 0;
        if (hasMovers)
        {
            device.UseShadowTarget(buffer, side);
            Draw(moving, program);
        }
        standing.End();
        moving.End();
    }

    void Collect(Camera camera, in Frustum region, int layers)
    {
        var texel = Focus.Radius * 2 / side;
        standing.Begin(camera, forShadows: true, texel);
        moving.Begin(camera, forShadows: true, texel);
        var smallest = texel * 3; // what is smaller would be lost between the texels
        foreach (var renderer in Engine.Current.Stage.Renderers)
        {
            if (renderer.ShadowCasting == ShadowCasting.Off || (layers & (1 << renderer.SceneObject.Layer)) == 0)
                continue;
            var box = renderer.seen = renderer.Bounds;
            if (box.Extents.Length() >= smallest && region.Intersects(box))
                (renderer.StandsStill() ? standing : moving).Ask(renderer);
        }
    }

    void Draw(DrawList casters, GpuProgram program)
    {
        casters.Sort();
        device.Draw(casters, program, pass);
    }
}
