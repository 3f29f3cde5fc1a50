namespace Ulvar;

/// <summary>The entry of one packed value. If graphs may not contain the type, the entry has none.</summary>
sealed class SerializationType_GraphDataStreamAccessor : RecordForm<GraphDataStream.StreamAccessor>
{
    public SerializationType_GraphDataStreamAccessor()
    {
        Derived(
            "t",
            static entry => SceneSerialization.TypeNameFromType(entry.ValueType) ?? entry.valueType,
            static (entry, name) => entry.valueType = Known(name)
        );
        Key("k", entry => entry.key);
        Key("v", entry => entry.value);
    }

    static string Known(string name) =>
        GraphHelper.ToType(SceneSerialization.TypeFromTypeName(name)?.FullName ?? name)?.FullName ?? "";
}
