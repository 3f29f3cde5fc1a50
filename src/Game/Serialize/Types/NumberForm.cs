using System.Globalization;
using System.Text.Json;

namespace Ulvar;

/// <summary>The form of a number or a boolean. Fields accept any of these for any other, and as strings too.</summary>
abstract class NumberForm<T>(SceneToken token) : ValueForm<T>(token), ISceneSerializationType
    where T : struct, IConvertible
{
    /// <summary>A whole number may lack the point that we would write: whoever edits a layout leaves it out.</summary>
    public virtual bool Reads(JsonElement json) =>
        json.Token() == ExpectedDeserializeToken
        || (ExpectedDeserializeToken == SceneToken.Double && json.Token() is SceneToken.Int or SceneToken.Long);

    public override bool Converts(JsonElement json, Type type) =>
        json.Token() is not (SceneToken.ObjectStart or SceneToken.ArrayStart);

    protected override object? Write(SceneWriter writer, T value) =>
        !IsFinite(value) ? null
        : value is float single ? (double)single
        : (object)value;

    protected override object Read(SceneReader reader, JsonElement json, Type type)
    {
        object plain = json.Token() switch
        {
            SceneToken.Int or SceneToken.Long => json.GetInt64(),
            SceneToken.Double => json.GetDouble(),
            SceneToken.Boolean => json.GetBoolean(),
            SceneToken.String => json.GetString()!,
            _ => 0,
        };
        var value = (T)Convert.ChangeType(plain, typeof(T), CultureInfo.InvariantCulture);
        return IsFinite(value) ? value : throw new OverflowException($"{json} is no finite number");
    }

    static bool IsFinite(T value) => double.IsFinite(value.ToDouble(CultureInfo.InvariantCulture));
}
