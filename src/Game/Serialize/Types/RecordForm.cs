using System.Linq.Expressions;
using System.Text.Json;

namespace Ulvar;

/// <summary>
/// The form of a value that is an object with short keys, each listed once for writing and reading. Unknown keys are
/// skipped with their values, and so are values of the wrong kind.
/// </summary>
class RecordForm<T> : ISceneSerializationType
    where T : notnull
{
    readonly OrderedDictionary<string, Entry> keys = [];

    public Type HandledType => typeof(T);

    public SceneToken ExpectedDeserializeToken => SceneToken.ObjectStart;

    /// <param name="when">Whether to write the key; null for always.</param>
    /// <param name="form">The form of a value, or of a list's items, if the type has no form of its own.</param>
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

    /// <summary>Adds a key whose value the record stores in another way.</summary>
    /// <param name="set">Null for a key that is only written.</param>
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

    /// <summary>Adds a number that is left out if it is 0.</summary>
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

    /// <summary>The record before any key is read.</summary>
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
