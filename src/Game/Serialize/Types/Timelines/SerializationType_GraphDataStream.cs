namespace Ulvar;

/// <summary>The packed values of a graph, and the components that they refer to.</summary>
sealed class SerializationType_GraphDataStream : RecordForm<GraphDataStream>
{
    public SerializationType_GraphDataStream()
    {
        Key("ds", stream => stream.dataStream, form: new SerializationType_Base64());
        Key("ref", stream => stream.objectReferences, form: new SlotsForm<EngineObject, Component>(gap: 0));
    }
}
