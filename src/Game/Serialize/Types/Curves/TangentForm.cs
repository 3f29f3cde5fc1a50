using System.Text.Json;

namespace Ulvar;

/// <summary>The form of a key's slope. An infinite one, for a step, is a string, since JSON has no infinity.</summary>
class TangentForm() : NumberForm<float>(SceneToken.Double)
{
    const string Rising = "Infinity",
        Falling = "-Infinity";

    public override bool Reads(JsonElement json) => base.Reads(json) || IsStep(json);

    protected override object? Write(SceneWriter writer, float value) =>
        float.IsPositiveInfinity(value) ? Rising
        : float.IsNegativeInfinity(value) ? Falling
        : base.Write(writer, value);

    protected override object Read(SceneReader reader, JsonElement json, Type type) =>
        !IsStep(json) ? base.Read(reader, json, type)
        : json.ValueEquals(Rising) ? float.PositiveInfinity
        : float.NegativeInfinity;

    static bool IsStep(JsonElement json) =>
        json.Token() == SceneToken.String && (json.ValueEquals(Rising) || json.ValueEquals(Falling));
}
