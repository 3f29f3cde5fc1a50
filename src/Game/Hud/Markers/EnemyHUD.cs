/// <summary>
/// The marker over an enemy: the progress of tagging him, his name, and, for a while after a hit, his health. Once he
/// is tagged, the marker stays on the screen.
/// </summary>
[RunOrder(60)] // after the camera has moved
public sealed class EnemyHUD : ScriptComponent
{
    const float HealthBarFadeTime = 0.25f;
    const float HealthBarTotalTime = 3 + HealthBarFadeTime;
    const float EdgeRadius = 0.5f; // metres
    const float NameAboveMarker = -28; // the interface's units, down from the marker's top
    const float NameAboveHead = 18;
    const float NameBelowTop = 0.11f; // of the picture's height: the alert is there
    const float OpacityInSight = 0.3f; // the sight may be on something behind the marker
    const float WholeFrom = 0.65f; // of its width from the sight: beside it, the marker still leads to its man
    const float OpacityStep = 0.05f; // too small to be seen; each change draws the marker anew

    /// <summary>Where the marker of somebody outside the picture covers neither objective nor controls.</summary>
    static readonly (Vector2 Least, Vector2 Most) freeOfControls = (new(0, -0.76f), new(0.9f, -0.2f));

    /// <summary>Makes an arrow of the marker of somebody outside the picture. Of its own, it has three equal points.</summary>
    static readonly Vector2 slim = new(0.6f, 1.2f);

    public UIRoot uiRoot = null!;
    public UIGrid uiGridParent = null!;
    public UIGrid uiGridTagProgress = null!;
    public UIImage uiImageTagFillFG = null!;
    public UIGrid uiGridTagged = null!;
    public UITextBlock uiTextBlockScreenName = null!;
    public UIBorder uiBorderScreenName = null!;
    public UIGrid uiGridHealth = null!;
    public UIImage uiImageHealthFill = null!;
    public UIBorder uiBorderHealthBG = null!;
    public Colour healthColorMax,
        healthColorMid,
        healthColorMin;

    readonly FadingName screenName = new();
    readonly UIOpacities tagOpacities = new();
    AIBrain? ownerBrain;
    Transform? attachTransform;
    Vector3 transformOffset;
    (float Seconds, int Frame) lastTagging;
    bool isTagged,
        isConstrained,
        isPVP;
    float tagOpacity = 1;
    float displayHealth;
    float healthBarDisplayTime = HealthBarTotalTime;

    public static Colour TagColorFromTagType(MissionCriteria.tagType type) =>
        type switch
        {
            MissionCriteria.tagType.primary => MenuMode_Helpers.FromBytes(195, 49, 49),
            MissionCriteria.tagType.secondary => MenuMode_Helpers.FromBytes(212, 194, 69),
            MissionCriteria.tagType.unknown => MenuMode_Helpers.FromBytes(71, 197, 105),
            _ => Colour.White,
        };

    public void Attach(AIBrain owner, Transform attach, Vector3 offset)
    {
        isPVP = MissionManager.SessionMission?.IsPVP == true;
        (ownerBrain, attachTransform, transformOffset) = (owner, attach, offset);
        (lastTagging, displayHealth) = ((0, -1), 1);
        tagOpacities.Record(uiGridTagged.SceneObject.GetAllBelow<UIElement>(includeInactive: true));
        uiGridHealth.SetPresent(false);
        SetTagged(false);
        owner.AttachHUD(this);
    }

    public void Detach()
    {
        ownerBrain?.DetachHUD();
        (ownerBrain, attachTransform) = (null, null);
        SceneObject.Active = false;
    }

    /// <param name="tagTime">How many seconds the scope has been on him.</param>
    public void UpdateScopeTagging(float tagTime, int tagFrame) => lastTagging = (tagTime, tagFrame);

    public void SetTagColor(Colour colour)
    {
        foreach (var part in (UIGrid[])[uiGridTagProgress, uiGridTagged])
            part.SceneObject.GetAllBelow<UIImage>(includeInactive: true).ForEach(image => image.TintColour = colour);
    }

    public void SetTagged(bool tagged)
    {
        isTagged = tagged;
        uiGridTagProgress.SetPresent(false);
        uiGridTagged.SetPresent(tagged);
    }

    /// <summary>Shows his name. Has to be called every frame.</summary>
    public void ShowIDText(string text) => screenName.Request(text);

