using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>A constant with alternatives, from which an experiment selects one for each player.</summary>
public abstract class MetaABTest
{
    public abstract void Init(MetaExperiments? experiment);

    /// <summary>The player's group, if there are this many.</summary>
    public static int GetIndex(int length, MetaExperiments? experiment) =>
        experiment == null ? 0 : GetIndex(length, ProfileManager.Instance.Random(experiment.randomIndex));

    /// <param name="random">From 0 to 100.</param>
    private protected static int GetIndex(int length, float random) =>
        Math.Clamp((int)(length * random / 100), 0, length - 1);

    /// <summary>Reads a text of alternatives, or one plain value.</summary>
    private protected abstract class Converter<T>(Func<string, T> read) : JsonConverter<T>
        where T : MetaABTest
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var value = JsonElement.ParseValue(ref reader);
            return read(value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText());
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }
}

/// <param name="alternatives">Separated by question marks; the first is for everybody outside the experiment.</param>
public abstract class MetaABTest<T>(string alternatives) : MetaABTest
    where T : IParsable<T>
{
    readonly T[] data = Array.ConvertAll(
        alternatives.Split('?'),
        static text => T.Parse(text, CultureInfo.InvariantCulture)
    );
    MetaExperiments? experiment;
    int chosen;

    public IReadOnlyList<T> Alternatives => data;

    /// <summary>Changes automatically when the experiment starts and ends.</summary>
    public T Value => data[chosen > 0 && experiment!.IsRunningAt(ProfileManager.Instance.GetServerTime()) ? chosen : 0];

    public static implicit operator T(MetaABTest<T> test) => test.Value;

    public override void Init(MetaExperiments? experiment) =>
        (this.experiment, chosen) = (experiment, GetIndex(data.Length, experiment));

    /// <summary>The value that a player's game has at a given time. Doesn't need a running game.</summary>
    public T ValueFor(Profile player, MetaExperiments? experiment, DateTime now) =>
        experiment?.IsRunningAt(now) == true
            ? data[GetIndex(data.Length, player.ABRnds[experiment.randomIndex])]
            : data[0];

    public override string ToString() => $"{Value}";
}

[JsonConverter(typeof(Reader))]
public sealed class MetaABTestInt(string alternatives) : MetaABTest<int>(alternatives)
{
    sealed class Reader() : Converter<MetaABTestInt>(static text => new(text));
}

[JsonConverter(typeof(Reader))]
public sealed class MetaABTestBool(string alternatives) : MetaABTest<bool>(alternatives)
{
    sealed class Reader() : Converter<MetaABTestBool>(static text => new(text));
}

[JsonConverter(typeof(Reader))]
public sealed class MetaABTestFloat(string alternatives) : MetaABTest<float>(alternatives)
{
    sealed class Reader() : Converter<MetaABTestFloat>(static text => new(text));
}

[JsonConverter(typeof(Reader))]
public sealed class MetaABTestString(string alternatives) : MetaABTest<string>(alternatives)
{
    public static implicit operator MetaABTestString(string alternatives) => new(alternatives);

    sealed class Reader() : Converter<MetaABTestString>(static text => new(text));
}
