namespace Ulvar;

/// <summary>A vector of three numbers, without those that are 0.</summary>
sealed class SerializationType_Vector3 : RecordForm<Vector3>
{
    public SerializationType_Vector3()
    {
        Sparse("x", v => v.X);
        Sparse("y", v => v.Y);
        Sparse("z", v => v.Z);
    }
}