    protected override void OnLateFrame()
    {
        if (!ownerBrain.Alive() || !attachTransform.Alive() || MarkerPlace.GameCamera is not { } camera)
            return;
        var seconds = Time.Delta * GameTimeManager.Instance.TimeScalarReal();
        Place(attachTransform.Position + transformOffset, camera);
        ShowTagging(ownerBrain);
        uiBorderScreenName.SetPresent(screenName.Update(uiTextBlockScreenName, uiBorderScreenName, seconds));
        PlaceName();
        // After an enemy is healed, his health bar stays until it has filled up and faded.
        if (ownerBrain.NormalisedHealth() == 1 && !uiGridHealth.IsShown())
            displayHealth = 1;
        else if (!isPVP && !ownerBrain.IsPlayer())
            ShowHealth(ownerBrain.NormalisedHealth(), seconds);
        // A script may have removed him, or hidden the HUD for a film.
        uiRoot.SetShown(
            ownerBrain.SceneObject.ActiveInHierarchy
                && PauseManager.Instance is var pause
                && (!pause.GamePaused() || pause.IsHeldByALesson)
                && !pause.hudIsHidden
        );
    }

    void Place(Vector3 point, Camera camera)
    {
        var size = uiGridParent.RenderSize;
        var inView = isTagged ? MarkerPlace.ConstrainPointToFrustum(camera, point, EdgeRadius) : point;
        var wanted = MarkerPlace.Of(inView, camera);
        wanted.Y += 0.75f * size.Height;
        var (margin, area) = (size.Width / 2, MarkerPlace.Area);
        var place = isTagged
            ? Vector2.Clamp(wanted, new(margin, margin - area.Y), new(area.X - margin, -margin))
            : wanted;
        isConstrained = !place.Equals(wanted);
        var isOutside = Vector3.Distance(inView, point) > EdgeRadius / 2;
        if (isOutside)
            place = Vector2.Clamp(place, area * freeOfControls.Least, area * freeOfControls.Most);
        (uiGridTagged.Angle, uiGridTagged.Scale) = isOutside ? (TurnTowards(point, camera), slim) : (0, Vector2.One);
        var isBehind = Vector3.Dot(point - camera.Transform.Position, camera.Transform.Forward) <= 0;
        Transform.MoveTo(isBehind && !isTagged ? -area : place);
        var fromSight = Vector2.Distance(place, area * new Vector2(0.5f, -0.5f));
        var opacity = Ulvar.Math.Snap(Math.Clamp(fromSight / (size.Width * WholeFrom), OpacityInSight, 1), OpacityStep);
        if (opacity != tagOpacity)
            tagOpacities.Scale(tagOpacity = opacity);
    }

    /// <summary>The degrees by which the marker, which points down, has to turn to show the way to somebody.</summary>
    static float TurnTowards(Vector3 person, Camera camera)
    {
        var way = camera.Transform.DirectionToLocal(person - camera.Transform.Position);
        return float.RadiansToDegrees(MathF.Atan2(-way.X, -way.Y));
    }

    /// <summary>
    /// Above the marker, or close to his head while he has none, but always in the picture: his head may be out of it,
    /// and a long name is wider than the marker.
    /// </summary>
    void PlaceName()
    {
        var (x, half, width) = (Transform.Position.X, uiBorderScreenName.RenderSize.Width / 2, MarkerPlace.Area.X);
        if (x < 0 || x > width || half * 2 > width)
            return;
        var shift = Math.Clamp(x, half, width - half) - x;
        var drop = isTagged || uiGridTagProgress.IsShown() ? NameAboveMarker : NameAboveHead;
        var belowTop = Transform.Position.Y + uiGridParent.RenderSize.Height / 2 + MarkerPlace.Area.Y * NameBelowTop;
        var scale = UIManager.DefinitionScalar;
        uiBorderScreenName.Offset = new Vector2(shift / scale, MathF.Max(drop, belowTop / scale));
    }

    void ShowTagging(AIBrain brain)
    {
        var isUnderScope = !isTagged && (lastTagging.Frame == Time.FrameCount || brain.InScopeCoolDownPeriod());
        uiGridTagProgress.SetPresent(isUnderScope);
        uiImageTagFillFG.FillAmount =
            isUnderScope && brain.TagTime > 0 ? MathF.Min(lastTagging.Seconds / brain.TagTime, 1) : 0;
    }

    void ShowHealth(float health, float seconds)
    {
        var percent = (int)(displayHealth * 100);
        var isFalling = percent - (int)(health * 100) > 1;
        if (isFalling)
            healthBarDisplayTime = HealthBarTotalTime;
        uiGridHealth.SetShown(healthBarDisplayTime > 0 && !isConstrained);
        if (healthBarDisplayTime == 0)
            return;
        uiImageHealthFill.FillAmount = displayHealth;
        displayHealth = Blend.Linear(displayHealth, health, seconds * 10);
        healthBarDisplayTime = MathF.Max(0, healthBarDisplayTime - seconds);
        var opacity = MathF.Min(1, healthBarDisplayTime / HealthBarFadeTime);
        uiImageHealthFill.TintColour = (
            percent >= 80 ? healthColorMax
            : percent >= 30 ? healthColorMid
            : healthColorMin
        ) with
        {
            A = opacity,
        };
        uiBorderHealthBG.Colour = Colour.Black with { A = opacity };
    }
}
