using static MenuOverlay_Tutorial.FocusOrientation;
using static UIElement.VisibilityType;

// The message. Its text carries directives: <Element:fire>, <Side:TopLeft>, <Icon:1> and <Btn:TX_Key>.
public sealed partial class MenuOverlay_Tutorial
{
    const string PlainBubble = "MET_ToolTip_Panel";
    const string TailAtSide = "MET_ToolTip_TopRight";
    const string TailAtTop = "MET_ToolTip_TopUp";
    const int MessageDepth = 10;
    const int MessageGap = 8; // to a card that it must not hide
    const int TailInset = 22; // from the corner of the bubble to the tip of its tail

    public UIGrid? uiGridMessage;
    public UIGrid? uiGridTransitionScale; // a graph lets it grow when the message appears
    public UIBorder? uiBorderMessage; // the bubble, which is mirrored to point the right way
    public UITextBlock? uiTextBlockMessage;
    public XUIButtonHelper? xuiButtonContinue;
    public UIElement? uiImageChar; // who speaks
    public UIImage? uiImageCharG; // who speaks with the icon directive

    Message? message;
    float? usualWidth;
    bool inGamePointerShowing;
    float popupTimer = 1;

    public static bool InGamePointerShowing() => GetInstance() is { inGamePointerShowing: true };

    /// <summary>Seconds until the next message appears.</summary>
    public static void SetPopupTimer(float t) => GetInstance()?.popupTimer = t;

    /// <summary>Gives the results more time to count up.</summary>
    public static void ResetPopupTimer() =>
        SetPopupTimer(MenuController.GetMode() == MenuController.MenuModes.missionComplete ? 3 : 1);

    /// <summary>Shows a message; an empty one hides it.</summary>
    /// <param name="rawText">If false, the message is a key.</param>
    /// <returns>Whether no message was showing before.</returns>
    public static bool DoInGameTutorial(string? msg, bool rawText)
    {
        if (GetInstance() is not { } overlay)
            return false;
        overlay.trackingElementList.Clear();
        if (string.IsNullOrEmpty(msg))
        {
            HideMessage();
            return false;
        }
        overlay.Write(rawText ? msg : TextManager.Msg(msg));
        return ShowMessage(Visible);
    }

    /// <summary>Shows a message, and lets the player press only what it points at.</summary>
    public static bool StartPopupConversation(string txt)
    {
        var appeared = DoInGameTutorial(txt, rawText: true);
        if (GetInstance() is not { } overlay)
            return false;
        overlay.ChooseWhatTakesClicks(everything: overlay.trackingElementName == "upgradeWeapon");
        overlay.UpdateAllowedElements();
        return appeared;
    }

    /// <returns>Whether it has just been asked to appear.</returns>
    public static bool ShowMessage(UIElement.VisibilityType vis)
    {
        if (GetInstance() is not { } overlay)
            return false;
        var appears = vis == Visible && !overlay.inGamePointerShowing;
        overlay.inGamePointerShowing = vis == Visible;
        if (vis == Visible)
            Enable();
        else
            overlay.uiGridMessage.SetShown(false);
        return appears;
    }

    public static void HideMessage()
    {
        if (GetInstance() is not { } overlay)
            return;
        overlay.message = null;
        overlay.trackingElement = null;
        overlay.trackingElementList.Clear();
        ShowMessage(Hidden);
    }

    static void OnClickContinue(UIControl control)
    {
        PauseManager.Instance.PauseGame(false, false);
        HideMessage();
        GameHUDManager.Instance?.ProcessEvent("OnContinue");
    }

    void Write(string text)
    {
        if (message?.Source != text)
        {
            message = Message.Parse(text);
            uiGridMessage.SetShown(false);
            uiTextBlockMessage?.Text = UIPalette.Expand($"<C:Tu>{message.Text}");
            uiImageChar.SetPresent(message.Icon == 0);
            uiImageCharG.SetPresent(message.Icon != 0);
            xuiButtonContinue?.GetUI().SetPresent(message.ButtonKey != null);
            xuiButtonContinue?.SetText(TextManager.Msg(message.ButtonKey ?? ""));
            xuiButtonContinue?.SetEventHandler(OnClickContinue);
            xuiButtonContinue?.InstallEventHandlers();
        }
        Track(message.Element, message.Side);
    }

