public enum UIGridUnitType
{
    /// <summary>As large as the content.</summary>
    Auto,

    /// <summary>In reference units.</summary>
    Pixel,

    /// <summary>A share of the remaining room.</summary>
    Star,
}

/// <summary>The size of a row or a column of a grid.</summary>
public readonly record struct UIGridLength
{
    public static readonly UIGridLength Auto = new(1, UIGridUnitType.Auto);

    public UIGridLength(float value, UIGridUnitType unit = UIGridUnitType.Pixel) =>
        (Value, GridUnitType) = (unit == UIGridUnitType.Auto ? 1 : value, unit);

    public float Value { get; init; }

    public UIGridUnitType GridUnitType { get; init; }

    public bool IsAuto => GridUnitType == UIGridUnitType.Auto;

    public bool IsStar => GridUnitType == UIGridUnitType.Star;

    public bool IsAbsolute => GridUnitType == UIGridUnitType.Pixel;
}
