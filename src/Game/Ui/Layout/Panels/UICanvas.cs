/// <summary>Places each child at its own distance from two of the edges, at the size that it wants.</summary>
public sealed class UICanvas : UIPanel
{
    protected override Size MeasureOverride(Size constraint)
    {
        foreach (var child in Children)
            child.Measure(Size.Unbounded);
        return Size.Zero;
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        foreach (var child in Children)
        {
            var size = child.DesiredSize;
            var corner = child.OffsetXY * UIManager.DefinitionScalar;
            if (child.HorizontalOffset == HorizontalOffsetType.Right)
                corner.X = arrangeSize.Width - size.Width - corner.X;
            if (child.VerticalOffset == VerticalOffsetType.Bottom)
                corner.Y = arrangeSize.Height - size.Height - corner.Y;
            child.Arrange(new Rect(corner.X, corner.Y, size.Width, size.Height));
        }
        return arrangeSize;
    }
}
