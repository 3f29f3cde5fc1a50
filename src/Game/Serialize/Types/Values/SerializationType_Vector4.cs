namespace Ulvar;

/// <summary>A vector of four numbers, without those that are 0.</summary>
sealed class SerializationType_Vector4 : RecordForm<Vector4>
{
    public SerializationType_Vector4()
    {
        Sparse("x", v => v.X);
        Sparse("y", v => v.Y);
        Sparse("z", v => v.Z);
        Sparse("w", v => v.W);
    }
}
