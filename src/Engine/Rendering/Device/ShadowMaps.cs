using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>
/// What the sun sees: one picture of the depth near the eye, where shadows are sharp, and one of all that matters beyond.
/// </summary>
sealed unsafe class ShadowMaps
{
    const int Side = 2048;
    const float NearRadius = 30;
    const float FarRadius = 260;

    // Casters this far outside towards the sun still throw their shadows in.
    const float Reach = 300;

    readonly GraphicsDevice device;
    readonly DrawList list;
    readonly GpuTexture texture;
    readonly uint[] buffers = new uint[2];
    readonly Matrix4x4[] drawn = new Matrix4x4[2];
    readonly GpuProgram caster;
    readonly ShaderPass pass = new("", Blending.None, DepthUse.Write, Culling.None, 0, false, false);
    int frame;

    public ShadowMaps(GraphicsDevice device)
    {
        this.device = device;
        list = new DrawList(device.Fresh);
        caster = new GpuProgram(device, GpuProgram.Engines("Caster.glsl"), 0, "");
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
        device.ForgetTarget();

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(texture.Target, name, (int)value);
    }

    public void Draw(Camera camera, Light sun, ref FrameValues values)
    {
        values.NearShadow = DrawMap(0, camera, sun, NearRadius, values);
        values.FarShadow = DrawMap(1, camera, sun, FarRadius, values);
        frame = Time.FrameCount;
    }

    Matrix4x4 DrawMap(int map, Camera camera, Light sun, float radius, FrameValues values)
    {
        var view = Fit(camera, sun, radius);
        // Cameras at the same place, such as that of the weapon in hand, share the maps of a frame.
        if (frame != Time.FrameCount || !drawn[map].Equals(view))
        {
            drawn[map] = view;
            values.ViewProjection = view;
            list.Begin(camera, forShadows: true);
            GraphicsDevice.Collect(list, new Frustum(view), Layers.Everything);
            list.Sort();
            device.UseShadowTarget(buffers[map], Side);
            device.HandOver(values);
            device.Draw(list, caster, pass);
            list.End();
        }
        return view * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    /// <summary>The sun's view of a ball in front of the eye, moved in whole texels so that edges don't crawl.</summary>
    static Matrix4x4 Fit(Camera camera, Light sun, float radius)
    {
        var eye = camera.Transform;
        var view = Projection.View(Vector3.Zero, sun.Transform.Rotation);
        var centre = Vector3.Transform(eye.Position + eye.Forward * (radius * 0.85f), view);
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
