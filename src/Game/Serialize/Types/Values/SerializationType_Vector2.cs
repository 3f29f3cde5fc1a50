namespace Ulvar;

/// <summary>A vector of two numbers, without those that are 0.</summary>
sealed class SerializationType_Vector2 : RecordForm<Vector2>
{
    public SerializationType_Vector2()
    {
        Sparse("x", v => v.X);
        Sparse("y", v => v.Y);
    }
}
