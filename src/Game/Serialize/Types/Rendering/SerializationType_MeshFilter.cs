namespace Ulvar;

/// <summary>The mesh of an object; after reading, no other object shares it.</summary>
sealed class SerializationType_MeshFilter : RecordForm<MeshHolder>
{
    public SerializationType_MeshFilter() => Key("m", holder => holder.Mesh);
}
