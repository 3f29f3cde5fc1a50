/*
 * Runs the duel's share of the HUD. OnMissionStartPVP resets the state and prepares the elements,
 * and OnRoundStart sets up the thermal sight. UpdatePVP refreshes the clock, then measures the aim
 * once in CalculatePVPHeat and passes the result to both the arrow and the heat gauge. Their wait
 * and fade fields carry the animation from call to call and change by Time.Delta, so the code
 * counts on one call a frame. Notices go their own way, from a queue that UpdatePVPNotify empties.
 */
using static MenuOverlay_Tutorial;

// What a duel displays: the opponent, the round's clock, the direction to the opponent, and how close the aim is to
// him.
public sealed partial class GameHUDManager
{
    const double NoticeSeconds = 10;

    // The distance in metres by which the aim misses the opponent's middle.
    const float HotDistance = 4;
    const float ColdDistance = 32;

    const float HeatGrowth = 2; // a second
    const float ArrowHoldSeconds = 0.5f;
    const float ArrowHoldSecondsInTutorial = 3;
    const float UsualArrowPause = 4; // seconds

    // In the order of the arrows: up, down, left, right.
    static readonly FocusOrientation[] besideArrow =
    [
        FocusOrientation.BottomRight,
        FocusOrientation.TopLeft,
        FocusOrientation.TopRight,
        FocusOrientation.Left,
    ];

    readonly Queue<string> pvpNotifyQueue = new();
    /// <summary>
    /// A moment on the Time.RealSinceStart clock, until which the current notice stays.
    /// </summary>
    double pvpNotificationEnd;

    bool pvpTimerPulses;
    /// <summary>
    /// Index into uiImagePVPDirArrows, fixed when an arrow appears so that it doesn't jump while it
    /// fades.
    /// </summary>
    int pvpDirection;
    /// <summary>
    /// Seconds counted towards the next arrow; held at 0 while one is visible.
    /// </summary>
    float pvpDirectionWait;
    /// <summary>
    /// Seconds that the current arrow has left; 0 if there is none.
    /// </summary>
    float pvpDirectionFade;
    float pvpHeatSampleRate; // seconds between readings; 0 if the player doesn't have the gear
    float pvpHeatTime;
    float pvpHeatFade;
    float pvpHeatDisplay;
    float pvpHeatDisplayTarget;
    bool doneDirArrow;
    bool doneNearTarget;

    static PVPMatch? Match => PVPManager.Instance.SessionMatch();

    bool IsDuel => currentMissionInstance?.IsPVP == true;

    /// <summary>Shows news of the opponent, for instance that he has left. Notices are shown one at a time.</summary>
    public void AddPVPNotify(string text) => pvpNotifyQueue.Enqueue(text);

    /// <summary>The visible arrow towards the opponent; null if there is none.</summary>
    /// <param name="side">The side of the arrow that has room for a tutorial's pointer.</param>
    public UIElement? GetPVPDir(ref FocusOrientation side)
    {
        // Without elements the search runs on an empty array and gives -1, so the code after the
        // check can rely on elements. When the result is null, side keeps the caller's value.
        var shown = Array.FindIndex(elements?.uiImagePVPDirArrows ?? [], static arrow => arrow.IsShown());
        if (shown < 0)
            return null;
        side = besideArrow[shown];
        return elements!.uiImagePVPDirArrows[shown];
    }

    public void OnRoundStart()
    {
        if (!IsDuel || Match is not { } match)
            return;
        // The longest scrambler counts: 5 and 8 seconds give 8. DefaultIfEmpty supplies a 0 when
        // there are no buffs, as Max would throw on an empty sequence.
        var scrambled = match.OpponentBuffs().Select(static buffs => buffs.ThermalScramblerTime()).DefaultIfEmpty();
        elements?.buttonThermal.SetScrambledDuration(scrambled.Max());
        var hasSight = elements?.buttonThermal.HasSight() == true;
        Mode?.SetThermalVisibility(match.PVPMatchDefinition.IsThermal && hasSight, force: false);
        ShowReloadProgress(0);
    }

