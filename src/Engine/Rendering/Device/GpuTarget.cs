/*
 * Builds the framebuffers through which a RenderTexture is drawn into and read. One framebuffer
 * has the texture itself attached; if more than one sample per pixel is wanted and supported, a
 * second one with multisampled storage takes the drawing instead. Drawn must be called whenever
 * Buffer is drawn into, because Settle copies into the texture only when that flag is set.
 * Finished settles first and then names the framebuffer with one sample per pixel.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>The buffers behind a render texture. With several samples, the texture is filled from them when it is read.</summary>
sealed unsafe class GpuTarget : GpuResource
{
    readonly uint texture;
    readonly uint textureBuffer;
    readonly uint depth;
    readonly uint samples;
    readonly uint width,
        height;
    bool stale;

    public GpuTarget(GraphicsDevice device, RenderTexture target)
        : base(device)
    {
        var gl = device.Gl;
        (width, height) = ((uint)target.Width, (uint)target.Height);
        target.gpu = new GpuTexture(device, TextureTarget.Texture2D);
        texture = target.gpu.Handle;
        device.Use(target.gpu, 0);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.Rgba8,
            width,
            height,
            0,
            Silk.NET.OpenGL.PixelFormat.Rgba,
            PixelType.UnsignedByte,
            null
        );
        textureBuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, textureBuffer);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            texture,
            0
        );
        Buffer = textureBuffer;
        var most = (uint)gl.GetInteger((GetPName)GLEnum.MaxSamples);
        // The device's limit caps the wish: 8 samples on a device that allows 4 become 4. At 0 or
        // 1, Buffer stays the texture's own framebuffer and samples stays 0.
        var count = Math.Min((uint)target.Samples, most);
        if (count > 1)
        {
            Buffer = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, Buffer);
            samples = Attach(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, count);
        }
        // Depth goes to whichever framebuffer was bound last, which is the one in Buffer. It gets
        // the same count as the colour, since a framebuffer with unequal sample counts is
        // incomplete.
        if (target.DepthBits > 0)
            depth = Attach(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24, count);
        // The binds above went straight to gl and replaced the framebuffer that was bound before.
        device.RestoreTarget();
    }

    /// <summary>The buffer that is drawn into.</summary>
    public uint Buffer { get; }

    public void Drawn() => stale = true;

    /// <summary>Updates the texture with what was drawn.</summary>
    public void Settle()
    {
        // Without samples, Buffer and textureBuffer are the same framebuffer, so there is nothing
        // to copy.
        if (!stale || samples == 0)
            return;
        stale = false;
        Device.Copy(Buffer, textureBuffer, (int)width, (int)height, ClearBufferMask.ColorBufferBit);
    }

    /// <summary>The buffer that holds the finished picture.</summary>
    public uint Finished()
    {
        Settle();
        return textureBuffer;
    }

    public override void Free()
    {
        var gl = Device.Gl;
        // OpenGL may give a deleted name to a new framebuffer, so the device is told to forget
        // both before they go.
        Device.ForgetTarget(textureBuffer);
        Device.ForgetTarget(Buffer);
        gl.DeleteFramebuffer(textureBuffer);
        // If samples is 0, Buffer is the name just deleted. The texture isn't deleted here, as it
        // belongs to target.gpu.
        if (samples != 0)
        {
            gl.DeleteFramebuffer(Buffer);
            gl.DeleteRenderbuffer(samples);
        }
        if (depth != 0)
            gl.DeleteRenderbuffer(depth);
    }

    uint Attach(FramebufferAttachment place, InternalFormat format, uint count)
    {
        var gl = Device.Gl;
        var buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        if (count > 1)
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, count, format, width, height);
        else
            gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, width, height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
