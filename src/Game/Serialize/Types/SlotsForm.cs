using System.Text.Json;

namespace Ulvar;

/// <summary>The form of an array whose items are identified by position, so missing ones leave a gap.</summary>
/// <typeparam name="TItem">The declared type of the array's items.</typeparam>
/// <typeparam name="TWritten">The type of those items that documents can name.</typeparam>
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
