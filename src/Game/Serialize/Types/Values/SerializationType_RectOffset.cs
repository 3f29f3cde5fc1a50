/*
 * Stores four thicknesses under one-letter keys and leaves out sides of 0, so a missing key means
 * no thickness.
 */
namespace Ulvar;

/// <summary>The thickness of four sides.</summary>
sealed class SerializationType_RectOffset : RecordForm<RectOffset>
{
    public SerializationType_RectOffset()
    {
        Sparse("l", sides => sides.left);
        Sparse("r", sides => sides.right);
        Sparse("t", sides => sides.top);
        Sparse("b", sides => sides.bottom);
    }
}
