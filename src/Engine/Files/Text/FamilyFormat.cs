using System.Text.Json;

namespace Vaskel;

/// <summary>Records of several classes with a common base, each stored under the name of its own class.</summary>
sealed class FamilyFormat<T> : ValueFormat<T?>
    where T : class
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T? value)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            Refuse(ref reader, source, $"a {typeof(T).Name}");
            return;
        }
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            var place = reader;
            reader.Read();
            if (Make(name) is not { } record)
            {
                source.Report(place, $"there is no kind of {typeof(T).Name} named \"{name}\"; it is left out");
                reader.Skip();
            }
            else if (reader.TokenType != JsonTokenType.StartObject)
            {
                Refuse(ref reader, source, $"a record of type {name}");
            }
            else
            {
                MemberFormats.Of(record.GetType()).Read(ref reader, source, record);
                value = record;
            }
        }
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T? value, T? start)
    {
        if (value == null)
        {
            writer.WriteNullValue();
            return;
        }
        writer.WriteStartObject();
        writer.WriteStartObject(TypeNames.Of(value.GetType()));
        MemberFormats.Of(value.GetType()).Write(writer, target, value, start: null, whole: !target.ForPeople);
        writer.WriteEndObject();
        writer.WriteEndObject();
    }

    public override bool Same(T? one, T? other) =>
        one == null || other == null
            ? one == other
            : one.GetType() == other.GetType() && MemberFormats.Of(one.GetType()).Same(one, other);

    static T? Make(string name) =>
        TypeNames.Find(name) is { IsAbstract: false } type && type.IsAssignableTo(typeof(T))
            ? (T)Activator.CreateInstance(type)!
            : null;
}
