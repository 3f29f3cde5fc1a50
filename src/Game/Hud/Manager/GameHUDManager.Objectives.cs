// One line shows the primary objective, or temporarily a secondary one that has changed. The mission's clock is below
// it.
public sealed partial class GameHUDManager
{
    const float ObjectiveSeconds = 3; // how long a changed objective is shown
    /// <summary>
    /// UpdateTimer takes any negative value as no limit, so zero still means time has run out.
    /// </summary>
    const float NoTimer = -1;

    /// <summary>
    /// Index 0 is the primary objective, the others are secondary.
    /// </summary>
    readonly string[] currObjectiveText = ["", "", ""];
    /// <summary>
    /// Changes still waiting to be shown; the indexes match those of the texts.
    /// </summary>
    readonly bool[] objectivesChanged = new bool[3];
    float primaryObjectiveTimeout,
        secondaryObjectiveTimeout;
    float showMissionTimer = NoTimer;

    /// <summary>The remaining seconds; negative if there is no time limit.</summary>
    public float GetShowMissionTimer() => showMissionTimer;

    /// <summary>
    /// Zero ends the time at the next update.
    /// </summary>
    public void SetShowMissionTimer(float seconds) => showMissionTimer = seconds;

    /// <param name="setup">Whether the mission is just starting, so that only its primary objective is shown.</param>
    public void OnObjectiveCriteriaChanged(MissionInstance mi, bool setup)
    {
        if (setup)
        {
            primaryObjectiveTimeout = secondaryObjectiveTimeout = 0;
            // With the old text gone, the primary objective counts as changed even if the new
            // mission words it the same.
            Array.Fill(currObjectiveText, "");
            Array.Clear(objectivesChanged);
        }
        for (var i = 0; i < currObjectiveText.Length; i++)
        {
            var text = UIPalette.Expand((i == 0 ? "" : "<C:Sec>") + mi.ResolvedObjectiveText(i));
            // A change that is still waiting stays marked. At the start, secondary texts are only
            // stored, so that later calls can tell what changed.
            objectivesChanged[i] |= text != currObjectiveText[i] && (i == 0 || !setup);
            currObjectiveText[i] = text;
        }
        if (setup && elements != null)
            ShowPrimaryObjective(elements.uiTextBlock_Objective, setup: true);
    }

    public void ShowMissionTimer(float seconds)
    {
        var left = TimeSpan.FromMilliseconds(MathF.Round(seconds * 1000));
        // The integer division cuts to hundredths: 65.129 seconds become 1 minute and 5.12, and
        // 59.999 stays 59.99 instead of reading 60.00.
        var rest = MenuMode_Helpers.FormatFPNumber(left.Seconds + left.Milliseconds / 10 / 100f, "00.00");
        elements?.uiTextBlock_MissionTimer.Text = $"{left.Minutes}:{rest}";
    }

    static float TimeLimitOf(MissionInstance mi) =>
        (mi.IsArena ? mi.GetChallengeTimer() > 0 : mi.MissionType == MissionManager.challengeMissionType)
            ? mi.GetChallengeTimer()
            : NoTimer;

    /// <summary>
    /// An arena without a current match shows the clock too.
    /// </summary>
    bool IsTimerVisible() =>
        currentMissionInstance is not { IsArena: true } || ArenaManager.Instance.GetCurrentMatch()?.showTimer != false;

    void UpdateTimer(UIElement clock)
    {
        // A hidden clock still runs down and can end the mission.
        var isShown = showMissionTimer >= 0 && IsTimerVisible();
        clock.SetPresent(isShown);
        if (showMissionTimer < 0)
            return;
        showMissionTimer = MathF.Max(0, showMissionTimer - Time.Delta);
        if (isShown)
            ShowMissionTimer(showMissionTimer);
        if (showMissionTimer > 0)
            return;
        // Cleared before the call, so that the timeout is reported once and a limit set during the
        // call survives.
        showMissionTimer = NoTimer;
        currentMissionInstance?.OnMissionTimeout();
    }

    void UpdateObjectiveHUD(UITextBlock line)
    {
        primaryObjectiveTimeout -= Time.Delta;
        // When a secondary objective's time is up, the primary is marked as changed, which brings
        // it back.
        if (secondaryObjectiveTimeout > 0)
            objectivesChanged[0] |= (secondaryObjectiveTimeout -= Time.Delta) <= 0;
        // The lowest index wins, so a primary change interrupts a secondary one, while secondary
        // ones wait their turn.
        var next = Array.IndexOf(objectivesChanged, true);
        if (next == 0)
        {
            ShowPrimaryObjective(line, setup: false);
        }
        else if (next > 0 && primaryObjectiveTimeout <= 0 && secondaryObjectiveTimeout <= 0)
        {
            line.Text = currObjectiveText[next];
            UITextTyper.UseTyper(line, true, true);
            secondaryObjectiveTimeout = ObjectiveSeconds;
            objectivesChanged[next] = false;
        }
    }

    void ShowPrimaryObjective(UITextBlock line, bool setup)
    {
        var isSeen = elements!.uiElementHUD.IsShown();
        line.Text = currObjectiveText[0];
        if (setup || isSeen)
            UITextTyper.UseTyper(line, true, true);
        // Unseen, the primary objective gets no time of its own, and a waiting secondary may
        // replace it at once.
        if (isSeen)
            primaryObjectiveTimeout = ObjectiveSeconds;
        secondaryObjectiveTimeout = 0;
        objectivesChanged[0] = false;
    }
}
