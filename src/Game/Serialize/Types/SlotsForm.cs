using System.Text.Json;

namespace Ulvar;

/// <summary>The form of an array whose items are known by their places, so that a missing one must leave a gap.</summary>
/// <typeparam name="TItem">What the array is declared to hold.</typeparam>
/// <typeparam name="TWritten">Those of its items that documents can name.</typeparam>
class SlotsForm<TItem, TWritten>(object gap) : ValueForm<TItem?[]>(SceneToken.ArrayStart)
    where TWritten : class, TItem
{
    protected override object Write(SceneWriter writer, TItem?[] value) =>
        value.Select(item => writer.Write(typeof(TWritten), item as TWritten) ?? gap).ToList();

    protected override object Read(SceneReader reader, JsonElement json, Type type) =>
        json.EnumerateArray()
            .Select(item => reader.TryRead(item, typeof(TWritten), out var value) ? (TItem?)value : default)
            .ToArray();
}
