using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Vaskel;

/// <summary>The authored members of one class as members of a JSON object.</summary>
sealed class MemberFormats
{
    static readonly ConcurrentDictionary<Type, MemberFormats> known = new();

    readonly Type type;
    MemberFormat[]? members;
    object? defaults;

    MemberFormats(Type type) => this.type = type;

    // Made at first use: a record may hold records of its own type.
    MemberFormat[] Members => members ??= MakeMembers(AuthoredType.Of(type));

    object Defaults
    {
        get
        {
            if (defaults == null)
            {
                defaults = Activator.CreateInstance(type)!;
                (defaults as Asset)?.DestroyNow(); // must not turn up among the loaded assets
            }
            return defaults;
        }
    }

    public static MemberFormats Of(Type type) => known.GetOrAdd(type, static t => new MemberFormats(t));

    /// <summary>Reads an object's members, from its opening brace or any member, up to its closing brace.</summary>
    public void Read(ref Utf8JsonReader reader, TextSource source, object owner)
    {
        var all = Members;
        var next = 0;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var member = Find(ref reader, all, ref next);
            if (member == null && source.ReportsUnknownMembers)
                source.Report(reader, $"{type.Name} has no member \"{reader.GetString()}\"; it is left out");
            reader.Read();
            if (member == null)
                reader.Skip();
            else if (reader.TokenType == JsonTokenType.Null)
                member.Clear(owner);
            else
                member.Read(ref reader, source, owner);
        }
        (owner as IStored)?.OnAfterDeserialize();
    }

    /// <param name="start">The object that reading will fill in; null for a new one.</param>
    /// <param name="whole">Whether to write values that this object already has, too.</param>
    public void Write(Utf8JsonWriter writer, TextTarget target, object owner, object? start, bool whole)
    {
        (owner as IStored)?.OnBeforeSerialize();
        if (!whole)
            start ??= Defaults;
        foreach (var member in Members)
        {
            if (!whole && member.Same(owner, start!))
                continue;
            writer.WritePropertyName(member.Name);
            member.Write(writer, target, owner, start);
        }
    }

    /// <summary>Whether the object's values are all defaults.</summary>
    public bool IsNew(object owner) => Same(owner, Defaults);

    public bool Same(object one, object other)
    {
        RuntimeHelpers.EnsureSufficientExecutionStack(); // a record that contains itself never ends
        (one as IStored)?.OnBeforeSerialize();
        return Array.TrueForAll(Members, member => member.Same(one, other));
    }

    // Where a class hides a member of its base, the name means the derived one.
    static MemberFormat[] MakeMembers(AuthoredType type) =>
        [.. type.Members.Where(member => type.Find(member.Name) == member).Select(MemberFormat.Make)];

    // Most texts list members in order of declaration, so the search continues where the last one ended.
    static MemberFormat? Find(ref Utf8JsonReader reader, MemberFormat[] members, ref int next)
    {
        for (var i = 0; i < members.Length; i++)
        {
            if (next >= members.Length)
                next = 0;
            var member = members[next++];
            if (reader.ValueTextEquals(member.Utf8Name))
                return member;
        }
        return null;
    }
}

/// <summary>One authored member as a member of a JSON object.</summary>
abstract class MemberFormat(AuthoredMember member)
{
    public string Name => member.Name;

    public byte[] Utf8Name { get; } = Encoding.UTF8.GetBytes(member.Name);

    public static MemberFormat Make(AuthoredMember member) =>
        (MemberFormat)Activator.CreateInstance(typeof(MemberFormat<>).MakeGenericType(member.Type), member)!;

    public abstract void Read(ref Utf8JsonReader reader, TextSource source, object owner);

    /// <summary>Called for a null in the text, which is ignored where the class expects a value.</summary>
    public abstract void Clear(object owner);

    public abstract void Write(Utf8JsonWriter writer, TextTarget target, object owner, object? start);

    public abstract bool Same(object one, object other);
}

sealed class MemberFormat<T>(AuthoredMember member) : MemberFormat(member)
{
    readonly AuthoredMember member = member;
    readonly ValueFormat<T> format = ValueFormat<T>.Instance;

    public override void Read(ref Utf8JsonReader reader, TextSource source, object owner)
    {
        if (member.IsField)
        {
            format.Read(ref reader, source, ref member.Reference<T>(owner));
            return;
        }
        var value = member.Get<T>(owner);
        format.Read(ref reader, source, ref value);
        member.Set(owner, value);
    }

    public override void Clear(object owner)
    {
        if (default(T) == null && member.AllowsNull)
            member.Set<T>(owner, default!);
    }

    public override void Write(Utf8JsonWriter writer, TextTarget target, object owner, object? start) =>
        format.Write(writer, target, member.Get<T>(owner), start == null ? format.Start() : member.Get<T>(start));

    public override bool Same(object one, object other) => format.Same(member.Get<T>(one), member.Get<T>(other));
}
