/*
 * Stores a rectangle by its edges and omits those at 0, so one from 0 to 5 across has r but no l.
 */
namespace Ulvar;

/// <summary>A rectangle, by its edges.</summary>
sealed class SerializationType_Rect : RecordForm<Rect>
{
    public SerializationType_Rect()
    {
        Sparse("l", rect => rect.XMin);
        Sparse("r", rect => rect.XMax);
        Sparse("t", rect => rect.YMin);
        Sparse("b", rect => rect.YMax);
    }
}
