namespace Ulvar;

/// <summary>A colour, without the channels that are 0: a missing alpha means transparent.</summary>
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
