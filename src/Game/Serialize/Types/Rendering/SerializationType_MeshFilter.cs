namespace Ulvar;

/// <summary>The mesh of an object, which it shares with no other once it is read.</summary>
sealed class SerializationType_MeshFilter : RecordForm<MeshHolder>
{
    public SerializationType_MeshFilter() => Key("m", holder => holder.Mesh);
}
