/*
 * Turns the button's events into the card's actions, and lights up the art while it is pressed.
 * Listen connects the fixed handlers: a press runs OnHoldCard, a release runs OnClickCard, and
 * leaving the button only ends the highlight. The click and hold actions are kept in fields, so
 * enabling one leaves the other in force, while long click and pressure handlers hang on the
 * button itself. Clicks, long clicks and pressure all reach the owner's action through Touched.
 */
using static ModalDialog_FullScreenCard;

// Presses and clicks. Enabling clicks or holds drops all earlier handlers, so enable long clicks and pressure
// afterwards.
public sealed partial class XUIMiniCard
{
    const float HighlightSeconds = 0.05f;
    const float HighlightDelayInList = 0.1f; // a finger that begins to scroll must not flash the card

    Action<UIControl>? onClickDelegate;
    Action<UIControl>? onHoldDelegate;
    bool onClickPlaySFX = true;
    bool onClickShowAsSelected = true;
    bool ignoreClickEvent; // the release after a long click
    /// <summary>
    /// Null unless a highlight is showing or waiting to start; RestoreArt does nothing then.
    /// </summary>
    Colour? artBeforePress;

    public void EnableClick(Action<UIControl>? onClick, bool playSFX, bool showAsSelected)
    {
        Listen();
        (onClickDelegate, onClickPlaySFX, onClickShowAsSelected) = (onClick, playSFX, showAsSelected);
    }

    /// <param name="onHold">Runs when the card is pressed.</param>
    public void EnableHold(Action<UIControl>? onHold)
    {
        Listen();
        onHoldDelegate = onHold;
    }

    public void EnableLongClick(Action<UIControl>? onLongClick, float longClickTime)
    {
        GetButton().longClickTime = longClickTime;
        GetButton().onLongClickEvent += control =>
        {
            // The release that follows then only restores the art. The next press clears the flag,
            // so one long click holds back one click.
            ignoreClickEvent = true;
            Touched(onLongClick, control);
        };
    }

    /// <summary>A mouse takes the card along at once, a finger after holding it.</summary>
    public void EnableDrag(Action<UIControl> onDrag)
    {
        EnableLongClick(onDrag, XUIObjectDragAndDrop.initiateDragClickDelay);
        GetButton().DragIsLongClick = true;
    }

    public void EnablePressureTouch(Action<UIControl>? onPressureTouch) =>
        GetButton().onPressureTouchEvent += control => Touched(onPressureTouch, control);

    public void DisableClick()
    {
        GetButton().ResetAllEvents();
        onClickDelegate = null;
    }

    public void EnablePreviewOnClick(DisplayFlags displayFlags) => EnableClick(_ => Preview(displayFlags), true, true);

    public void EnablePreviewOnLongClick(DisplayFlags displayFlags, float longClickTime) =>
        EnableLongClick(_ => Preview(displayFlags), longClickTime);

    public void EnablePreviewOnPressureTouch(DisplayFlags displayFlags) =>
        EnablePressureTouch(_ => Preview(displayFlags));

    void Preview(DisplayFlags displayFlags)
    {
        // The card is read at the moment of the touch, so a preview follows a refilled card
        // without being enabled again.
        if (metaCard != null)
            Show(metaCard, cardCount, cardCountAsString, displayFlags, closedAction: null);
    }

    void Listen()
    {
        var button = GetButton();
        button.ResetAllEvents();
        button.onClickEvent += OnHoldCard;
        button.onLeaveEvent += _ => RestoreArt();
        button.onReleaseEvent += OnClickCard;
    }

    void OnHoldCard(UIControl control)
    {
        ignoreClickEvent = false;
        // An older highlight may still be on. Its bright colour would otherwise be saved as the
        // normal one, and the art would grow brighter with each press.
        RestoreArt();
        if (onClickShowAsSelected && uiImageCard is { } art)
        {
            var colour = art.VertexColour;
            artBeforePress = colour;
            var bright = IsGreyedOut ? colour with { G = colour.G * 2 } : colour * 2; // grey art's green is its brightness
            Tween
                .Value(art.SceneObject, colour, bright, HighlightSeconds, TintArt)
                .Delay(UIUtility.GetIsInScrollViewer(art) ? HighlightDelayInList : 0);
        }
        onHoldDelegate?.Invoke(control);
    }

    void OnClickCard(UIControl control)
    {
        RestoreArt();
        if (ignoreClickEvent)
            return;
        if (onClickPlaySFX)
            XUIAudioHelper.Play(XUIAudioHelper.SFX.Select);
        Touched(onClickDelegate, control);
    }

    void Touched(Action<UIControl>? handler, UIControl control)
    {
        // The card stops being new even if there is no handler. The handler runs last, so it finds
        // the mark gone and the art in its own colour.
        if (metaCard != null && CardUIStateManager.Instance.GetIsNewCard(metaCard))
        {
            CardUIStateManager.Instance.RemoveNewCard(metaCard);
            HideNew();
        }
        RestoreArt();
        handler?.Invoke(control);
    }

    void RestoreArt()
    {
        if (artBeforePress is not { } colour)
            return;
        // The tween is stopped before the colour is put back, or its next step would brighten the
        // art again. This also cancels a highlight that is still waiting for its delay.
        Tween.CancelAll(uiImageCard?.SceneObject);
        TintArt(colour);
        artBeforePress = null;
    }

    /// <summary>
    /// Only red, green and blue change, so a fade in progress keeps its opacity.
    /// </summary>
    void TintArt(Colour colour) => uiImageCard.SetColour(MenuMode_Helpers.SetRGB(uiImageCard.GetColour(), colour));
}
