using System.Text.Json;

namespace Vaskel;

/// <summary>How values are written as JSON. This one writes all values, for programs to read.</summary>
class TextTarget
{
    public static readonly TextTarget Plain = new();

    /// <summary>Whether default values are left out, and enumerations written by name.</summary>
    public virtual bool ForPeople => false;

    public virtual void WriteReference(Utf8JsonWriter writer, EngineObject thing) => writer.WriteNullValue();
}
