namespace Ulvar;

/// <summary>A row of a grid; without any keys, it takes one share of the space.</summary>
sealed class SerializationType_UIGridRow : RecordForm<UIGridRow>
{
    public SerializationType_UIGridRow()
    {
        Key("unit", row => row.Height.GridUnitType);
        Key("v", row => row.Height.Value, static row => row.Height.Value != 1);
        Sparse("min", row => row.MinHeight);
        Key("max", row => row.MaxHeight);
    }
}
