/*
 * Draws the list of duels and reacts to its keys. DrawChoice and ChooseByKey both read Choices, so
 * the digit written beside a duel is the one that selects it; the change itself is left to
 * ChangeMatch.
 */
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;

// Lets developers choose any duel with a number key.
public sealed partial class MenuMode_PvP_1v1_Lobby
{
    /// <summary>
    /// Nine at most, one for each key from 1 to 9. The index starts at 0, so index 2 is drawn as
    /// "3" and chosen with Digit1 + 2.
    /// </summary>
    static IEnumerable<(int Index, PVPMatchDefinition Match)> Choices => Duels.AllMatches1v1().Take(9).Index();

    /// <summary>Lists the duels and their keys over the picture.</summary>
    public static void DrawChoice()
    {
        if (Shown is { interfaceMode: Chests })
            PVPMatch.WriteOver([
                .. Choices.Select(static one =>
                    $"{one.Index + 1} {one.Match.DebugTitle}{(one.Match == Duels.SelectedMatch1v1() ? " *" : "")}"
                ),
            ]);
    }

    void ChooseByKey()
    {
        if (ContentUpdateInProgress || UIRoot.IsModalActive() || WaitUIManager.Instance.GetIsWaiting())
            return;
        foreach (var (index, match) in Choices)
        {
            if (!Input.KeyPressed(Key.Digit1 + index))
                continue;
            Duels.SetScheduledMatchOverride1v1(match.friendlyID);
            ChangeAndResetTutorial(ForcedExit);
            errands.Start(errands.Blocking(ChangeMatch(match)));
            // Only one change may start per call; if two keys go down together, the lower digit
            // wins.
            return;
        }
    }
}