    void OnMissionStartPVP()
    {
        // Cleared before the check for elements, so nothing from the last mission survives even if
        // there is no HUD yet.
        pvpNotifyQueue.Clear();
        (pvpNotificationEnd, pvpDirectionWait, pvpDirectionFade) = (0, 0, 0);
        doneDirArrow = doneNearTarget = false;
        if (elements is not { } hud)
            return;
        // These lines run for other missions too, because they are what hides the duel's elements
        // there.
        hud.uiGridPvPOpponent.SetPresent(IsDuel);
        hud.uiGridPVPHeat.SetShown(IsDuel);
        hud.uiGridPVPHeatDir.SetShown(IsDuel);
        hud.uiTextBlock_PvPTimerHeader.Text = hud.uiTextBlock_PvPTimer.Text = "";
        if (!IsDuel || Match is not { } match)
            return;
        var opponent = match.OpponentProfile1v1 is { } profile ? match.ClientName(profile) : "";
        hud.uiTextBlock_PvpMode.Text = Line("TX_INGAME_PVP_Mode", "<MODE>", match.GameModeInfoText());
        hud.uiTextBlock_PvpEnemyName.Text = Line("TX_INGAME_PVP_EnemyName", "<NAME>", opponent);
        hud.uiElementAlert.SetShown(false);
        pvpHeatSampleRate = match.PlayerBuffs().HotCold();

        // Expand runs on the message before the value goes in, so it never alters a player's name.
        static string Line(string key, string token, string value) =>
            UIPalette.Expand(TextManager.Msg(key)).Replace(token, value);
    }

    void UpdatePVP(UIElementCollection_InGame hud)
    {
        if (!IsDuel || Match is not { } match)
            return;
        UpdatePVPTimer(hud, match);
        var (direction, distance) = CalculatePVPHeat(match);
        UpdateDirection(hud, direction, distance);
        UpdateHeat(hud, distance);
    }

    void UpdatePVPTimer(UIElementCollection_InGame hud, PVPMatch match)
    {
        var (time, pulses) = match.MatchDisplayTime();
        Tell(hud.uiTextBlock_PvPTimer, time);
        Tell(hud.uiTextBlock_PvPTimerHeader, match.MatchDisplayTimeHeader());
        // The pulse goes back to the opacity that it found, so it waits until the display has faded in.
        pulses &= pvpTimerPulses || (hud.uiElementHUD.IsShown() && hud.uiTextBlock_PvPTimer.FontColour.A == 1);
        // A range is played only when the state flips. Once the pulse is on, the opacity is no
        // longer tested, since the pulse itself changes it.
        if (pulses != pvpTimerPulses)
            hud.timelinePvpTimerPulse.PlayRange(pulses ? "Play" : "Default");
        pvpTimerPulses = pulses;

        static void Tell(UITextBlock line, string text)
        {
            if (line.Text == text)
                return;
            line.Text = text;
            line.SetPresent(!string.IsNullOrWhiteSpace(text));
        }
    }

    /// <summary>The direction to the nearest opponent, and by how many metres the aim misses him.</summary>
    static (int Direction, float Distance) CalculatePVPHeat(PVPMatch match)
    {
        var (nearest, least) = (default(Vector3), float.PositiveInfinity);
        if (PlayerController.GetActivePlayer()?.GetAimRay() is not { } aim)
            return (0, 0);
        var team = match.GetTeam(null);
        foreach (var profile in match.pvpSearch.Profiles)
        {
            if (
                profile.Team == team
                || ReplicaManager.Instance.ReplicaInterface(profile.ReplicaKey())?.AIBrain()?.ownerChar is not { } body
            )
                continue;
            var middle = (body.Transform.Position + body.GetHeadPos()) / 2;
            // The cross product with a unit vector has the length of the perpendicular from the
            // point to the aim line. With the origin at 0 and an aim along Z, a middle at (3, 4,
            // 20) is missed by 5. Without normalising, the result would scale with the direction's
            // length.
            var distance = Vector3.Cross(middle - aim.Origin, aim.Direction.Normalised()).Length();
            if (distance < least)
                (nearest, least) = (middle, distance);
        }
        if (float.IsInfinity(least) || PlayerController.GetMainCamera()?.Transform is not { } eyes)
            return (0, 0);
        var way = nearest - eyes.Position;
        // Measured along the camera's own axes, so the arrow fits what the player sees. The larger
        // offset decides: 5 to the left and 2 up gives 2, the left arrow. A tie goes to up or
        // down.
        var (right, up) = (Vector3.Dot(way, eyes.Right), Vector3.Dot(way, eyes.Up));
        var direction =
            MathF.Abs(right) > MathF.Abs(up) ? (right < 0 ? 2 : 3)
            : up < 0 ? 1
            : 0;
        if (PVPManager.IsForDevelopers)
            PVPManager.Instance.AddDebugString(0, $"SIDE : {direction} LRD : {right:f1} UDD : {up:f1}");
        return (direction, least);
    }

