using Ulvar;

/// <summary>Carries a card under the pointer, and knows which target it is over. Active only meanwhile.</summary>
public sealed class XUIObjectDragAndDrop : XUIWidget
{
    /// <summary>Seconds for which a card is held before it comes loose.</summary>
    public const float initiateDragClickDelay = 0.25f;

    public const int NoTarget = -1;

    const float LandingSeconds = 0.3f;
    const float LeastDrag = 10; // reference units; a card that is let go sooner makes no sound

    public XUIMiniCard carried = null!; // in the upper left corner of the root

    Rect[] dropTargets = [];
    Action<int>? onHover;
    Action<int>? onRelease;
    Vector2 startPosition;
    bool hasMoved;
    int hovered;
    bool isLanding;

    /// <summary>Ignored while another card is carried.</summary>
    /// <param name="onHover">Gets the target's index whenever that changes; onRelease gets it at the end.</param>
    public void StartDrag(MetaCard card, IEnumerable<UIElement> targets, Action<int> onHover, Action<int> onRelease)
    {
        if (isLanding)
            CleanUp();
        if (GetIsActive())
            return;
        dropTargets = [.. targets.Select(static target => UIUtility.CalculateRenderRect2(target, uiSpace: true))];
        if (dropTargets.Length == 0)
            return;
        (this.onHover, this.onRelease) = (onHover, onRelease);
        SetActive(true);
        MenuController.Current?.PushBackButtonDelegate(Cancel);
        GetUI()!.Root!.ClearInput();
        carried.Populate(card);
        (startPosition, hasMoved, hovered) = (TouchInUI(), false, NoTarget);
        Audio.Post("Hud/Card/Select", SceneObject);
        Follow(startPosition);
    }

    /// <summary>Makes a card that was let go glide to its new place.</summary>
    public void Land(MetaCard card, UIElement place)
    {
        var (x, y, width, height) = UIUtility.CalculateRenderRect2(place, uiSpace: true);
        var element = carried.GetUIElement();
        isLanding = true;
        SetActive(true);
        carried.Populate(card);
        Tween
            .Value(
                element.SceneObject,
                element.Offset,
                OffsetFor(new Vector2(x + width / 2, y + height / 2)),
                LandingSeconds,
                offset => element.Offset = offset
            )
            .Ease(TweenEase.CubicInOut)
            .OnComplete(CleanUp);
    }

    /// <summary>Ends a drag without telling anybody.</summary>
    public void CleanUp()
    {
        MenuController.Current?.PopBackButtonDelegate(Cancel);
        (onHover, onRelease, isLanding) = (null, null, false);
        Tween.CancelAll(carried.GetUIElement().SceneObject);
        carried.CleanUp();
        SetActive(false);
    }

    protected override void OnFrame()
    {
        if (isLanding)
            return;
        if (InputManager.TouchActive(0))
        {
            Follow(TouchInUI());
            return;
        }
        if (hasMoved && hovered != NoTarget)
            Audio.Post("Hud/Card/Place", SceneObject);
        Release(hovered);
    }

    /// <summary>The back key takes the card out of the player's hand, and puts it back where it was.</summary>
    void Cancel() => Release(NoTarget);

    void Release(int target)
    {
        var released = onRelease;
        CleanUp();
        released?.Invoke(target);
    }

    Vector2 TouchInUI() => UIHelper.GetTouchPositionToControlPoint(GetUI()!.Root!, 0);

    void Follow(Vector2 position)
    {
        carried.GetUIElement().Offset = OffsetFor(position);
        hasMoved |= Vector2.Distance(position, startPosition) >= UIUtility.AdjustForDefinition(LeastDrag);
        var target = TargetAt(position);
        if (target == hovered)
            return;
        hovered = target;
        if (hasMoved && target != NoTarget)
            Audio.Post("Hud/Card/Move", SceneObject);
        onHover?.Invoke(target);
    }

    /// <param name="middle">Where the middle of the card is to be.</param>
    Vector2 OffsetFor(Vector2 middle)
    {
        var card = carried.GetUIElement();
        return middle / UIManager.DefinitionScalar - new Vector2(card.Width, card.Height) / 2;
    }

    /// <summary>If there are several, the one whose middle is nearest.</summary>
    int TargetAt(Vector2 position)
    {
        var (best, shortest) = (NoTarget, float.MaxValue);
        for (var i = 0; i < dropTargets.Length; i++)
        {
            var (x, y, width, height) = dropTargets[i];
            var distance = Vector2.Distance(new Vector2(x + width / 2, y + height / 2), position);
            if (dropTargets[i].Contains(position) && distance < shortest)
                (best, shortest) = (i, distance);
        }
        return best;
    }
}
