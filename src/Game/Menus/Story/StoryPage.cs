/// <summary>One page of a story: its words, and what the directives among them say, such as &lt;NAME:TX_Name_Handler&gt;.</summary>
/// <param name="Name">A text key, like the rank.</param>
/// <param name="Spawn">Which of the scenario's figures speaks, from "0" to "3".</param>
/// <param name="Enemy">The faction whose background shows.</param>
/// <param name="Skin">With the weapon and the set of animations: who speaks in orders.</param>
public sealed record StoryPage(
    string Name,
    string Rank,
    string Spawn,
    string Enemy,
    string Weapon,
    string Skin,
    string Anim,
    string Text
)
{
    /// <summary>Never empty: there is at least one empty page.</summary>
    public static StoryPage[] AllOf(string story) =>
        [.. story.Split(["<BR>", "<br>"], StringSplitOptions.RemoveEmptyEntries).DefaultIfEmpty("").Select(Parse)];

    static StoryPage Parse(string text)
    {
        return new(
            Take("NAME:"),
            Take("RANK:"),
            Take("SPAWN:"),
            Take("ENEMY:"),
            Take("WEAPON:"),
            Take("SKIN:"),
            Take("ANIM:"),
            text
        );

        string Take(string token)
        {
            MenuMode_Helpers.ExtractToken(token, ref text, out string? value);
            return value ?? "";
        }
    }
}
