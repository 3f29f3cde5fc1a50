using Ulvar;

/// <summary>Carries a card under the pointer until it is let go, and knows which target it is over. Its object is on only meanwhile.</summary>
public sealed class XUIObjectDragAndDrop : XUIWidget
{
    /// <summary>Seconds for which a card is held before it comes loose.</summary>
    public const float initiateDragClickDelay = 0.25f;

    public const int NoTarget = -1;

    const float LeastDrag = 10; // reference units; a card that is let go nearer makes no sound

    public XUIMiniCard carried = null!; // in the upper left corner of the root

    Rect[] dropTargets = [];
    Action<int>? onHover;
    Action<int>? onRelease;
    Vector2 startPosition;
    bool hasMoved;
    int hovered;

    /// <summary>Ignored while another card is carried.</summary>
    /// <param name="onHover">Gets the number of the target whenever that changes, as the next one does at the end.</param>
    public void StartDrag(MetaCard card, IEnumerable<UIElement> targets, Action<int> onHover, Action<int> onRelease)
    {
        if (GetIsActive())
            return;
        dropTargets = [.. targets.Select(static target => UIUtility.CalculateRenderRect2(target, uiSpace: true))];
        if (dropTargets.Length == 0)
            return;
        (this.onHover, this.onRelease) = (onHover, onRelease);
        SetActive(true);
        GetUI()!.Root!.ClearInput();
        carried.Populate(card);
        (startPosition, hasMoved, hovered) = (TouchInUI(), false, NoTarget);
        Audio.Post("Hud/Card/Select", SceneObject);
        Follow(startPosition);
    }

    /// <summary>Ends a drag, and tells nobody.</summary>
    public void CleanUp()
    {
        (onHover, onRelease) = (null, null);
        carried.CleanUp();
        SetActive(false);
    }

    protected override void OnFrame()
    {
        if (InputManager.TouchActive(0))
        {
            Follow(TouchInUI());
            return;
        }
        if (hasMoved && hovered != NoTarget)
            Audio.Post("Hud/Card/Place", SceneObject);
        var released = onRelease;
        CleanUp();
        released?.Invoke(hovered);
    }

    Vector2 TouchInUI() => UIHelper.GetTouchPositionToControlPoint(GetUI()!.Root!, 0);

    void Follow(Vector2 position)
    {
        var card = carried.GetUIElement();
        card.Offset = position / UIManager.DefinitionScalar - new Vector2(card.Width, card.Height) / 2;
        hasMoved |= Vector2.Distance(position, startPosition) >= UIUtility.AdjustForDefinition(LeastDrag);
        var target = TargetAt(position);
        if (target == hovered)
            return;
        hovered = target;
        if (hasMoved && target != NoTarget)
            Audio.Post("Hud/Card/Move", SceneObject);
        onHover?.Invoke(target);
    }

    /// <summary>Of several, the one whose middle is nearest.</summary>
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
