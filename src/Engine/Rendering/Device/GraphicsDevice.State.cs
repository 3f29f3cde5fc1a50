using Silk.NET.OpenGL;

namespace Vaskel;

// Changes the device's state, but only where it differs.
public sealed partial class GraphicsDevice
{
    readonly uint[] boundTextures = new uint[16];
    VertexLayout? layout;
    uint program;
    int activeUnit = -1;
    uint target;
    (int X, int Y, int Width, int Height) viewport = (-1, -1, -1, -1);
    (Blending, DepthUse, Culling, bool Offset, bool Colour, bool Alpha, bool Mirrored)? surface;

    internal void Use(VertexLayout wanted)
    {
        if (layout == wanted)
            return;
        layout = wanted;
        Gl.BindVertexArray(wanted.Handle);
    }

    internal void Use(GpuProgram wanted)
    {
        if (program == wanted.Handle)
            return;
        program = wanted.Handle;
        Gl.UseProgram(program);
    }

    internal void ForgetProgram() => program = 0;

    /// <summary>Call when a texture is freed: the device may reuse its number for the next one.</summary>
    internal void Forget(GpuTexture texture) => boundTextures.AsSpan().Replace(texture.Handle, 0u);

    /// <summary>The same for a buffer that was drawn into.</summary>
    internal void ForgetTarget(uint buffer)
    {
        if (target == buffer)
            target = 0;
    }

    internal void Use(Texture texture, int unit)
    {
        if (texture is RenderTexture picture)
        {
            TargetOf(picture).Settle();
        }
        else if (texture.gpu?.Device != this)
        {
            var kind = texture is CubeTexture ? TextureTarget.TextureCubeMap : TextureTarget.Texture2D;
            texture.gpu = new GpuTexture(this, kind);
        }
        Use(texture.gpu!, unit);
        texture.gpu!.Follow(texture);
    }

    internal void Use(GpuTexture texture, int unit)
    {
        if (activeUnit != unit)
        {
            activeUnit = unit;
            Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        }
        if (boundTextures[unit] == texture.Handle)
            return;
        boundTextures[unit] = texture.Handle;
        Gl.BindTexture(texture.Target, texture.Handle);
    }

    void UseTarget(uint buffer, int x, int y, int width, int height)
    {
        if (target != buffer)
        {
            target = buffer;
            Gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        }
        if (viewport == (x, y, width, height))
            return;
        viewport = (x, y, width, height);
        Gl.Viewport(x, y, (uint)width, (uint)height);
    }

    /// <summary>Call after briefly binding another buffer, as drawing may do to make or fill a texture.</summary>
    internal void RestoreTarget() => Gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);

    internal void Copy(uint from, uint to, int width, int height, ClearBufferMask what)
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        Gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, what, BlitFramebufferFilter.Nearest);
        RestoreTarget();
    }

    void UseSurface(ShaderPass pass, bool mirrored)
    {
        // If the lens has a focus, alpha holds how blurred a place is. Transparent things keep their background's.
        var alpha = pass.Blending == Blending.None || !ShaderGlobals.IsKeywordEnabled(EngineKeywords.Focus);
        var wanted = (pass.Blending, pass.Depth, pass.Culling, pass.Offset, pass.WritesColour, alpha, mirrored);
        if (surface == wanted)
            return;
        surface = wanted;
        Switch(EnableCap.Blend, pass.Blending != Blending.None);
        switch (pass.Blending)
        {
            case Blending.Alpha:
                // Alpha accumulates in the target as coverage, so that a texture drawn this way can be drawn again.
                Gl.BlendFuncSeparate(
                    BlendingFactor.SrcAlpha,
                    BlendingFactor.OneMinusSrcAlpha,
                    BlendingFactor.One,
                    BlendingFactor.OneMinusSrcAlpha
                );
                break;
            case Blending.Add:
                Gl.BlendFuncSeparate(
                    BlendingFactor.SrcAlpha,
                    BlendingFactor.One,
                    BlendingFactor.Zero,
                    BlendingFactor.One
                );
                break;
        }
        Switch(EnableCap.DepthTest, pass.Depth != DepthUse.None);
        Gl.DepthMask(pass.Depth == DepthUse.Write);
        Switch(EnableCap.CullFace, pass.Culling != Culling.None);
        Gl.CullFace(pass.Culling == Culling.Front ? TriangleFace.Front : TriangleFace.Back);
        // Corners are clockwise when seen from the front; a mirrored object reverses that.
        Gl.FrontFace(mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        Switch(EnableCap.PolygonOffsetFill, pass.Offset);
        Gl.PolygonOffset(-1, -4);
        Gl.ColorMask(pass.WritesColour, pass.WritesColour, pass.WritesColour, pass.WritesColour && alpha);
    }

    void Switch(EnableCap what, bool on)
    {
        if (on)
            Gl.Enable(what);
        else
            Gl.Disable(what);
    }
}
