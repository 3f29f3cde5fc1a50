/*
 * Turns the text of a behaviour into action classes with typed values, and sets those values on
 * action instances by reflection. A lookup that misses the cache has the text built: it is split
 * into terms, ActionTokens finds the class for each, and every assignment is matched to a member
 * whose type decides how the value is parsed. Nothing here creates an action; a caller passes its
 * instance to SetInstanceParameters. Presets and "|" have no meaning at this stage, so
 * DecodeAIStrings has to resolve them first.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

// Reads behaviour strings such as "token:member=value:member=value token", each text once.
public sealed partial class AIBrainManager
{
    /// <summary>
    /// The key is the exact text, so two strings that differ only in blanks get an entry each. The
    /// lists are handed out uncopied: changing one changes it for later callers too.
    /// </summary>
    readonly Dictionary<string, List<AIActionParameterCache>> aiActionParameterCache = [];

    /// <summary>Null if the string hasn't been read yet and <paramref name="addToCache"/> is false.</summary>
    public List<AIActionParameterCache>? GetCachedActionParameters(string aiString, bool addToCache)
    {
        // A text without readable terms is stored as an empty list, not null, so its warnings are
        // logged once and not at every lookup.
        if (!aiActionParameterCache.TryGetValue(aiString, out var terms) && addToCache)
            aiActionParameterCache[aiString] = terms = BuildActionParametersCache(aiString);
        return terms;
    }

    public void CacheActionParameters(string aiString) => GetCachedActionParameters(aiString, addToCache: true);

    /// <summary>The terms of a string, in order. Unreadable terms are logged and left out.</summary>
    public static List<AIActionParameterCache> BuildActionParametersCache(string aiString)
    {
        List<AIActionParameterCache> terms = [];
        foreach (var term in Terms(aiString))
        {
            // "token:a=1:b=2" gives "token", "a=1" and "b=2", so a value can contain neither a
            // colon nor a blank.
            var pieces = term.Split(':');
            if (ActionTokens.ClassOf(pieces[0]) is not { } actionType)
            {
                Complain(aiString, term, "names no action");
                continue;
            }
            // This query is lazy: the assignments are read, and complaints logged, when the list
            // is filled below. OfType then drops the nulls of unreadable ones, so a term keeps its
            // good values.
            var parameters = pieces
                .Skip(1)
                .Where(piece => piece != "")
                .Select(piece => ReadParameter(actionType, piece, aiString));
            terms.Add(new(actionType, [.. parameters.OfType<CachedAIActionParameter>()]));
        }
        return terms;
    }

    /// <summary>Null if the text isn't a value of that type, or if strings can't set the type.</summary>
    public static object? ParseAIActionParameterValue(Type type, string value)
    {
        if (type == typeof(string))
            return value;
        if (type == typeof(bool))
            return bool.TryParse(value, out var truth) ? truth : null;
        if (type == typeof(int))
            return int.TryParse(value, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        // The invariant culture makes "1.5" mean the same on every machine. Text such as "NaN"
        // parses, hence the test for finite numbers.
        if (type == typeof(float))
            return
                float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                && float.IsFinite(number)
                ? number
                : null;
        var isList = type == typeof(List<string>) || type == typeof(List<int>) || type == typeof(List<float>);
        return isList ? ParseList(type, value) : null;
    }

    static IList? ParseList(Type type, string value)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        // One bad entry rejects the whole list: "1,x,3" gives null for a List<int>.
        foreach (var piece in value.Split(','))
        {
            if (ParseAIActionParameterValue(type.GenericTypeArguments[0], piece) is not { } entry)
                return null;
            list.Add(entry);
        }
        return list;
    }

    static CachedAIActionParameter? ReadParameter(Type actionType, string assignment, string aiString)
    {
        var sides = assignment.Split('=');
        var member = SettableMember(actionType, sides[0]);
        var type = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType;
        if (type != null && sides.Length > 1 && ParseAIActionParameterValue(type, sides[1]) is { } value)
            return new(member!, value);
        Complain(
            aiString,
            assignment,
            type == null ? $"names no member of {actionType.Name}" : "has no value that fits"
        );
        return null;
    }

    /// <summary>
    /// Climbs from the class to its bases, because reflection on a derived class doesn't return the
    /// private fields of its bases. The most derived settable member wins; read-only ones are
    /// passed over.
    /// </summary>
    static MemberInfo? SettableMember(Type? type, string name)
    {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (; type != null; type = type.BaseType)
        {
            if (type.GetField(name, own) is { IsInitOnly: false } field)
                return field;
            if (type.GetProperty(name, own) is { CanWrite: true } property)
                return property;
        }
        return null;
    }

    static void Complain(string aiString, string piece, string fault) =>
        Log.Warning($"[AI] \"{piece}\" {fault} and is left out of the behaviour \"{aiString.Trim()}\"");

    /// <summary>One term of a behaviour string: a class of action, and the values to set on it.</summary>
    public sealed record AIActionParameterCache(Type actionType, List<CachedAIActionParameter> actionParameters)
    {
        public void SetInstanceParameters(AIAction instance)
        {
            foreach (var parameter in actionParameters)
                parameter.SetInstanceParameter(instance);
        }
    }

    /// <summary>A field or property of an action, and the value for it.</summary>
    public sealed record CachedAIActionParameter(MemberInfo member, object fieldValue)
    {
        public void SetInstanceParameter(AIAction instance)
        {
            // Actions change their lists, so each needs its own copy.
            var value = fieldValue is IList ? Activator.CreateInstance(fieldValue.GetType(), fieldValue) : fieldValue;
            // SettableMember returns only fields and properties, so the cast in the other branch
            // holds.
            if (member is FieldInfo field)
                field.SetValue(instance, value);
            else
                ((PropertyInfo)member).SetValue(instance, value);
        }
    }
}
