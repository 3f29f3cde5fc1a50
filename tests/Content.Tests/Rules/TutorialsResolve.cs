using System.Reflection;
using System.Text.RegularExpressions;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Content.Tests;

/// <summary>A tutorial that waits for a screen, or points at an element, that doesn't exist never shows and never ends.</summary>
sealed partial class TutorialsResolve : ContentRule
{
    const string Popup = "TX_TUTORIAL_POPUP_";

    static readonly HashSet<string> elementNames =
    [
        .. typeof(MenuOverlay_Tutorial)
            .GetMethods(BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .SelectMany(method => MethodCode.Of(method).Literals)
            .Select(literal => literal.Text),
    ];

    /// <summary>"And" and "or" bind more tightly than comparisons.</summary>
    [GeneratedRegex("[<>=][^()]*[&|]|[&|][^()]*[<>=]")]
    private static partial Regex ComparisonWithoutBrackets { get; }

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var tutorials = DataTable.Read<TutorialManager.TutorialData>(content.Text(TutorialManager.FileName));
        foreach (var tutorial in tutorials)
        {
            foreach (var fault in Faults(tutorial, content))
                yield return $"{TutorialManager.FileName}: {tutorial.friendlyID} {fault}";
        }
        foreach (var (key, text) in content.Texts.Where(entry => entry.Key.StartsWith(Popup)))
        {
            if (!tutorials.Exists(tutorial => tutorial.friendlyID == key[Popup.Length..].Split('_')[0]))
                yield return $"{key} belongs to no tutorial";
            var element = MenuOverlay_Tutorial.Message.Parse(text).Element;
            if (element == null || !elementNames.Contains(element.Split(':')[0]))
                yield return $"{key} stands beside \"{element}\", which is no element";
        }
    }

    static IEnumerable<string> Faults(TutorialManager.TutorialData tutorial, ShippedContent content)
    {
        if (tutorial.onBoardingSet.Length == 0)
            yield return "is for nobody";
        foreach (var mode in tutorial.activateModes.Concat(tutorial.cancelModes).Except(Enum.GetNames<MenuModes>()))
            yield return $"names the screen {mode}, which doesn't exist";
        foreach (
            var condition in tutorial
                .criteria.Concat(tutorial.skipCriteria)
                .Where(condition => ComparisonWithoutBrackets.IsMatch(condition))
        )
            yield return $"has the condition \"{condition}\", whose comparisons need brackets";
        foreach (var entry in tutorial.data.Where(entry => entry.Count('=') != 1))
            yield return $"has the entry \"{entry}\", which is not a key with a value";
        if (tutorial.data.Contains("enterName=1") && !content.Texts.ContainsKey($"TX_STORY_{tutorial.friendlyID}"))
            yield return "asks for a name without a story";
    }
}
