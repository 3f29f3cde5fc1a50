using System.Linq.Expressions;
using System.Text.Json;

namespace Ulvar;

/// <summary>
/// The form of a value that is an object with short keys, each listed once for writing and reading. An unknown key is passed
/// over with its whole value, and so is a value of the wrong kind.
/// </summary>
class RecordForm<T> : ISceneSerializationType
    where T : notnull
{
    readonly OrderedDictionary<string, Entry> keys = [];

    public Type HandledType => typeof(T);

    public SceneToken ExpectedDeserializeToken => SceneToken.ObjectStart;

    /// <param name="when">Whether it is written; always, without this.</param>
    /// <param name="form">For a value, or the items of a list, that have no form of their own.</param>
    public RecordForm<T> Key<TValue>(
        string key,
        Expression<Func<T, TValue>> member,
        Func<T, bool>? when = null,
        ISceneSerializationType? form = null
    )
    {
        var path = new MemberPath(member);
        keys.Add(key, new(typeof(TValue), path.Get, path.Set, when, form));
        return this;
    }

    /// <summary>For a value that the record holds in another shape.</summary>
    /// <param name="set">None for a key that is only written.</param>
    public RecordForm<T> Derived<TValue>(
        string key,
        Func<T, TValue> get,
        Action<T, TValue>? set,
        Func<T, bool>? when = null
    )
    {
        keys.Add(
            key,
            new(
                typeof(TValue),
                owner => get((T)owner),
                (owner, value) => set?.Invoke((T)owner, (TValue)value!),
                when,
                null
            )
        );
        return this;
    }

    /// <summary>A number that is left out while it is 0.</summary>
    public RecordForm<T> Sparse<TNumber>(string key, Expression<Func<T, TNumber>> member)
        where TNumber : INumber<TNumber>
    {
        var path = new MemberPath(member);
        return Key(key, member, record => !TNumber.IsZero((TNumber)path.Get(record)!));
    }

    public bool Converts(JsonElement json, Type type) => json.Token() == SceneToken.ObjectStart;

    public object Serialize(SceneWriter writer, object value)
    {
        var record = new SceneRecord();
        foreach (var (key, entry) in keys)
        {
            if (entry.When?.Invoke((T)value) != false)
                record.Add(key, writer.Write(entry.Type, entry.Get(value), entry.Form));
        }
        return record;
    }

    public object Deserialize(SceneReader reader, JsonElement json, Type type, object? current)
    {
        object record = Begin(reader, current);
        foreach (var member in json.EnumerateObject())
        {
            if (
                keys.TryGetValue(member.Name, out var entry)
                && reader.TryRead(
                    member.Value,
                    entry.Type,
                    out var value,
                    entry.Form,
                    entry.Form == null ? null : entry.Get(record)
                )
            )
                entry.Set(record, value);
        }
        End(reader, (T)record);
        return record;
    }

    /// <summary>The record as it is before any key is read.</summary>
    protected virtual T Begin(SceneReader reader, object? current) =>
        current is T record ? record : Activator.CreateInstance<T>();

    protected virtual void End(SceneReader reader, T record) { }

    sealed record Entry(
        Type Type,
        Func<object, object?> Get,
        Action<object, object?> Set,
        Func<T, bool>? When,
        ISceneSerializationType? Form
    );
}
