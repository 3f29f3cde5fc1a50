namespace Ulvar;

/// <summary>A colour, without the channels that are 0: one that names no alpha is clear.</summary>
sealed class SerializationType_Color : RecordForm<Colour>
{
    public SerializationType_Color()
    {
        Sparse("r", colour => colour.R);
        Sparse("g", colour => colour.G);
        Sparse("b", colour => colour.B);
        Sparse("a", colour => colour.A);
    }
}
