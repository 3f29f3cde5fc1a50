/*
 * Handles drawing and reading outside a camera's list: copies between textures, fresh triangles
 * drawn at once, pixels read back, and the final transfer to the window. Blit works by setting
 * Graphics.ActiveTarget, which Draw reads to find where to draw; with no target and no camera's
 * target, that is the shared picture. Edge smoothing is put off until something needs the finished
 * scene, so several of these methods call SmoothEdges first. TargetOf creates the buffers of a
 * texture on first use.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

public sealed unsafe partial class GraphicsDevice
{
    RenderTexture picture;
    Material? copying;

    internal void Blit(Texture source, RenderTexture? destination, Material? material, int pass)
    {
        material ??= copying ??= new Material(Shader.Find("Copy"));
        // Draw takes its target from ActiveTarget, so it is replaced for the length of the copy
        // and then put back.
        var outer = Graphics.ActiveTarget;
        Graphics.ActiveTarget = destination ?? picture;
        material.MainTexture = source;
        using (var drawing = new ImmediateDrawing(material, pass, DrawingSpace.Picture))
        {
            // Positions and texture coordinates both run from 0 to 1, which fills the target under
            // the projection that Draw sets up for DrawingSpace.Picture.
            drawing.Quad(
                new Corner(new Vector3(0, 0, 0), new Vector2(0, 0), Colour.White),
                new Corner(new Vector3(0, 1, 0), new Vector2(0, 1), Colour.White),
                new Corner(new Vector3(1, 1, 0), new Vector2(1, 1), Colour.White),
                new Corner(new Vector3(1, 0, 0), new Vector2(1, 0), Colour.White)
            );
        }
        Graphics.ActiveTarget = outer;
        // A scene that a camera draws to the screen through a texture has its edges smoothed like any other.
        if (destination == null && Camera.Current != null && source is RenderTexture { DepthBits: > 0 })
            rough = fine ? null : WholePicture;
    }

    /// <summary>Draws fresh triangles at once, outside any camera's list.</summary>
    internal void Draw(Material material, int pass, DrawingSpace space, in FreshPart start, int indexCount)
    {
        if (indexCount == 0)
            return;
        // The active target wins over the current camera's. If neither is there, target is null or
        // dead, and SizeOf and UseTarget take the picture instead.
        var target = Graphics.ActiveTarget.Alive() ? Graphics.ActiveTarget : Camera.Current?.Target;
        var (width, height) = SizeOf(target);
        if (!target.Alive() && Camera.Current == null)
            SmoothEdges(); // all cameras have drawn
        // Without a camera there are no camera values to reuse, so such triangles are also placed
        // in a space from 0 to 1.
        if (space == DrawingSpace.Picture || Camera.Current == null)
        {
            UseTarget(target, 0, 0, width, height);
            var values = new FrameValues { ViewProjection = Projection.Orthographic(0, 1, 0, 1, -1, 100) };
            values.Surround();
            values.Picture = new Vector4(width, height, 1f / width, 1f / height);
            HandOver(values);
        }
        else
        {
            // Repeats the area and values of the camera's own drawing, so the triangles line up
            // with its scene.
            UseTarget(target, cameraArea.X, cameraArea.Y, cameraArea.Width, cameraArea.Height);
            HandOver(cameraValues);
        }
        buffers.Update();
        Use(material, pass, mirrored: false, far: false);
        ReadOnlySpan<Instance> here = [new Instance(Matrix4x4.Identity, receivesShadows: false, Surroundings.Ambient)];
        var batch = new Batch { IndexCount = indexCount, InstanceCount = 1 };
        var indices = Fresh.Indices(start.FirstIndex, indexCount);
        // The batch has no mesh, so its data is looked up in the fresh buffers. Indices count from
        // the part's first vertex: with FirstVertex at 300 and the part at 8, index 2 reads vertex
        // 310.
        Draw(batch, Write(here), buffers.Write(indices), buffers.FirstVertex + start.FirstVertex);
    }

    /// <summary>
    /// Reads a rectangle of the active target, or else of the picture at the game's size, as 4
    /// bytes per pixel, and stores it in the texture from toX, toY.
    /// </summary>
    internal void ReadPixels(Texture2D into, int x, int y, int width, int height, int toX, int toY)
    {
        if (Camera.Current == null)
            SmoothEdges(); // so far, only the window's copy was smoothed
        var source = Graphics.ActiveTarget.Alive() ? Graphics.ActiveTarget : PictureForGame();
        var pixels = new byte[width * height * 4];
        // Finished copies the samples into the texture first; pixels can't be read straight from a
        // multisampled framebuffer.
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, TargetOf(source).Finished());
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        fixed (byte* data = pixels)
            Gl.ReadPixels(
                x,
                y,
                (uint)width,
                (uint)height,
                Silk.NET.OpenGL.PixelFormat.Rgba,
                PixelType.UnsignedByte,
                data
            );
        RestoreTarget();
        Brighten(pixels);
        into.SetPixels(toX, toY, width, height, pixels);
    }

    /// <summary>The picture in the pixels that the game measures in.</summary>
    RenderTexture PictureForGame()
    {
        if (PictureSize == (Screen.Width, Screen.Height))
            return picture;
        var copy = Graphics.TakeTarget(Screen.Width, Screen.Height);
        Blit(picture, copy, null, 0);
        // The copy is given back before the caller reads it, so it must be read before another
        // target is taken.
        Graphics.ReturnTarget(copy);
        return copy;
    }

    /// <summary>Colours drawn over nothing are darkened by their transparency; this restores them.</summary>
    static void Brighten(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var alpha = pixels[i + 3];
            // An alpha of 0 would divide by zero, and 255 would change nothing.
            if (alpha is 0 or 255)
                continue;
            // A value of 64 at alpha 128 becomes 127. One of 100 at alpha 50 would be 510 and is
            // capped at 255.
            for (var part = i; part < i + 3; part++)
                pixels[part] = (byte)Math.Min(255, pixels[part] * 255 / alpha);
        }
    }

    void Present()
    {
        var size = window.PixelSize;
        // If the whole picture awaits smoothing and the window has its size, smoothing draws
        // straight into the window and saves a copy. The picture itself stays unsmoothed, and
        // rough stays set.
        if (rough == WholePicture && size.IsNear(new Vector2(picture.Width, picture.Height)))
        {
            UseTarget(0, 0, 0, picture.Width, picture.Height);
            DrawSmoothly(picture);
            return;
        }
        SmoothEdges();
        // A multisampled framebuffer can't be scaled while it is copied, so the copy below starts
        // from the finished one.
        var finished = TargetOf(picture).Finished();
        var (corner, shown) = Window.PlaceOfPicture(size);
        var (x, y) = ((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y));
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, finished);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        // The picture doesn't cover the whole window, so the borders are painted black first.
        if (!shown.IsNear(size))
        {
            Gl.ClearColor(0, 0, 0, 1);
            Gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        Gl.BlitFramebuffer(
            0,
            0,
            picture.Width,
            picture.Height,
            x,
            y,
            x + (int)MathF.Round(shown.X),
            y + (int)MathF.Round(shown.Y),
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Linear
        );
        RestoreTarget();
    }

    (int Width, int Height) SizeOf(RenderTexture? target) =>
        target.Alive() ? (target.Width, target.Height) : PictureSize;

    /// <summary>
    /// Buffers made by another device are replaced, as their names mean nothing here.
    /// </summary>
    GpuTarget TargetOf(RenderTexture texture)
    {
        if (texture.buffers?.Device != this)
            texture.buffers = new GpuTarget(this, texture);
        return texture.buffers;
    }

    void UseTarget(RenderTexture? wanted, int x, int y, int width, int height)
    {
        // TargetOf may create buffers and bind them while doing so, so it comes before the real
        // bind. Choosing a target already counts as drawing into it, which makes the next Settle
        // copy its samples.
        var target = TargetOf(wanted.Alive() ? wanted : picture);
        target.Drawn();
        UseTarget(target.Buffer, x, y, width, height);
    }
}
