/*
 * Checks the tutorial table against the texts, and the popup texts against the tutorials and the
 * element names in the code of MenuOverlay_Tutorial.
 */
using System.Reflection;

namespace Vaskel.Content.Tests;

/// <summary>The texts of tutorials belong to one, and point at elements that exist.</summary>
sealed class TutorialsResolve : ContentRule
{
    const string Popup = "TX_TUTORIAL_POPUP_";

    /// <summary>
    /// Taken from the string literals in the overlay's non-public static methods. A name that moves
    /// into a public or instance method leaves this set, and texts that point at it are then
    /// reported.
    /// </summary>
    static readonly HashSet<string> elementNames =
    [
        .. typeof(MenuOverlay_Tutorial)
            .GetMethods(BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .SelectMany(method => MethodCode.Of(method).Literals)
            .Select(literal => literal.Text),
    ];

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var tutorials = DataTable.Read<TutorialManager.TutorialData>(content.Text(TutorialManager.FileName));
        foreach (var tutorial in tutorials.Where(tutorial => tutorial.data.Contains("enterName=1")))
        {
            if (!content.Texts.ContainsKey($"TX_STORY_{tutorial.friendlyID}"))
                yield return $"{TutorialManager.FileName}: {tutorial.friendlyID} asks for a name without a story";
        }
        foreach (var (key, text) in content.Texts.Where(entry => entry.Key.StartsWith(Popup)))
        {
            // The id is what stands before the next underscore: "TX_TUTORIAL_POPUP_Shop_2" belongs
            // to "Shop". So a tutorial with popups can't have an underscore in its friendlyID.
            if (!tutorials.Exists(tutorial => tutorial.friendlyID == key[Popup.Length..].Split('_')[0]))
                yield return $"{key} belongs to no tutorial";
            var element = MenuOverlay_Tutorial.Message.Parse(text).Element;
            // Only the part before a colon is compared with the element names.
            if (element == null || !elementNames.Contains(element.Split(':')[0]))
                yield return $"{key} stands beside \"{element}\", which is no element";
        }
    }
}
