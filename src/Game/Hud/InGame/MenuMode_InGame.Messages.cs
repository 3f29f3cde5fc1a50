// The radio, the scrolling scores, and the meter that shows how close the enemy is to raising the alarm.
public sealed partial class MenuMode_InGame
{
    const float ScoreHoldSeconds = 1;
    const float ScoreFadeSeconds = 0.2f;
    const int AlertSteps = 4;
    const int NoAlert = -1;

    static readonly Colour colourAlertLit = MenuMode_Helpers.FromBytes(195, 49, 49);
    static readonly Colour colourAlertDefault = MenuMode_Helpers.FromBytes(128, 128, 128, 128);

    readonly Queue<(string Line, float Hold, float Pause)> chatterLines = new();
    readonly List<(string Text, float Since)> scoringMessages = []; // newest first
    float chatterHoldTime,
        chatterPostHoldTime;
    bool chatterShowing;
    int prevAlertState = NoAlert;

    /// <param name="postHoldTime">Seconds of silence before the next line.</param>
    public void AddChatter(string line, float holdTime, float postHoldTime) =>
        chatterLines.Enqueue((line, holdTime, postHoldTime));

    /// <summary>Whoever speaks next is heard as soon as the line on the screen has been read.</summary>
    public void DropWaitingChatter() => chatterLines.Clear();

    /// <summary>Whoever speaks next is heard at once.</summary>
    public void CutShortChatter()
    {
        chatterLines.Clear();
        (chatterHoldTime, chatterShowing) = (0, false);
    }

    /// <summary>The lines continue while they are hidden.</summary>
    public void SetChatterVisibility(bool active) => elements.uiElementChatter.SetShown(active);

    public void AddScoringMessage(string text)
    {
        scoringMessages.Insert(0, (text, Time.Now));
        if (scoringMessages.Count > elements.uiTextBlockScoringMessages.Length)
            scoringMessages.RemoveAt(scoringMessages.Count - 1);
    }

    /// <param name="normalised">From 0 at the first suspicion to 1 at the alarm.</param>
    public void ShowAlert(float normalised)
    {
        var step = (int)(normalised * AlertSteps);
        if (step == prevAlertState)
            return;
        prevAlertState = step;
        elements.uiElementAlert.SetShown(true);
        elements.uiElementAlert.SceneObject.Active = true;
        if (elements is not { uiTimelineAlert: { } meter, uiTimelineAlertCircle: { } circle })
            ColourAlert(step);
        else if (meter.PlayRange($"Alert_{step}") && step > 0)
            circle.PlayRange("Play");
    }

    public void HideAlert()
    {
        elements.uiElementAlert.SetShown(false);
        prevAlertState = NoAlert;
    }

    /// <summary>Lights the centre at the first step, then one more pair of segments outwards at each step.</summary>
    void ColourAlert(int step)
    {
        elements.uiImageAlertCentre?.VertexColour = ColourFrom(1);
        foreach (var side in (ReadOnlySpan<UIImage?[]>)[elements.uiImagesAlertLeft, elements.uiImagesAlertRight])
        {
            for (var i = 0; i < side.Length; i++)
                side[i]?.VertexColour = ColourFrom(i + 2);
        }

        Colour ColourFrom(int needed) => step >= needed ? colourAlertLit : colourAlertDefault;
    }

    /// <summary>Drops what is still to be said, as a mission begins. It may speak before the screen has come in.</summary>
    public void ForgetMessages()
    {
        chatterLines.Clear();
        scoringMessages.Clear();
    }

    void ResetMessages()
    {
        (chatterHoldTime, chatterPostHoldTime, chatterShowing) = (0, 0, false);
        elements.uiTextBlock_MissionChatter.Text = "";
        elements.timelineChatter.PlayRange("Default"); // the last mission may have ended in mid-sentence
    }

    void UpdateChatter()
    {
        if (chatterHoldTime > 0)
        {
            chatterHoldTime -= GameHUDManager.UnslowedDelta;
        }
        else if (chatterShowing)
        {
            elements.timelineChatter.PlayRange("Hide");
            (chatterHoldTime, chatterShowing) = (chatterPostHoldTime, false);
        }
        else if (chatterLines.TryDequeue(out var next))
        {
            (elements.uiTextBlock_MissionChatter.Text, chatterHoldTime, chatterPostHoldTime) = next;
            elements.timelineChatter.PlayRange("Show", forceUpdate: true);
            chatterShowing = true;
            Audio.Post("Hud/TextRadioMessage");
        }
    }

    void UpdateScoringMessages()
    {
        var lines = elements.uiTextBlockScoringMessages;
        for (var i = 0; i < lines.Length; i++)
        {
            var left =
                i < scoringMessages.Count
                    ? scoringMessages[i].Since + ScoreHoldSeconds + ScoreFadeSeconds - Time.Now
                    : 0;
            lines[i].SetShown(left > 0);
            if (left <= 0)
                continue;
            lines[i].Text = scoringMessages[i].Text;
            lines[i].FontColour = UIPalette.cW with { A = MathF.Min(1, left / ScoreFadeSeconds) };
        }
    }
}
