using Ulvar;

/// <summary>Shows briefly what the player's bullet did, where it struck: the type of hit, or its points.</summary>
[RunOrder(60)] // after the camera has moved
public sealed class EnemyHUDHitInfo : ScriptComponent
{
    const int ZoneTags = 0xFE;
    const float LineWidth = 260; // the width of the text, in the interface's units
    const float LineHeight = 48;
    const float HighlightSize = 1.5f; // of a text in yellow, against that of others
    const float BesideHim = 0.6f; // metres from the hit, so that the text doesn't cover whom it is about

    public UITextBlock[] uiTextBlockScreenName = []; // the lines
    public UITextBlock[] uiTextBlockScreenName2 = []; // the points of each
    public TimelineController timelineEnemyHitInfo = null!; // its end also removes this marker

    Vector3 worldPos;
    float since;
    int lines;
    EnemyHUDHitInfo[] earlier = []; // markers that already existed when this one appeared

    public static bool IsValidHitInfoTag(int tag) => (tag & ~ZoneTags) == 0;

    public void Initialise(HitInfo hit)
    {
        Init(hit);
        if (hit.IsBlast())
            worldPos = hit.hitOwnerPos + Vector3.UnitY;
        hit.GetHitText(out var text, out var colour);
        uiTextBlockScreenName[0].FontScale = colour == UIPalette.cY ? HighlightSize : 1;
        Show(uiTextBlockScreenName, 0, text, colour);
    }

    public void Initialise(HitInfo hit, IReadOnlyList<ScoreMessageInfo> scores)
    {
        Init(hit);
        foreach (var (line, score) in scores.Index())
        {
            var hasOwnText = score.msgType == ScoreMessageInfo.MsgType.Kill && !string.IsNullOrEmpty(score.overrideMsg);
            var colour = hasOwnText ? score.overrideColour : Colour.White;
            Show(
                uiTextBlockScreenName,
                line,
                hasOwnText ? score.overrideMsg : TextManager.Msg($"TX_INGAME_Score_{score.msgType}"),
                colour
            );
            Show(uiTextBlockScreenName2, line, ScoreMessageInfo.Signed(score.points), colour);
        }
    }

    protected override void OnLateFrame()
    {
        if (timelineEnemyHitInfo.Time >= timelineEnemyHitInfo.endTime || PlayerController.IsProjectileCameraActive())
            ObjectPoolManager.Instance.Destroy(SceneObject);
        else if (MarkerPlace.GameCamera is { } camera)
            Transform.MoveTo(PlaceIn(camera));
    }

    /// <summary>Moves below text that it would cover: one shot may hit two people who are close together.</summary>
    Vector2 PlaceIn(Camera camera)
    {
        var place = MarkerPlace.Of(worldPos + camera.Transform.Right * BesideHim, camera);
        foreach (var other in earlier)
        {
            var taken = other.Transform.Position;
            var apart = (lines + other.lines) * LineHeight / 2;
            if (
                other.Alive()
                && other.SceneObject.Active
                && other.since <= since // otherwise it has been reused for another hit
                && MathF.Abs(taken.X - place.X) < LineWidth
                && MathF.Abs(taken.Y - place.Y) < apart
            )
                place.Y = taken.Y - apart;
        }
        return place;
    }

    void Show(UITextBlock[] column, int line, string? text, Colour colour)
    {
        if (line >= column.Length || string.IsNullOrEmpty(text))
            return;
        column[line].Text = UIPalette.Expand(text);
        column[line].FontColour = colour;
        column[line].SetPresent(true);
        lines = Math.Max(lines, line + 1);
    }

    void Init(HitInfo hit)
    {
        (worldPos, since, lines) = (hit.hitPoint, Time.Now, 0);
        earlier =
        [
            .. Find.AllActive<EnemyHUDHitInfo>().Where(other => other != this).OrderBy(static other => other.since),
        ];
        foreach (var block in uiTextBlockScreenName.Concat(uiTextBlockScreenName2))
            block.SetPresent(false);
    }
}
