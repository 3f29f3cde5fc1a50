public partial class UIElement
{
    public enum VisibilityType
    {
        Visible,

        /// <summary>Invisible, but takes its room.</summary>
        Hidden,

        /// <summary>Invisible, and takes no room.</summary>
        Collapsed,
    }

    public enum HorizontalAlignmentType
    {
        Left,
        Center,
        Right,
        Stretch,
    }

    public enum VerticalAlignmentType
    {
        Top,
        Center,
        Bottom,
        Stretch,
    }

    public enum HorizontalOffsetType
    {
        Left,
        Right,
    }

    public enum VerticalOffsetType
    {
        Top,
        Bottom,
    }

    public enum MarginModeType
    {
        Integer,
        FloatingPoint,
    }

    public enum FillDirectionType
    {
        Solid,
        LeftToRight,
        RightToLeft,
        TopToBottom,
        BottomToTop,
        Radial,
        RadialReverse,
    }

    /// <summary>The work that a change makes necessary.</summary>
    [Flags]
    public enum InvalidateFlags
    {
        None = 0,
        Measure = 0x1,
        Arrange = 0x2,

        /// <summary>Places and clips the element again, and everything in it.</summary>
        Render = 0x4,
        RenderRecursive = Render,
        Mesh = 0x10,
        ParentMeasure = 0x20,
        ParentArrange = 0x40,
        ParentRender = 0x80,
        All = Measure | Arrange | Render | Mesh,
    }
}
