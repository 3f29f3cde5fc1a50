/*
 * Fits a square sun view round each of two spheres, has a ShadowMap render each into its own layer
 * of one depth texture array, and puts the matrices and offsets for reading them into the frame's
 * values. The constructor makes the texture, framebuffers and shader program once; Draw then takes
 * one camera at a time. The spheres, matrices and record of the last drawn view persist between
 * calls, so a barely moved view keeps its still shadows and a second camera near the same eye can
 * reuse both maps.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>
/// What the sun sees: one depth picture around what the eye looks at, where shadows are sharp, and one of everything
/// relevant beyond.
/// </summary>
sealed unsafe class ShadowMaps
{
    const int Side = 2048;
    const float SamePlace = 1; // metres

    readonly GraphicsDevice device;
    readonly GpuTexture texture;
    readonly GpuProgram program;
    readonly ShadowMap near;
    readonly ShadowMap far;
    (int Frame, Camera? Camera, Light? Sun, Vector3 Eye) drawnFor;
    Matrix4x4 toNear,
        toFar;

    public ShadowMaps(GraphicsDevice device)
    {
        this.device = device;
        program = new GpuProgram(device, GpuProgram.Engines("Caster.glsl"), 0, "");
        texture = CreateTexture();
        near = CreateMap(0);
        far = CreateMap(1);
        // CreateMap binds framebuffers without updating the device's record of its target, so the
        // recorded one has to be bound again.
        device.RestoreTarget();
    }

    /// <param name="visible">What the camera sees.</param>
    public void Draw(Camera camera, DrawList visible, Light sun, ref FrameValues values)
    {
        if (!DrawsOverLastView(camera, sun))
        {
            drawnFor = (Time.FrameCount, camera, sun, camera.Transform.Position);
            // The old sphere stays while the radius is equal and the centre moves less than a
            // quarter of it, 7.5 for radius 30. With an unturned sun this gives an identical
            // matrix, which lets the ShadowMap keep its still objects.
            near.Focus = near.Focus.Follow(ShadowFocus.Sharp(camera, visible));
            far.Focus = far.Focus.Follow(ShadowFocus.Beyond(camera));
            // A default sphere has radius 0 and holds no shadow, so the near map leaves none to
            // another.
            toNear = Draw(near, camera, sun, values, sharper: default);
            // Needs the near focus set above: casters whose whole shadow falls inside it are left
            // out here.
            toFar = Draw(far, camera, sun, values, sharper: near.Focus);
        }
        visible.Split(near.Focus);
        (values.NearShadow, values.FarShadow) = (toNear, toFar);
        // A texel is 2 * radius / Side wide, so this is 1.7 texels in world units, about 0.05 for
        // radius 30.
        values.ShadowOffsets = new Vector4(near.Focus.Radius, far.Focus.Radius, 0, 0) * (3.4f / Side);
    }

    /// <summary>True for the camera of a weapon in hand, say: what it shows uses the last view's shadows.</summary>
    bool DrawsOverLastView(Camera camera, Light sun) =>
        camera.Clear is CameraClear.Depth or CameraClear.Nothing
        && camera != drawnFor.Camera
        && drawnFor.Frame == Time.FrameCount
        && drawnFor.Sun == sun
        && Vector3.Distance(drawnFor.Eye, camera.Transform.Position) < SamePlace;

    Matrix4x4 Draw(ShadowMap map, Camera camera, Light sun, in FrameValues values, in ShadowFocus sharper)
    {
        var view = Fit(sun, map.Focus);
        map.Update(camera, view, camera.CullingMask & sun.CullingMask, values, program, sharper);
        // Moves -1..1 to the 0..1 of texture lookups; the map itself is drawn with the plain view.
        return view * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    /// <summary>The sun's view of a region, moved in whole texels so that edges don't crawl.</summary>
    static Matrix4x4 Fit(Light sun, in ShadowFocus region)
    {
        // Seen from the world's origin, not from the region, so the texel grid stays put when the
        // region moves.
        var view = Projection.View(Vector3.Zero, sun.Transform.Rotation);
        var centre = Vector3.Transform(region.Centre, view);
        var radius = region.Radius;
        var texel = radius * 2 / Side;
        centre.X = MathF.Round(centre.X / texel) * texel;
        centre.Y = MathF.Round(centre.Y / texel) * texel;
        // Objects outside the region, towards the sun, still cast shadows into it.
        var reach = MathF.Min(300, radius * 10);
        // The view looks along negative Z, hence the signs. For radius 30, depth runs from 330
        // before the centre to 30 behind it.
        return view
            * Projection.Orthographic(
                centre.X - radius,
                centre.X + radius,
                centre.Y - radius,
                centre.Y + radius,
                -centre.Z - radius - reach,
                -centre.Z + radius
            );
    }

    GpuTexture CreateTexture()
    {
        var result = new GpuTexture(device, TextureTarget.Texture2DArray);
        device.Use(result, GpuProgram.ShadowUnit);
        device.Gl.TexImage3D(
            result.Target,
            0,
            InternalFormat.DepthComponent16,
            Side,
            Side,
            2,
            0,
            Silk.NET.OpenGL.PixelFormat.DepthComponent,
            PixelType.UnsignedShort,
            null
        );
        Set(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        // Lookups return the result of a depth comparison, which the linear filter then blends.
        Set(TextureParameterName.TextureCompareMode, GLEnum.CompareRefToTexture);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        return result;

        void Set(TextureParameterName name, GLEnum value) => device.Gl.TexParameter(result.Target, name, (int)value);
    }

    ShadowMap CreateMap(int layer)
    {
        const FramebufferAttachment depth = FramebufferAttachment.DepthAttachment;
        var gl = device.Gl;
        var buffer = CreateBuffer();
        // CreateBuffer leaves its framebuffer bound, so each attachment goes to the one made just
        // before it.
        gl.FramebufferTextureLayer(FramebufferTarget.Framebuffer, depth, texture.Handle, 0, layer);
        var standing = CreateBuffer();
        var room = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, room);
        // The format matches the texture's, because OpenGL copies depth only between equal
        // formats.
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent16, Side, Side);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, depth, RenderbufferTarget.Renderbuffer, room);
        return new ShadowMap(device, Side, buffer, standing);

        uint CreateBuffer()
        {
            var made = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, made);
            gl.DrawBuffer(DrawBufferMode.None);
            gl.ReadBuffer(ReadBufferMode.None);
            return made;
        }
    }
}
