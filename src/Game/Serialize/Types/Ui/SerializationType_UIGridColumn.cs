namespace Ulvar;

/// <summary>A column of a grid; without any keys, it takes one share of the space.</summary>
sealed class SerializationType_UIGridColumn : RecordForm<UIGridColumn>
{
    public SerializationType_UIGridColumn()
    {
        Key("unit", column => column.Width.GridUnitType);
        Key("v", column => column.Width.Value, static column => column.Width.Value != 1);
        Sparse("min", column => column.MinWidth);
        Key("max", column => column.MaxWidth);
    }
}
