using System.Text.Json;

namespace Vaskel;

/// <summary>Plain records, stored member by member inside their owner.</summary>
sealed class RecordFormat<T> : ValueFormat<T?>
{
    readonly MemberFormats members = MemberFormats.Of(typeof(T));
    readonly bool shared = typeof(T).IsDefined(typeof(SharedValueAttribute), inherit: true);

    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T? value)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            Refuse(ref reader, source, $"a record of type {typeof(T).Name}");
            return;
        }
        // Others may hold the same shared value, so it is replaced by a new one.
        object record = value == null || shared ? Activator.CreateInstance<T>()! : value;
        members.Read(ref reader, source, record);
        value = (T)record;
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T? value, T? start)
    {
        if (value == null)
        {
            writer.WriteNullValue();
            return;
        }
        writer.WriteStartObject();
        // Half a vector would be hard to read, so structs are written whole.
        members.Write(writer, target, value, shared ? null : start, whole: default(T) != null || !target.ForPeople);
        writer.WriteEndObject();
    }

    // A struct's own constructor may set values other than zero.
    public override T? Start() => default(T) == null ? default : Activator.CreateInstance<T>();

    public override bool Same(T? one, T? other) =>
        one == null || other == null ? one == null && other == null : members.Same(one, other);
}
