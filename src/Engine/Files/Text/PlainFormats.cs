using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Vaskel;

sealed class StringFormat : ValueFormat<string?>
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref string? value)
    {
        if (reader.TokenType == JsonTokenType.String)
            value = reader.GetString();
        else
            Refuse(ref reader, source, "a text");
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, string? value, string? start) =>
        writer.WriteStringValue(value);

    // Code doesn't expect nulls in a list of strings.
    public override string? Start() => "";
}

sealed class CharFormat : ValueFormat<char>
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref char value)
    {
        if (reader.TokenType == JsonTokenType.String && reader.GetString() is [var only])
            value = only;
        else
            Refuse(ref reader, source, "a single character");
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, char value, char start) =>
        writer.WriteStringValue([value]);
}

sealed class BoolFormat : ValueFormat<bool>
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref bool value)
    {
        if (reader.TokenType is JsonTokenType.True or JsonTokenType.False)
            value = reader.TokenType == JsonTokenType.True;
        else
            Refuse(ref reader, source, "true or false");
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, bool value, bool start) =>
        writer.WriteBooleanValue(value);
}

/// <summary>All kinds of number. Those that JSON can't express, such as infinity, are written as strings.</summary>
sealed class NumberFormat<T> : ValueFormat<T>
    where T : struct, INumber<T>
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T value)
    {
        if (
            reader.TokenType is JsonTokenType.Number or JsonTokenType.String
            && TryParse(reader.ValueSpan, out var read)
        )
            value = read;
        else
            Refuse(ref reader, source, $"a number of type {typeof(T).Name}");
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T value, T start)
    {
        Span<byte> text = stackalloc byte[64];
        value.TryFormat(text, out var length, default, CultureInfo.InvariantCulture);
        if (T.IsFinite(value))
            writer.WriteRawValue(text[..length], skipInputValidation: true);
        else
            writer.WriteStringValue(text[..length]);
    }

    static bool TryParse(ReadOnlySpan<byte> text, out T number)
    {
        if (T.TryParse(text, CultureInfo.InvariantCulture, out number))
            return true;
        // Some writers write whole numbers as 5.0 or 1e3.
        if (!double.TryParse(text, CultureInfo.InvariantCulture, out var precise) || !double.IsInteger(precise))
            return false;
        number = T.CreateSaturating(precise);
        return double.CreateSaturating(number) == precise;
    }
}

/// <summary>Read by name or number.</summary>
sealed class EnumFormat<T, TNumber> : ValueFormat<T>
    where T : struct, Enum
    where TNumber : struct, INumber<TNumber>
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T value)
    {
        if (reader.TokenType == JsonTokenType.Number)
        {
            var number = Unsafe.BitCast<T, TNumber>(value);
            ValueFormat<TNumber>.Instance.Read(ref reader, source, ref number);
            value = Unsafe.BitCast<TNumber, T>(number);
        }
        else if (reader.TokenType == JsonTokenType.String && Enum.TryParse<T>(reader.GetString(), out var named))
        {
            value = named;
        }
        else
        {
            Refuse(ref reader, source, $"one of {string.Join(", ", Enum.GetNames<T>())}");
        }
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T value, T start)
    {
        if (target.ForPeople)
            writer.WriteStringValue(value.ToString());
        else
            ValueFormat<TNumber>.Instance.Write(writer, target, Unsafe.BitCast<T, TNumber>(value), default);
    }
}

sealed class NullableFormat<T> : ValueFormat<T?>
    where T : struct
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T? value)
    {
        var read = value ?? ValueFormat<T>.Instance.Start();
        ValueFormat<T>.Instance.Read(ref reader, source, ref read);
        value = read;
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T? value, T? start)
    {
        if (value is { } present)
            ValueFormat<T>.Instance.Write(writer, target, present, start ?? ValueFormat<T>.Instance.Start());
        else
            writer.WriteNullValue();
    }
}

/// <summary>Objects that a text doesn't contain but refers to, in a way that its source and target agree on.</summary>
sealed class ReferenceFormat<T> : ValueFormat<T?>
    where T : EngineObject
{
    public override void Read(ref Utf8JsonReader reader, TextSource source, ref T? value)
    {
        if (source.TryFind<T>(ref reader, out var found))
            value = found;
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, T? value, T? start)
    {
        if (value.Alive())
            target.WriteReference(writer, value);
        else
            writer.WriteNullValue();
    }
}
