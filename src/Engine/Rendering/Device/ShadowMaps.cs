using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>
/// What the sun sees: one picture of the depth around what the eye rests on, where shadows are sharp, and one of
/// everything that matters beyond.
/// </summary>
sealed unsafe class ShadowMaps
{
    const int Side = 2048;

    // Casters this far outside towards the sun still throw their shadows in.
    const float Reach = 300;

    // Shadows are no longer than this: what throws one into the view is no farther from it.
    const float LongestShadow = 80;

    readonly GraphicsDevice device;
    readonly DrawList casters;
    readonly GpuTexture texture;
    readonly uint[] buffers = new uint[2];
    readonly Matrix4x4[] drawn = new Matrix4x4[2];
    readonly GpuProgram program;
    readonly ShaderPass pass = new("", Blending.None, DepthUse.Write, Culling.None, 0, false, false);
    ShadowFocus focus = new(Vector3.Zero, 0);
    int frame;

    public ShadowMaps(GraphicsDevice device)
    {
        this.device = device;
        casters = new DrawList(device.Fresh);
        program = new GpuProgram(device, GpuProgram.Engines("Caster.glsl"), 0, "");
        texture = new GpuTexture(device, TextureTarget.Texture2DArray);
        var gl = device.Gl;
        device.Use(texture, GpuProgram.ShadowUnit);
        gl.TexImage3D(
            texture.Target,
            0,
            InternalFormat.DepthComponent24,
            Side,
            Side,
            2,
            0,
            Silk.NET.OpenGL.PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureCompareMode, GLEnum.CompareRefToTexture);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        for (var i = 0; i < buffers.Length; i++)
        {
            buffers[i] = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffers[i]);
            gl.FramebufferTextureLayer(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.DepthAttachment,
                texture.Handle,
                0,
                i
            );
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
        }
        device.RestoreTarget();

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(texture.Target, name, (int)value);
    }

    /// <param name="visible">What the camera sees.</param>
    public void Draw(Camera camera, DrawList visible, Light sun, ref FrameValues values)
    {
        focus = focus.Follow(camera, visible);
        visible.Split(focus);
        values.NearShadow = DrawMap(0, camera, sun, focus, values);
        values.FarShadow = DrawMap(1, camera, sun, ShadowFocus.Beyond(camera), values);
        values.ShadowOffsets = new Vector4(focus.Radius, ShadowFocus.FarRadius, 0, 0) * (3.4f / Side);
        frame = Time.FrameCount;
    }

    Matrix4x4 DrawMap(int map, Camera camera, Light sun, in ShadowFocus region, FrameValues values)
    {
        var view = Fit(sun, region);
        // Cameras at the same place, such as that of the weapon in hand, share the maps of a frame.
        if (frame != Time.FrameCount || !drawn[map].Equals(view))
        {
            drawn[map] = view;
            values.ViewProjection = view;
            casters.Begin(camera, forShadows: true);
            var smallest = region.Radius / Side * 6;
            var shadow = sun.Transform.Forward * LongestShadow;
            Collect(new Frustum(view), new Frustum(camera.ViewProjection), shadow, smallest);
            casters.Sort();
            device.UseShadowTarget(buffers[map], Side);
            device.HandOver(values);
            device.Draw(casters, program, pass);
            casters.End();
        }
        return view * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    /// <param name="smallest">What is smaller would be lost between the texels.</param>
    void Collect(in Frustum map, in Frustum view, Vector3 shadow, float smallest)
    {
        foreach (var renderer in Engine.Current.Stage.Renderers)
        {
            if (renderer.ShadowCasting == ShadowCasting.Off)
                continue;
            var box = renderer.seen = renderer.Bounds;
            if (box.Extents.Length() < smallest)
                continue;
            var shaded = box.Including(box with { Centre = box.Centre + shadow });
            if (map.Intersects(box) && view.Intersects(shaded))
                casters.Ask(renderer);
        }
    }

    /// <summary>The sun's view of a region, moved in whole texels so that edges don't crawl.</summary>
    static Matrix4x4 Fit(Light sun, in ShadowFocus region)
    {
        var view = Projection.View(Vector3.Zero, sun.Transform.Rotation);
        var centre = Vector3.Transform(region.Centre, view);
        var radius = region.Radius;
        var texel = radius * 2 / Side;
        centre.X = MathF.Round(centre.X / texel) * texel;
        centre.Y = MathF.Round(centre.Y / texel) * texel;
        return view
            * Projection.Orthographic(
                centre.X - radius,
                centre.X + radius,
                centre.Y - radius,
                centre.Y + radius,
                -centre.Z - radius - Reach,
                -centre.Z + radius
            );
    }
}
