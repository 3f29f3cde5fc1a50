/*
 * Replays stored changes on a link's copy. ApplyModifications first changes objects, then finds or
 * adds the components and sets their values one by one. Set follows a member path recursively,
 * with FindMember resolving each name, ChangeItems handling lists and Write storing the result.
 * AddObjects separately copies extra objects into the hierarchy.
 */
using System.Collections;
using System.Reflection;
using Ulvar.PrefabLinkInternals;

namespace Ulvar;

// Applying the author's changes to a new copy.
public sealed partial class PrefabLink
{
    const char SizeMark = '$';
    const int FirstWithExactNames = 9; // older data may spell members in a different case

    /// <summary>
    /// Shared by all links. Null records that a type has no member of exactly that name, so the
    /// search isn't repeated.
    /// </summary>
    static readonly Dictionary<(Type Owner, string Name), AuthoredMember?> members = [];

    void ApplyModifications()
    {
        foreach (var change in componentGameObjectInfo)
            ChangeObject(change);
        // Keeps the order of prefabComponentInfo, because componentIndex in the changes below is a
        // position in this array.
        var components = Array.ConvertAll(prefabComponentInfo, FindOrAdd);
        var values = componentFieldInfo.Concat<ComponentValueInfo>(componentPropertyInfo);
        // The sort is stable: each component gets its fields before its properties, both in stored
        // order. A list's length must therefore be stored before changes to the items it adds.
        foreach (var change in values.OrderBy(static change => change.componentIndex))
        {
            if (components.ElementAtOrDefault(change.componentIndex) is not { } component)
                continue;
            var path = TextOf(change.propertyPathReference);
            try
            {
                if (path != null)
                    Set(component, path, change.valueData);
            }
            catch (Exception error)
            {
                // One bad path or value costs only that change; the loop goes on with the next.
                Log.Warning($"[LINK] {component} keeps its {path}: {error.Message}", this);
            }
        }
    }

    void ChangeObject(ComponentGameObjectInfo change)
    {
        if (Find(change)?.SceneObject is not { } target)
            return;
        var flags = change.componentGameObjectFlags;
        if (flags.HasFlag(ComponentGameObjectFlags.hasTag) && TextOf(change.tagStringReference) is { } tag)
            target.Tag = tag;
        if (flags.HasFlag(ComponentGameObjectFlags.hasLayer))
            target.Layer = change.layer;
        // If both flags are set, the object becomes active; with neither, its state stays.
        if (flags.HasFlag(ComponentGameObjectFlags.hasActiveEnabled))
            target.Active = true;
        else if (flags.HasFlag(ComponentGameObjectFlags.hasActiveDisabled))
            target.Active = false;
    }

    void AddObjects()
    {
        foreach (var added in Enumerable.Reverse(prefabGameObjectInfo))
        {
            if (!added.gameObject.Alive() || Find(added) is not { } target)
                continue;
            var copy = added.gameObject.Copy(target.Transform);
            copy.Name = added.gameObject.Name;
            addedObjects.Add(copy);
        }
    }

    /// <summary>Sets the member at the end of a path. Structs on the way are copies, so they are put back.</summary>
    void Set(object owner, string path, int word)
    {
        // For "items[2].color" first is "items[2]", rest is "color", name is "items" and the place
        // passed on is "[2]".
        var dot = path.IndexOf('.');
        var (first, rest) = dot < 0 ? (path, "") : (path[..dot], path[(dot + 1)..]);
        var place = first.IndexOfAny(['[', SizeMark]);
        var name = place < 0 ? first : first[..place];
        if (FindMember(owner.GetType(), name) is not { } member)
        {
            // An unknown step in the middle of a path is skipped and the rest is tried on the same
            // owner; an unknown last name is ignored.
            if (rest.Length > 0)
                Set(owner, rest, word);
            return;
        }
        if (place < 0 && rest.Length == 0)
        {
            Write(member, owner, ValueOf(member.Type, word));
            return;
        }
        if (member.Get(owner) is not { } value)
            return;
        if (place >= 0)
            value = ChangeItems(member.Type, (IEnumerable)value, first[place..], rest, word);
        else
            Set(value, rest, word);
        // ChangeItems returns a new list, and a struct was changed only in its box, so both must
        // be stored again. Other objects were changed in place.
        if (place >= 0 || member.Type.IsValueType)
            Write(member, owner, value);
    }

    static void Write(AuthoredMember member, object owner, object? value)
    {
        // Setters go through DelegateSupport, so that registered direct calls are used.
        if (member.Member is PropertyInfo { SetMethod: { } setter })
            DelegateSupport.FastInvoke(setter, owner, [value]);
        else
            member.Set(owner, value);
    }

    /// <summary>Returns the changed list.</summary>
    /// <param name="place">"$" to change the list's length, or "[2]" to change an item.</param>
    object ChangeItems(Type listType, IEnumerable list, string place, string rest, int word)
    {
        var type = AuthoredType.ElementType(listType)!;
        List<object?> items = [.. list];
        if (place[0] == SizeMark)
        {
            // With two items and a word of 4, two are added and none removed; with five and a word
            // of 3, the last two go.
            while (items.Count < word)
                items.Add(NewItem(type));
            items.RemoveRange(word, items.Count - word);
        }
        else if (int.Parse(place[1..^1]) is var index && index < items.Count)
        {
            if (rest.Length == 0)
                items[index] = ValueOf(type, word);
            else
                Set(items[index]!, rest, word);
        }
        var changed = Array.CreateInstance(type, items.Count);
        for (var i = 0; i < items.Count; i++)
            changed.SetValue(items[i], i);
        return listType.IsArray ? changed : Activator.CreateInstance(listType, changed)!;
    }

    /// <summary>
    /// Engine objects start as null, and so do classes without a public parameterless constructor,
    /// such as strings.
    /// </summary>
    static object? NewItem(Type type) =>
        type.IsValueType
        || (!typeof(EngineObject).IsAssignableFrom(type) && type.GetConstructor(Type.EmptyTypes) != null)
            ? Activator.CreateInstance(type)
            : null;

    AuthoredMember? FindMember(Type owner, string name)
    {
        if (!members.TryGetValue((owner, name), out var member))
            members[(owner, name)] = member = AuthoredMember.Named(owner, name);
        // With a Version of 8, "Speed" still finds "speed"; from 9 on it finds nothing.
        return member != null || Version >= FirstWithExactNames
            ? member
            : AuthoredType
                .Of(owner)
                .Members.FirstOrDefault(known => known.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }
}
