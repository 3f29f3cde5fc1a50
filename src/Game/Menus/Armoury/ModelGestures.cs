using Ulvar;

/// <summary>Reads what fingers and mouse do to a model behind the screen's controls: drags, clicks, pinches and the wheel.</summary>
sealed class ModelGestures
{
    const float DragShare = 0.01f; // of the picture; a touch that goes no further is a click
    const float LeastPinch = 10; // pixels between the fingers
    const float NotchFactor = 0.85f; // of the field of view

    readonly List<UIRaycastHit> hits = [];
    Start start;
    Vector2 startPosition,
        position;
    float pinchDistance; // 0 without a pinch

    enum Start
    {
        Elsewhere,
        OnModel,
        OnMarker,
    }

    /// <summary>How far the touch has moved in this frame, in shares of the picture's width.</summary>
    public Vector2 Drag { get; private set; }

    /// <summary>The factor by which the field of view is to change in this frame.</summary>
    public float Zoom { get; private set; } = 1;

    /// <summary>Whether a click outside all controls has ended in this frame.</summary>
    public bool Clicked { get; private set; }

    public bool PinchEnded { get; private set; }

    /// <summary>Whether the current touch, or else the last one, has been a drag.</summary>
    public bool WasDragged { get; private set; }

    /// <summary>Call it in every frame.</summary>
    /// <param name="listens">If false, all gestures end.</param>
    public void Update(bool listens)
    {
        (Drag, Zoom, Clicked, PinchEnded) = (Vector2.Zero, 1, false, false);
        if (!listens || !UIManager.ProcessControlEvents || UIRoot.IsModalActive())
        {
            (start, pinchDistance, WasDragged) = (Start.Elsewhere, 0, false);
            return;
        }
        ReadPinch();
        ReadTouch();
        if (Input.Scroll != 0 && WhatIsAt(Input.Pointer) != Start.Elsewhere)
            Zoom *= MathF.Pow(NotchFactor, Input.Scroll);
    }

    void ReadPinch()
    {
        var before = pinchDistance;
        var distance =
            InputManager.TouchCount == 2
                ? Vector3.Distance(InputManager.TouchPosition(0), InputManager.TouchPosition(1))
                : 0;
        pinchDistance = distance > LeastPinch ? distance : 0;
        PinchEnded = before > 0 && pinchDistance == 0;
        if (before > 0 && pinchDistance > 0)
            (Zoom, WasDragged) = (before / pinchDistance, true);
    }

    void ReadTouch()
    {
        var now = InputManager.TouchPosition(0).AsVector2();
        if (InputManager.TouchBegan(0) && UIRoot.IsMeantFor(null))
            (start, startPosition, position, WasDragged) = (WhatIsAt(now), now, now, false);
        if (start == Start.Elsewhere)
            return;
        if (!InputManager.TouchActive(0))
        {
            (Clicked, start) = (start == Start.OnModel && !WasDragged, Start.Elsewhere);
            return;
        }
        WasDragged |= ((now - startPosition) / new Vector2(Screen.Width, Screen.Height)).Length() >= DragShare;
        if (WasDragged && pinchDistance == 0)
            Drag = (now - position) / Screen.Width;
        position = now;
    }

    Start WhatIsAt(Vector2 point)
    {
        UIRoot.FindHitsAt(new Vector3(point, 0), hits);
        hits.RemoveAll(static hit => !UIRoot.IsPointInsideClippedControl(hit.uiPoint, hit.element));
        return hits is not [var nearest, ..] ? Start.OnModel
            : nearest.element.SceneObject.GetAbove<FloatHUDBase>() != null ? Start.OnMarker
            : Start.Elsewhere;
    }
}
