namespace Vaskel.Tests;

// Reads the screen and clicks on it.
sealed partial class WholeGame
{
    const float SecondsToAppear = 20;
    const float SecondsToRest = 1.3f; // or he would just be clicking on

    (double Time, Vector2 Place) clicked;

    /// <summary>All that can be read at the moment.</summary>
    public static List<string> Texts() =>
        [
            .. Shown<UITextBlock>()
                .Where(static block => block.FontColour.A > 0)
                .Select(static block => block.RichTextStrippedText)
                .Where(static text => !string.IsNullOrEmpty(text)),
        ];

    /// <summary>Texts of which no letter is drawn, though there is nothing to hide them.</summary>
    public static List<string> UndrawnTexts() =>
        [
            .. Shown<UITextBlock>()
                .Where(static block =>
                    block.FontColour.A > 0
                    && block.Get<MeshHolder>()?.Mesh is { Colours: [_, ..] letters }
                    && Array.TrueForAll([.. letters], static letter => letter.A == 0)
                )
                .Select(static block => block.RichTextStrippedText),
        ];

    public static bool Shows(string text) => Texts().Exists(shown => Says(shown, text));

    public static Vector2 MiddleOf(UIElement element)
    {
        var middle = UIRoot.ConvertControlPointToWorldPoint(element, element.RenderSize.ToVector() / 2);
        return element.Root!.ActiveCamera()!.WorldToScreen(middle).AsVector2();
    }

    public void WaitForText(string text) => WaitUntil(() => Shows(text), what: $"the screen says \"{text}\"");

    /// <summary>
    /// Clicks one button after the other, each when it is there and no wait for the server keeps the click from it: by what
    /// it says, or by its object's name.
    /// </summary>
    public void Press(params string[] buttons)
    {
        foreach (var label in buttons)
        {
            WaitUntil(() => IsAtRest && FindButton(label) != null, SecondsToAppear, $"there is a button \"{label}\"");
            WaitUntilAtRest(FindButton(label)!);
            WaitUntil(() => FindButton(label) is { } button && IsReadyFor(button));
            input.MovePointer(MiddleOf(FindButton(label)!));
            Click(Input.LeftButton);
        }
    }

    public void Press(Key key)
    {
        input.PressKey(key);
        Step();
        input.ReleaseKey(key);
        Step();
    }

    /// <summary>Answers the box in which the system shows errors.</summary>
    public void Answer(string button)
    {
        WaitUntil(() => SystemAlert.Open != null);
        var alert = SystemAlert.Open!;
        alert.Press(alert.Buttons.FirstOrDefault(shown => Says(shown, button, whole: true), button));
        Step();
    }

    /// <param name="holds">Without it there is no click; it is asked just before.</param>
    public void Click(int button, Func<bool>? holds = null)
    {
        Step();
        if (holds?.Invoke() == false)
            return;
        clicked = (Time.PreciseUnscaledNow, Input.Pointer);
        input.PressButton(button);
        Step();
        input.ReleaseButton(button);
        Step();
    }

    void WaitUntilAtRest(UIButton button)
    {
        var last = new Vector2(float.NaN);
        WaitUntil(() => !button.Alive() || Vector2.Distance(last, last = MiddleOf(button)) < 0.5f);
    }

    /// <summary>Whether a click would surely be meant for it: the player has seen it, and his hand has moved there or rested.</summary>
    bool IsReadyFor(UIButton button) =>
        Time.PreciseUnscaledNow > UIRoot.SeenSince(button)
        && (
            Time.PreciseUnscaledNow > clicked.Time + SecondsToRest
            || Vector2.Distance(MiddleOf(button), clicked.Place) > Screen.Height / 20f
        );

    static UIButton? FindButton(string label) =>
        Shown<UIButton>()
            .FirstOrDefault(button =>
                button.Operates
                && (
                    button.Name == label
                    || button
                        .SceneObject.GetAllBelow<UITextBlock>()
                        .Exists(block => Says(block.RichTextStrippedText, label, whole: true))
                )
            );

    public static IEnumerable<T> Shown<T>()
        where T : UIElement => Find.AllActive<T>().Where(static element => element.GetIsVisibleInHierarchy());
}
