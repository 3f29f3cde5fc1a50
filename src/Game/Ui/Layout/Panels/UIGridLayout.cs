/// <summary>A row or column of a grid: what was asked for, and the result of the layout in screen units.</summary>
public abstract class UIGridLayout
{
    /// <summary>The unit during this measure: with unlimited room, there is nothing to share.</summary>
    internal UIGridUnitType sizeType;

    /// <summary>What the content and the lower bound need.</summary>
    internal float minSize;

    /// <summary>The room in which the cells are measured, and later arranged.</summary>
    internal float size;

    internal float offset;

    public abstract UIGridLength UserSize { get; }

    public abstract float UserMinSize { get; }

    public abstract float UserMaxSize { get; }

    /// <summary>The upper bound, unless the content needs more.</summary>
    internal float MaxSize => MathF.Max(minSize, UIUtility.AdjustForDefinition(UserMaxSize));

    internal float PreferredSize => sizeType == UIGridUnitType.Auto ? minSize : MathF.Max(minSize, size);

    internal void BeginMeasure(bool unbounded)
    {
        var length = UserSize;
        sizeType = length.IsStar && unbounded ? UIGridUnitType.Auto : length.GridUnitType;
        minSize = UIUtility.AdjustForDefinition(UserMinSize);
        size = MaxSize;
        if (length.IsAbsolute)
            minSize = size = Math.Clamp(UIUtility.AdjustForDefinition(length.Value), minSize, MaxSize);
    }

    internal void UpdateMinSize(float needed) => minSize = MathF.Max(minSize, needed);
}

public sealed class UIGridColumn : UIGridLayout
{
    [Authored("width")]
    public UIGridLength Width { get; set; } = new(1, UIGridUnitType.Star);

    [Authored("minWidth")]
    public float MinWidth { get; set; }

    [Authored("maxWidth")]
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    public override UIGridLength UserSize => Width;

    public override float UserMinSize => MinWidth;

    public override float UserMaxSize => MaxWidth;
}

public sealed class UIGridRow : UIGridLayout
{
    [Authored("height")]
    public UIGridLength Height { get; set; } = new(1, UIGridUnitType.Star);

    [Authored("minHeight")]
    public float MinHeight { get; set; }

    [Authored("maxHeight")]
    public float MaxHeight { get; set; } = float.PositiveInfinity;

    public override UIGridLength UserSize => Height;

    public override float UserMinSize => MinHeight;

    public override float UserMaxSize => MaxHeight;
}
