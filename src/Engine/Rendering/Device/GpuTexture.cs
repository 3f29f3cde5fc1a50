/*
 * Owns one OpenGL texture and brings it up to date with an engine texture whenever Follow is
 * called. Pixels and sampling settings have separate version numbers, so a change to one doesn't
 * send the other again. The uploads and parameters act on the texture bound to the target, not on
 * Handle, which is why Follow needs it bound first.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>A texture on the graphics device, kept in step with one of the engine's.</summary>
sealed unsafe class GpuTexture(GraphicsDevice device, TextureTarget target) : GpuResource(device)
{
    /// <summary>
    /// At -1, nothing has been uploaded yet, so no storage exists that single rows could be written
    /// into.
    /// </summary>
    int pixelVersion = -1;
    int samplingVersion = -1;

    public uint Handle { get; } = device.Gl.GenTexture();

    public TextureTarget Target => target;

    /// <summary>Call while the texture is bound.</summary>
    public void Follow(Texture texture)
    {
        // A texture that is neither of these kinds gets no pixels here, only its sampling
        // settings.
        switch (texture)
        {
            case Texture2D picture when picture.Version != pixelVersion:
                var (from, to) = picture.TakeChangedRows();
                // Rows alone suffice if storage exists, part of the picture is unchanged and there
                // are no smaller levels to rebuild. At a height of 256, changed rows 10 to 20 send
                // 10 rows, while 0 to 256 takes the full upload.
                if (pixelVersion >= 0 && to - from < picture.Height && !picture.MipMaps)
                    UploadRows(picture, from, to);
                else
                    Upload(picture);
                pixelVersion = picture.Version;
                break;
            case CubeTexture cube when cube.Version != pixelVersion:
                pixelVersion = cube.Version;
                for (var i = 0; i < 6; i++)
                    Upload(cube, i);
                break;
        }
        if (samplingVersion == texture.SamplingVersion)
            return;
        samplingVersion = texture.SamplingVersion;
        var mipMaps = texture is Texture2D { MipMaps: true };
        // Only the filter for shrinking may name mipmaps. Trilinear without them falls through to
        // plain linear, because a texture that is set to use levels it doesn't have counts as
        // incomplete.
        var (smaller, larger) = texture.Filter switch
        {
            TextureFilter.Nearest => (GLEnum.Nearest, GLEnum.Nearest),
            TextureFilter.Trilinear when mipMaps => (GLEnum.LinearMipmapLinear, GLEnum.Linear),
            _ when mipMaps => (GLEnum.LinearMipmapNearest, GLEnum.Linear),
            _ => (GLEnum.Linear, GLEnum.Linear),
        };
        var wrap = (int)(texture.Wrap == TextureWrap.Clamp ? GLEnum.ClampToEdge : GLEnum.Repeat);
        Device.Gl.TexParameter(target, TextureParameterName.TextureMinFilter, (int)smaller);
        Device.Gl.TexParameter(target, TextureParameterName.TextureMagFilter, (int)larger);
        Device.Gl.TexParameter(target, TextureParameterName.TextureWrapS, wrap);
        Device.Gl.TexParameter(target, TextureParameterName.TextureWrapT, wrap);
        Device.Gl.TexParameter(target, TextureParameterName.TextureWrapR, wrap);
    }

    public override void Free()
    {
        Device.Forget(this);
        Device.Gl.DeleteTexture(Handle);
    }

    void Upload(Texture2D picture)
    {
        var gl = Device.Gl;
        var alpha = picture.Format == PixelFormat.Alpha;
        // By default, OpenGL expects each row to start at a multiple of 4 bytes. An alpha picture
        // 5 pixels wide has rows of 5 bytes, which would be read as 8.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* pixels = picture.Pixels)
        {
            gl.TexImage2D(
                target,
                0,
                alpha ? InternalFormat.R8 : InternalFormat.Rgba8,
                (uint)picture.Width,
                (uint)picture.Height,
                0,
                alpha ? Silk.NET.OpenGL.PixelFormat.Red : Silk.NET.OpenGL.PixelFormat.Rgba,
                PixelType.UnsignedByte,
                pixels
            );
        }
        if (alpha)
        {
            // The single channel is stored as red. Shaders that sample it get 1, 1, 1 and the red
            // value as alpha, as if the picture were white.
            ReadOnlySpan<int> whiteWithAlpha = [(int)GLEnum.One, (int)GLEnum.One, (int)GLEnum.One, (int)GLEnum.Red];
            gl.TexParameter(target, TextureParameterName.TextureSwizzleRgba, whiteWithAlpha);
        }
        if (picture.MipMaps)
            gl.GenerateMipmap(target);
    }

    /// <summary>
    /// Overwrites rows from (included) to to (excluded) in the existing storage. The slice skips
    /// the rows before: from 2 at a width of 4 with 4 bytes per pixel starts at byte 32.
    /// </summary>
    void UploadRows(Texture2D picture, int from, int to)
    {
        var format = picture.Format == PixelFormat.Alpha ? GLEnum.Red : GLEnum.Rgba;
        var (width, rows) = ((uint)picture.Width, (uint)(to - from));
        Device.Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* pixels = picture.Pixels[(from * picture.Width * picture.BytesPerPixel)..])
            Device.Gl.TexSubImage2D(target, 0, 0, from, width, rows, format, PixelType.UnsignedByte, pixels);
    }

    /// <summary>
    /// OpenGL numbers the six face targets in a row from positive X, so face 0 to 5 can be added.
    /// Faces are square, hence the width given twice.
    /// </summary>
    void Upload(CubeTexture cube, int face)
    {
        fixed (byte* pixels = cube.Pixels(face))
        {
            Device.Gl.TexImage2D(
                TextureTarget.TextureCubeMapPositiveX + face,
                0,
                InternalFormat.Rgba8,
                (uint)cube.Width,
                (uint)cube.Width,
                0,
                Silk.NET.OpenGL.PixelFormat.Rgba,
                PixelType.UnsignedByte,
                pixels
            );
        }
    }
}