    /// <summary>Now and then shows an arrow towards the opponent, more often for beginners.</summary>
    void UpdateDirection(UIElementCollection_InGame hud, int direction, float distance)
    {
        pvpDirectionWait += Time.Delta;
        if (pvpDirectionWait >= ArrowPause())
        {
            pvpDirectionWait = 0;
            // With the aim already within 4 metres no arrow appears, and the wait starts over.
            if (distance > HotDistance)
                (pvpDirection, pvpDirectionFade) = (direction, ArrowHoldSeconds);
        }
        for (var i = 0; i < hud.uiImagePVPDirArrows.Length; i++)
            hud.uiImagePVPDirArrows[i].SetShown(pvpDirectionFade > 0 && i == pvpDirection);
        if (pvpDirectionFade <= 0)
            return;
        // Opaque until the last half second, then fading: 0.25 seconds left gives an alpha of 0.5.
        hud.uiImagePVPDirArrows[pvpDirection].TintColour = Colour.White with
        {
            A = MathF.Min(1, pvpDirectionFade / ArrowHoldSeconds),
        };
        // Comes after the arrows are set, so that GetPVPDir can already find the visible one. The
        // event is offered on each call until it is accepted, which then keeps this arrow 3
        // seconds longer.
        if (!doneDirArrow && ProcessEvent(onDirArrowEvent))
        {
            doneDirArrow = true;
            pvpDirectionFade += ArrowHoldSecondsInTutorial;
        }
        pvpDirectionFade = MathF.Max(0, pvpDirectionFade - Time.Delta);
        // Restarts the wait while an arrow is visible, so the pause runs from the end of one arrow
        // to the start of the next.
        pvpDirectionWait = 0;
    }

    static float ArrowPause()
    {
        var profile = ProfileManager.Instance;
        var matches =
            profile.Commodity(Commodities.DuelsWon)
            + profile.Commodity(Commodities.DuelsLost)
            + profile.Commodity(Commodities.DuelsDrawn);
        // The number of finished duels is the index: a newcomer gets the first pause, and with
        // five entries the usual 4 seconds apply from five duels on. They also apply if there is
        // no table.
        return MetaConstsManager.metaConsts.pvpDirectionFreq is { } pauses && matches < pauses.Length
            ? pauses[matches]
            : UsualArrowPause;
    }

    /// <summary>Each reading fills the gauge, which then fades. The better the aim, the fuller and redder.</summary>
    void UpdateHeat(UIElementCollection_InGame hud, float distance)
    {
        // Within 8 metres. It stands before the check for the gear, so the event doesn't depend on
        // owning it, and it is offered until accepted.
        if (distance <= ColdDistance / 4 && !doneNearTarget)
            doneNearTarget = ProcessEvent(onNearTargetEvent);
        hud.uiGridPVPHeat.SetShown(pvpHeatSampleRate > 0);
        if (pvpHeatSampleRate <= 0)
            return;
        if (pvpHeatTime >= pvpHeatSampleRate)
        {
            // 1 at 4 metres or less, 0 at 32 or more; 18 metres gives 14 / 28 = 0.5.
            var closeness = Math.Clamp((ColdDistance - distance) / (ColdDistance - HotDistance), 0, 1);
            // Even the worst reading fills half the gauge, so it remains visible; a closeness of
            // 0.5 fills 0.75.
            pvpHeatDisplayTarget = closeness / 2 + 0.5f;
            (pvpHeatDisplay, pvpHeatTime, pvpHeatFade) = (0, 0, 1);
        }
        // Stays cold up to half full, then blends: a fill of 0.75 is halfway to hot.
        var colour = Blend.Linear(
            hud.pvpHeatColorCold,
            hud.pvpHeatColorHot,
            MathF.Max(0, pvpHeatDisplay - 0.5f) * 2
        ) with
        {
            A = pvpHeatFade,
        };
        foreach (var side in (ReadOnlySpan<UIImage>)[hud.uiImagePVPHeatL, hud.uiImagePVPHeatR])
            (side.FillAmount, side.TintColour) = (pvpHeatDisplay, colour);
        pvpHeatDisplay = MathF.Min(pvpHeatDisplayTarget, pvpHeatDisplay + HeatGrowth * Time.Delta);
        // Must follow the growth above: the gauge stays opaque until it reaches its target, 0.375
        // seconds for 0.75, and then fades within a second.
        pvpHeatFade = pvpHeatDisplay < pvpHeatDisplayTarget ? 1 : MathF.Max(0, pvpHeatFade - Time.Delta);
        pvpHeatTime += Time.Delta;
    }

    void UpdatePVPNotify(UIElementCollection_InGame hud)
    {
        if (
            Time.RealSinceStart >= pvpNotificationEnd
            && hud.uiElementHUD.IsShown() // or the notice would run out behind a banner
            && pvpNotifyQueue.TryDequeue(out var notice)
        )
        {
            hud.uiTextBlockPvpNotify.Text = notice;
            pvpNotificationEnd = Time.RealSinceStart + NoticeSeconds;
        }
        // A waiting notice replaces an expired one within the same call, so the grid hides only
        // when none was taken from the queue.
        hud.uiGridPvPNotify.SetShown(Time.RealSinceStart < pvpNotificationEnd);
    }
}
