namespace Vaskel.Client;

/// <summary>Texts for alerts while there is no game, in the language that it would have.</summary>
static class StartTexts
{
    static readonly Lazy<Dictionary<string, string>> texts = new(Read);

    public static string Quit => Of("SRVERR_BTN_Quit");

    public static string Of(string key) => texts.Value.GetValueOrDefault(key, key);

    static Dictionary<string, string> Read()
    {
        using var engine = new Engine(); // the game's managers need one
        TextManager.ValidateGameText("MinimalTextJSON");
        return TextManager.LocalisedMessages ?? [];
    }
}
