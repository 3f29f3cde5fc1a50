// What the viewer draws itself: a dot for each page, or scroll bars, each a track with a thumb.
public sealed partial class UIScrollViewer : IAtlas
{
    [Authored]
    UIAtlas? atlas;

    [Authored]
    string verticalBackground = "",
        verticalSlider = "",
        horizontalBackground = "",
        horizontalSlider = "",
        pageIndicator = "";

    [Authored]
    float verticalBackgroundAdjust,
        verticalSliderAdjust,
        horizontalBackgroundAdjust,
        horizontalSliderAdjust,
        pageIndicatorAdjust;

    /// <summary>Has the sprites of bars and dots. Without an atlas the bars take no room.</summary>
    public UIAtlas? Atlas
    {
        get => atlas;
        set => Change(ref atlas, value, InvalidateFlags.All);
    }

    public string VerticalBackground
    {
        get => verticalBackground;
        set => Change(ref verticalBackground, value, InvalidateFlags.All);
    }

    public string VerticalSlider
    {
        get => verticalSlider;
        set => Change(ref verticalSlider, value, InvalidateFlags.All);
    }

    /// <summary>The gap between the track and each end of the view, in reference units.</summary>
    public float VerticalBackgroundAdjust
    {
        get => verticalBackgroundAdjust;
        set => Change(ref verticalBackgroundAdjust, value, InvalidateFlags.All);
    }

    /// <summary>How far the thumb extends into the track's ends, in reference units.</summary>
    public float VerticalSliderAdjust
    {
        get => verticalSliderAdjust;
        set => Change(ref verticalSliderAdjust, value, InvalidateFlags.All);
    }

    public string HorizontalBackground
    {
        get => horizontalBackground;
        set => Change(ref horizontalBackground, value, InvalidateFlags.All);
    }

    public string HorizontalSlider
    {
        get => horizontalSlider;
        set => Change(ref horizontalSlider, value, InvalidateFlags.All);
    }

    /// <summary>The gap between the track and each end of the view, in reference units.</summary>
    public float HorizontalBackgroundAdjust
    {
        get => horizontalBackgroundAdjust;
        set => Change(ref horizontalBackgroundAdjust, value, InvalidateFlags.All);
    }

    /// <summary>How far the thumb extends into the track's ends, in reference units.</summary>
    public float HorizontalSliderAdjust
    {
        get => horizontalSliderAdjust;
        set => Change(ref horizontalSliderAdjust, value, InvalidateFlags.All);
    }

    public string PageIndicator
    {
        get => pageIndicator;
        set => Change(ref pageIndicator, value, InvalidateFlags.All);
    }

    /// <summary>The gap below the dots, in reference units.</summary>
    public float PageIndicatorAdjust
    {
        get => pageIndicatorAdjust;
        set => Change(ref pageIndicatorAdjust, value, InvalidateFlags.All);
    }

    public override bool HasMesh => true;

    UISurface Surface => field ??= new UISurface(this);

    /// <summary>The width of the vertical bar and the height of the horizontal one.</summary>
    Size BarThickness =>
        new(
            MathF.Max(SizeOf(verticalBackground).X, SizeOf(verticalSlider).X),
            MathF.Max(SizeOf(horizontalBackground).Y, SizeOf(horizontalSlider).Y)
        );