    void PlaceMessage()
    {
        if (message != null && !trackingElement.Alive())
            Track(message.Element, message.Side); // its screen may have opened since
        if (uiGridMessage is not { Parent: { } picture } grid)
            return;
        if (IsThere(trackingElement))
            popupTimer -= Time.UnscaledDelta;
        if (trackingElement is not { } target || !MayShowBeside(target) || popupTimer > 0)
        {
            grid.Visibility = Hidden;
            return;
        }
        var room = new Vector2(picture.RenderSize.Width, picture.RenderSize.Height);
        var gap = MessageGap * UIManager.DefinitionScalar;
        var least = MenuMode_MissionSelect.CardBeside(target) is { } card ? RectOf(card).XMax + gap : 0;
        usualWidth ??= grid.Width;
        grid.Width = MathF.Min(usualWidth.Value, (room.X - gap - least) / UIManager.DefinitionScalar);
        var size = new Vector2(grid.RenderSize.Width, grid.RenderSize.Height);
        var rect = RectOf(target);
        var side = rect.YMax + size.Y > room.Y ? Above(trackingSide) : trackingSide;
        if (least > 0) // its tail has to reach the button from there
            side = (rect.XMin + rect.XMax) / 2 < least + size.X / 2 ? TopRight : TopLeft;
        var (sprite, flip, pivot) = BubbleFor(side);
        uiBorderMessage?.AtlasSprite = sprite;
        uiBorderMessage?.Scale = flip;
        uiGridTransitionScale?.Pivot = pivot;
        var place = PlaceFor(side, rect, size, room);
        Bubble.MoveTo(grid, Vector2.Max(Vector2.Min(place, room - size), new Vector2(least, 0)));
        Lift(grid, target, MessageDepth, trackingLayer);
        if (grid.Visibility == Visible)
            return;
        grid.Visibility = Visible;
        uiGridTransitionScale?.Scale = Vector2.Zero;
        EventManager.BroadcastEvent(ShowEvent);
    }

    bool MayShowBeside(UIElement target) =>
        trackingSide != FocusOrientation.HideMessage
        && IsThere(target)
        && !IsCovered
        && message is { Text.Length: > 0 }
        && !TutorialManager.Instance.HasKey("hidePopupMessage");

    /// <summary>For a message that has no room below its element, and would cover it there.</summary>
    static FocusOrientation Above(FocusOrientation side) =>
        side switch
        {
            Bottom => Top,
            BottomLeft => TopLeft,
            BottomRight or BottomRightCorner => TopRight,
            Left or LeftBottom => LeftTop,
            _ => side,
        };

    /// <summary>The upper left corner of a message of some size.</summary>
    static Vector2 PlaceFor(FocusOrientation side, Rect target, Vector2 size, Vector2 room)
    {
        var (x, y) = ((target.XMin + target.XMax) / 2, (target.YMin + target.YMax) / 2);
        var (w, h) = (size.X, size.Y);
        var tail = TailInset * UIManager.DefinitionScalar;
        return side switch
        {
            ScreenTop => new((room.X - w) / 2, room.Y / 4),
            ScreenMiddle => new((room.X - w) / 2, (room.Y + h) / 2),
            ScreenBottom => new((room.X - w) / 2, room.Y * 3 / 4 - h),
            Right => new(target.XMax, y - tail),
            Left => new(target.XMin - w, y - tail),
            TopLeft => new(x - w + tail, target.YMin - h),
            TopRight => new(x - tail, target.YMin - h),
            Bottom => new(x - w / 2, target.YMax),
            BottomRight => new(x, target.YMax),
            BottomRightCorner => new(target.XMax, target.YMax),
            BottomLeft => new(x - w + tail, target.YMax),
            LeftTop => new(target.XMin - w, y - h + tail),
            LeftBottom => new(target.XMin - w, target.YMax),
            MiddleIsh => new(x - w, y),
            _ => new(x - w / 2, target.YMin - h),
        };
    }

    /// <summary>The bubble whose tail points at the element, and the point that the message grows from.</summary>
    static (string Sprite, Vector2 Flip, Vector2 Pivot) BubbleFor(FocusOrientation side) =>
        side switch
        {
            Right => (TailAtSide, new(-1, 1), new(1, 0.5f)),
            Left or LeftBottom or MiddleIsh => (TailAtSide, new(1, 1), new(1, 0.5f)),
            LeftTop => (TailAtSide, new(1, -1), new(1, 1)),
            TopLeft => (TailAtTop, new(-1, -1), new(1, 1)),
            TopRight => (TailAtTop, new(1, -1), new(0, 1)),
            BottomRight or BottomRightCorner => (TailAtTop, new(1, 1), new(0, 0)),
            BottomLeft => (TailAtTop, new(-1, 1), new(0.5f, 0.5f)),
            _ => (PlainBubble, new(1, 1), new(0.5f, 0.5f)),
        };

    /// <summary>A text, taken apart into what it says and what its directives ask for.</summary>
    public sealed record Message(
        string Source,
        string Text,
        string? Element,
        FocusOrientation Side,
        int Icon,
        string? ButtonKey
    )
    {
        public static Message Parse(string source)
        {
            var text = source;
            MenuMode_Helpers.ExtractToken("Element:", ref text, out string? element);
            MenuMode_Helpers.ExtractToken("Side:", ref text, out string? sideName);
            MenuMode_Helpers.ExtractToken("Icon:", ref text, out int icon);
            MenuMode_Helpers.ExtractToken("Btn:", ref text, out string? buttonKey);
            if (!Enum.TryParse(sideName ?? nameof(None), ignoreCase: true, out FocusOrientation side))
                Log.Error($"[TUTORIAL] a message can't stand at the side \"{sideName}\"; it goes above its element");
            return new Message(source, text, element, side, icon, buttonKey);
        }
    }
}
