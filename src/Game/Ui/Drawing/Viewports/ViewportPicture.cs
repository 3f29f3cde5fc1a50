/// <summary>The texture that a viewport's cameras draw into, and the quad that shows the texture.</summary>
sealed class ViewportPicture(UIElement element)
{
    const int DepthBits = 16;

    readonly UISurface surface = new(element);
    RenderTexture? texture;

    /// <summary>The part of the screen that an element covers, as shares from the lower left corner.</summary>
    public static Rect ScreenShare(in Rect renderRect)
    {
        var (width, height) = UIManager.AspectCorrecUIReferenceSize;
        var (x, y, w, h) = renderRect;
        return new Rect(x / width, (height - y + h) / height, w / width, -h / height);
    }

    /// <summary>Draws a camera into the texture now, in the element's proportions.</summary>
    /// <param name="side">The side length of the square texture, in reference units.</param>
    public void Render(Camera camera, int side)
    {
        if (element.RenderSize is not { Width: > 0, Height: > 0 } size)
            return;
        if (texture == null)
        {
            var pixels = Math.Clamp(UIUtility.AdjustForDefinition(side), 1, Texture2D.LargestSide);
            texture = new RenderTexture(pixels, pixels, DepthBits) { Name = element.Name };
            element.InvalidateMesh();
        }
        camera.Target = texture;
        var (viewport, aspect, active) = (camera.Viewport, camera.Aspect, Graphics.ActiveTarget);
        (camera.Viewport, camera.Aspect) = (new Rect(0, 0, 1, 1), size.Width / size.Height);
        RenderWithoutOwnQuad(camera);
        (camera.Viewport, camera.Aspect, Graphics.ActiveTarget) = (viewport, aspect, active);
    }

    /// <param name="overrideMaterial">Draws the texture instead of a material made from the shader.</param>
    public void BuildMesh(
        UIClipper.ClipStatus clipStatus,
        Shader shader,
        Material? overrideMaterial = null,
        float opacity = 1
    )
    {
        if (texture == null || !UISurface.IsSeen(element, clipStatus))
        {
            surface.Clear();
            return;
        }
        if (overrideMaterial.Alive())
        {
            overrideMaterial.MainTexture = texture;
            surface.Borrow(overrideMaterial);
        }
        else
        {
            surface.Use(UIMaterialManager.PlainMaterial(shader.Name), texture, -1, Colour.White);
        }
        var quad = UIMeshBuilder.Begin(element, clipStatus);
        quad.AddQuad(quad.Area, new Rect(0, 0, 1, 1), UIShaders.Halved(Colour.White with { A = opacity }));
        surface.Show(quad);
    }

    /// <summary>Removes the quad but keeps the texture.</summary>
    public void Hide() => surface.Release();

    /// <summary>Destroys the texture; the next picture gets a new one.</summary>
    public void Destroy(params IEnumerable<Camera?> cameras)
    {
        foreach (var camera in cameras)
        {
            if (camera.Alive() && camera.Target == texture)
                camera.Target = null;
        }
        surface.Release();
        texture?.Destroy();
        texture = null;
    }

    void RenderWithoutOwnQuad(Camera camera)
    {
        var quad = element.Get<MeshRenderer>() is { Enabled: true } shown ? shown : null;
        quad?.Enabled = false;
        camera.Render();
        quad?.Enabled = true;
    }
}
