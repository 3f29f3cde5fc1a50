using System.Diagnostics.CodeAnalysis;
using System.Text;

/// <summary>Lets equal texts from data files share one string. Only used on devices with little memory.</summary>
public static class GlobalStringCache
{
    static readonly Dictionary<int, string> stringMap = [];
    static bool enableStringPooling;

    static GlobalStringCache() =>
        Engine.Ended += static () =>
        {
            stringMap.Clear();
            enableStringPooling = false;
        };

    public static void Enable() => enableStringPooling = true;

    /// <summary>The hash of a text as data stores it. The same text in a builder has the same hash.</summary>
    public static int GetHashCode(string s) => s.GetHashCodeRuntimeMethod();

    public static int GetHashCode(StringBuilder s)
    {
        var hash = 0;
        foreach (var chunk in s.GetChunks())
            hash = Utils_String.AddToHash(hash, chunk.Span);
        return hash;
    }

    /// <summary>The shared string equal to this one.</summary>
    [return: NotNullIfNotNull(nameof(s))]
    public static string? String(string? s)
    {
        if (!enableStringPooling || s == null)
            return s;
        var hash = GetHashCode(s);
        if (stringMap.TryGetValue(hash, out var pooled))
            return pooled == s ? pooled : s;
        return stringMap[hash] = s;
    }

    /// <summary>The shared string for a text in a builder. These are shared on every device.</summary>
    public static string String(StringBuilder sb)
    {
        var hash = GetHashCode(sb);
        if (!stringMap.TryGetValue(hash, out var pooled))
            return stringMap[hash] = sb.ToString();
        return sb.Equals(pooled) ? pooled : sb.ToString();
    }

    /// <summary>Replaces each text with its shared string.</summary>
    public static void Strings(IList<string>? strings)
    {
        if (enableStringPooling)
            strings?.Apply(static s => String(s));
    }
}
