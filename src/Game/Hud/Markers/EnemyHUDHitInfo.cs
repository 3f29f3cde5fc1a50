using Ulvar;

/// <summary>Says for a moment, where the player's bullet struck, what it did: the kind of hit, or in an arena its points.</summary>
[RunOrder(60)] // when the camera has moved
public sealed class EnemyHUDHitInfo : ScriptComponent
{
    const int ZoneTags = 0xFE;

    public UITextBlock[] uiTextBlockScreenName = []; // the lines
    public UITextBlock[] uiTextBlockScreenName2 = []; // the points of each
    public TimelineController timelineEnemyHitInfo = null!; // it lives until this ends

    Vector3 worldPos;

    public static bool IsValidHitInfoTag(int tag) => (tag & ~ZoneTags) == 0;

    public void Initialise(HitInfo hit)
    {
        Init(hit);
        hit.GetHitText(out var text, out var colour);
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
            Transform.MoveTo(MarkerPlace.Of(worldPos, camera));
    }

    static void Show(UITextBlock[] column, int line, string? text, Colour colour)
    {
        if (line >= column.Length || string.IsNullOrEmpty(text))
            return;
        column[line].Text = UIPalette.Expand(text);
        column[line].FontColour = colour;
        column[line].SetPresent(true);
    }

    void Init(HitInfo hit)
    {
        worldPos = hit.hitPoint;
        foreach (var block in uiTextBlockScreenName.Concat(uiTextBlockScreenName2))
            block.SetPresent(false);
    }
}
