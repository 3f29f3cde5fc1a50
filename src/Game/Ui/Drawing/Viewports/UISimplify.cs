/// <summary>Takes one picture of its child and shows that instead, so that a busy, still panel costs a quad.</summary>
public sealed class UISimplify : UIDecorator
{
    const string SnapshotName = "Image:Simplified";
    const int CaptureLayer = 31; // nothing else is on this layer, so nothing else gets into the picture
    const float CameraDistance = 100;

    /// <summary>
    /// The real child, kept inactive while the picture takes its place, so that Revert can put it
    /// back.
    /// </summary>
    UIElement? unsimplifiedChild;

    [Authored("simplify")]
    public bool Simplify { get; set; } = true;

    [Authored("revertOnDisable")]
    public bool RevertOnDisable { get; set; } = true;

    /// <summary>
    /// The current child itself tells whether a picture is shown: it is one only if it is an image
    /// with the snapshot's name.
    /// </summary>
    UIImage? Snapshot => Child is UIImage { Name: SnapshotName } image && image.Alive() ? image : null;

    /// <summary>Brings the real child back.</summary>
    /// <param name="nextSimplifyState">Whether to take a new picture.</param>
    public void Revert(bool nextSimplifyState)
    {
        Simplify = nextSimplifyState;
        if (Snapshot is not { } image)
            return;
        // The texture and the cloned material were made for this one image, so they go with it.
        // The texture is reached through the material and has to go first.
        image.ImageMaterial?.MainTexture?.Destroy();
        image.ImageMaterial?.Destroy();
        image.SceneObject.Active = false;
        image.SceneObject.Destroy();
        Child = unsimplifiedChild;
        if (unsimplifiedChild.Alive())
            unsimplifiedChild.SceneObject.Active = true;
        InvalidateMeasure();
    }

    protected override void RenderOverride()
    {
        // A side below 1 would be cut to 0 pixels. Once a picture is the child, it renders like
        // any other child.
        if (!Simplify || !Child.Alive() || Snapshot != null || RenderSize is not { Width: >= 1, Height: >= 1 })
        {
            base.RenderOverride();
            return;
        }
        unsimplifiedChild = Child;
        // The child is drawn first, so that its meshes are there to photograph, and deactivated
        // only after the picture is taken.
        RenderUnclipped(Child);
        var image = ImageOf(Photograph(Child));
        Child.SceneObject.Active = false;
        Child = null;
        AddChild(image);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (RevertOnDisable)
            Revert(nextSimplifyState: true);
    }

    static void RenderUnclipped(UIElement element)
    {
        // Popping yields the innermost clip first, and a stack enumerates from the last one
        // pushed. With A around B, B and then A come off, and A and then B go back, which restores
        // the order.
        var clips = new Stack<UIClipper.ClippingStackInfo>();
        while (UIClipper.NeedsClipping())
            clips.Push(UIClipper.PopClippingInfo());
        element.Invalidate(InvalidateFlags.Render);
        element.Render();
        foreach (var clip in clips)
            UIClipper.PushClippingInfo(clip);
    }

    Texture2D Photograph(UIElement element)
    {
        var layers = element
            .SceneObject.GetAllBelow<Renderer>()
            .ConvertAll(static r => (r.SceneObject, r.SceneObject.Layer));
        layers.ForEach(static entry => entry.SceneObject.Layer = CaptureLayer);

        var (width, height) = (Pixels(RenderSize.Width), Pixels(RenderSize.Height));
        var (target, active) = (Graphics.TakeTarget(width, height, depthBits: 16), Graphics.ActiveTarget);
        var camera = CreateCamera(target);
        camera.Render();
        var texture = new Texture2D(width, height) { Name = SnapshotName, Wrap = TextureWrap.Clamp };
        // ReadPixels is given no source, so the target has to be active while it reads. The
        // previous one is put back before the target is returned.
        Graphics.ActiveTarget = target;
        Graphics.ReadPixels(texture, 0, 0, width, height);
        Graphics.ActiveTarget = active;
        Graphics.ReturnTarget(target);
        camera.SceneObject.DestroyNow();

        layers.ForEach(static entry => entry.SceneObject.Layer = entry.Layer);
        UndoBlending(texture);
        return texture;

        // Drops fractions, so 300.7 becomes 300. A capped side only loses sharpness, as the camera
        // takes its view from the uncut size.
        static int Pixels(float side) => Math.Min((int)side, Texture2D.LargestSide);
    }

    /// <summary>
    /// What was drawn onto nothing was already darkened by its alpha, and would be darkened again on drawing the
    /// picture.
    /// </summary>
    static void UndoBlending(Texture2D texture)
    {
        var pixels = texture.Pixels;
        for (var at = 0; at < pixels.Length; at += 4)
        {
            // Divides each colour by its alpha: 64 at alpha 128 becomes 127. Alpha 0 is skipped,
            // as it would divide by zero, and the cap keeps the cast to a byte from wrapping.
            for (var part = 0; part < 3 && pixels[at + 3] > 0; part++)
                pixels[at + part] = (byte)Math.Min(255, pixels[at + part] * 255 / pixels[at + 3]);
        }
        texture.Changed();
    }

    Camera CreateCamera(RenderTexture target)
    {
        var (width, height) = RenderSize;
        var camera = new SceneObject("CaptureCamera").Add<Camera>();
        camera.Transform.SetParent(Transform, keepWorldPose: false);
        // The middle of the element as seen from its pivot: nothing to move for a pivot of (0.5,
        // 0.5), half the width right and half the height down for (0, 0).
        camera.Transform.LocalPosition = new((0.5f - Pivot.X) * width, (Pivot.Y - 0.5f) * height, -CameraDistance);
        camera.Target = target;
        camera.Orthographic = true;
        camera.OrthographicSize = height / 2 * Transform.WorldScale.Y;
        camera.Aspect = width / height;
        camera.CullingMask = 1 << CaptureLayer;
        camera.Clear = CameraClear.Colour;
        camera.BackgroundColour = default;
        return camera;
    }

    UIImage ImageOf(Texture2D texture)
    {
        var image = new SceneObject(SnapshotName) { Layer = SceneObject.Layer }.Add<UIImage>();
        // RenderSize already includes the definition's scale, so it is divided out: 600 at a
        // scalar of 2 gives 300.
        image.Width = RenderSize.Width / UIManager.DefinitionScalar;
        image.Height = RenderSize.Height / UIManager.DefinitionScalar;
        image.Type = UIImage.ImageType.Material;
        image.Stretch = UIContent.Stretch.None;
        image.ImageMaterial = UIMaterialManager.UlvarGUITransparentMaterial(clone: true);
        image.ImageMaterial.MainTexture = texture;
        return image;
    }
}