    public void ReleaseAtlasReferences() => Surface.Clear();

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        Surface.Release(immediate: true);
    }

    protected override void OnDisabled()
    {
        Surface.Release();
        base.OnDisabled();
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        var pages = Child is UIStackPanel { Paginate: true } strip ? strip : null;
        var shows = pages != null || showsVerticalBar || showsHorizontalBar;
        if (
            !shows
            || Child == null
            || !UISurface.IsSeen(this, clipStatus)
            || atlas?.GetActiveMaterial(true) is not { } material
        )
        {
            Surface.Clear();
            return;
        }
        var shape = UIMeshBuilder.Begin(this, clipStatus);
        if (pages != null)
            AddPageDots(shape, pages);
        else
            AddBars(shape);
        Surface.Use(material, material.MainTexture, batchingGroup: 0, Colour.White);
        Surface.Show(shape);
    }

    /// <summary>The dots follow the target position, so they show at once where a swipe leads.</summary>
    void AddPageDots(UIMeshBuilder shape, UIStackPanel pages)
    {
        if (atlas?.GetPicture(pageIndicator) is not { } dot)
            return;
        var count = pages.Children.Count(IsShown);
        var heading = ClampToRange(targetPos) / Vector2.Max(ViewportSize.ToVector(), Vector2.One);
        var page = pages.Orientation == UIStackPanel.OrientationType.Vertical ? -heading.Y : heading.X;
        var left = shape.Area.X + (shape.Area.Width - (2 * count - 1) * dot.Size.X) / 2;
        var top = shape.Area.YMax - dot.Size.Y - UIUtility.AdjustForDefinition(pageIndicatorAdjust);
        for (var i = 0; i < count; i++)
        {
            var colour = Colour.White with { A = 1 - MathF.Min(1, MathF.Abs(i - page)) / 2 };
            shape.AddQuad(
                new Rect(left + 2 * i * dot.Size.X, top, dot.Size.X, dot.Size.Y),
                dot.Area,
                UIShaders.Halved(colour)
            );
        }
        // In front of everything that the pages show, but behind a dialog's fader.
        var highest = 0;
        UIRoot.CalculateZRange(pages.Transform, 0, ref highest);
        shape.Lift(highest + 0.5f);
    }

    void AddBars(UIMeshBuilder shape)
    {
        var area = shape.Area;
        if (showsVerticalBar)
        {
            var ends = BorderOf(verticalBackground);
            var (track, thumb) = Spans(
                ViewportSize.Height,
                ExtentSize.Height,
                -scrollPosition.Y,
                verticalBackgroundAdjust,
                new Vector2(ends.top, ends.bottom),
                verticalSliderAdjust
            );
            Add(verticalBackground, track);
            Add(verticalSlider, thumb);

            void Add(string sprite, Vector2 span) =>
                AddFrame(
                    shape,
                    sprite,
                    new Rect(area.XMax - SizeOf(sprite).X, area.Y + RoomAbove + span.X, SizeOf(sprite).X, span.Y)
                );
        }
        if (showsHorizontalBar)
        {
            var ends = BorderOf(horizontalBackground);
            var (track, thumb) = Spans(
                ViewportSize.Width,
                ExtentSize.Width,
                scrollPosition.X,
                horizontalBackgroundAdjust,
                new Vector2(ends.left, ends.right),
                horizontalSliderAdjust
            );
            Add(horizontalBackground, track);
            Add(horizontalSlider, thumb);

            void Add(string sprite, Vector2 span)
            {
                var top =
                    horizontalScrollBarLocation == ScrollBarLocationType.Top ? area.Y : area.YMax - SizeOf(sprite).Y;
                AddFrame(shape, sprite, new Rect(area.X + span.X, top, span.Y, SizeOf(sprite).Y));
            }
        }
    }

    /// <summary>Start and length of a track and its thumb, along the view.</summary>
    /// <param name="ends">The parts of the track's sprite at either end that don't stretch.</param>
    static (Vector2 Track, Vector2 Thumb) Spans(
        float view,
        float extent,
        float scrolled,
        float inset,
        Vector2 ends,
        float reach
    )
    {
        (inset, reach) = (UIUtility.AdjustForDefinition(inset), UIUtility.AdjustForDefinition(reach));
        var content = MathF.Max(MathF.Max(view, extent), 1);
        var travel = view - ends.X - ends.Y + 2 * (reach - inset);
        var passed = Math.Clamp(scrolled, 0, content - view) / content;
        return (
            new Vector2(inset, view - 2 * inset),
            new Vector2(inset + ends.X - reach + passed * travel, view / content * travel)
        );
    }

    /// <summary>The sprite's border is in pixels, which are screen units.</summary>
    void AddFrame(UIMeshBuilder shape, string sprite, Rect place) =>
        UIBorderDrawer.BuildMesh(
            shape,
            new UIBorderDrawer.DataIN
            {
                type = UIBorder.BorderType.NineSlice,
                fill = true,
                colour = UIShaders.Halved(Colour.White),
                atlas = atlas,
                atlasSprite = sprite,
                outer = place,
                border = BorderOf(sprite),
            }
        );

    Vector2 SizeOf(string sprite) => atlas?.GetPicture(sprite)?.Size ?? Vector2.Zero;

    RectOffset BorderOf(string sprite) =>
        atlas?.GetNamedSpriteInfo(sprite) is { } info && atlas.GetNamedSpriteUVs(sprite) is { } uvs
            ? atlas.GetBorderSizeInPixels(info, uvs)
            : new RectOffset();
}
