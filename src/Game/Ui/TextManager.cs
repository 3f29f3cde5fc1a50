/// <summary>Gives the game's texts in the player's language.</summary>
public sealed class TextManager : MonoSingletonAuto<TextManager>
{
    static TextManager() => Engine.Ended += static () => LocalisedMessages = null;

    /// <summary>Texts by key. None until a language is loaded.</summary>
    public static Dictionary<string, string>? LocalisedMessages { get; set; }

    /// <summary>The text for a key; the key itself where there is none.</summary>
    public static string Msg(string msgKey) =>
        LocalisedMessages == null
            ? $"TextManager.Msg(\"{msgKey}\") : no language set!"
            : LocalisedMessages.GetValueOrDefault(msgKey, msgKey);
}
