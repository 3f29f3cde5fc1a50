using System.Globalization;
using Texts = System.Collections.Generic.Dictionary<string, string>;

/// <summary>Gives the game's texts in the player's language.</summary>
public sealed partial class TextManager : MonoSingletonAuto<TextManager>
{
    static readonly OrderedDictionary<string, TokenDelegate> tokenDelegates = [];
    static readonly Texts dicMsgKeyRemap = [];

    static TextManager() =>
        Engine.Ended += static () =>
        {
            (LocalisedMessages, allLocalisedMessages, selectedLanguageId, gameTextLoaded) = (null, null, "", false);
            tokenDelegates.Clear();
            dicMsgKeyRemap.Clear();
        };

    /// <summary>Returns the replacement for a token in the text of a key.</summary>
    public delegate string TokenDelegate(string token, string msgKey);

    /// <summary>Texts by key. Null until a language is loaded.</summary>
    public static Texts? LocalisedMessages { get; set; }

    public static bool GetHasMessage(string msgKey) => LocalisedMessages?.ContainsKey(msgKey) == true;

    /// <summary>The text for a key; the key itself if there is none.</summary>
    public static string Msg(string msgKey)
    {
        if (LocalisedMessages == null)
            return $"TextManager.Msg(\"{msgKey}\") : no language set!";
        var key = dicMsgKeyRemap.GetValueOrDefault(msgKey, msgKey);
        return LocalisedMessages.GetValueOrDefault(key, key);
    }

    /// <summary>
    /// The text for a key, with values in place of "{0}", "{1}" and so on. If the placeholders don't fit, logs that and
    /// returns the text unchanged.
    /// </summary>
    public static string Msg(string msgKey, params ReadOnlySpan<object?> args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, Msg(msgKey), args);
        }
        catch (FormatException error)
        {
            Log.Error($"[TEXT] {msgKey} doesn't take {args.Length} values: {error.Message} It is shown without them");
            return Msg(msgKey);
        }
    }

    /// <summary>The text for a key, with all registered tokens replaced.</summary>
    public static string TokenisedMsg(string msgKey)
    {
        var text = Msg(msgKey);
        foreach (var (token, replacement) in tokenDelegates)
        {
            if (text.Contains(token, StringComparison.Ordinal))
                text = text.Replace(token, replacement(token, msgKey));
        }
        return text;
    }

    public static void RegisterTokenDelegate(string token, TokenDelegate del) => tokenDelegates[token] = del;

    public static void RemoveTokenDelegate(string token) => tokenDelegates.Remove(token);

    /// <param name="keys">Pairs: a requested key, then the key whose text it gets.</param>
    public static void SetMsgKeyRemaps(IReadOnlyList<string>? keys)
    {
        if (keys == null)
            return;
        dicMsgKeyRemap.Clear();
        for (var i = 0; i + 1 < keys.Count; i += 2)
            dicMsgKeyRemap[keys[i]] = keys[i + 1];
    }

    public override void OnCreate()
    {
        if (allLocalisedMessages == null)
            Init();
    }
}
