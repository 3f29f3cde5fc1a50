/*
 * Builds a message, question or purchase prompt from a payload whose layout decides which buttons
 * appear, where they sit and what the back button does. The public Show methods fill that payload
 * and pass it to the private Show; Bind then finds and wires the buttons, and Populate writes the
 * texts and arranges the cells. Handlers close the dialog through CloseThen, which takes the
 * action to run afterwards. The caller's onUpdate may rewrite the prompt or the price while the
 * dialog is open. Populate pushes a camera usage that OnHideComplete must pop again, both choosing
 * it by the same layout test.
 */
using OnUpdate = System.Action<ModalDialog_GenericConfirmation>;

/// <summary>
/// A message or a question, with one button or two. Texts are keys or ready texts. The chosen action runs when the dialog
/// is gone.
/// </summary>
public sealed class ModalDialog_GenericConfirmation : ModalDialog<ModalDialog_GenericConfirmation.Payload>
{
    public UITextBlock? uiTextBlockPrompt;

    // The cells that hold the buttons, in a grid of two columns.
    public UIElement? buttonPositiveActionParent;
    public UIElement? buttonNegativeActionParent;
    public UIElement? buttonPurchaseActionParent;

    /// <summary>
    /// These three are resolved in Bind from the cells above, so they are null until then and the
    /// code that uses them allows for null.
    /// </summary>
    XUIButtonHelper? buttonPositiveAction;
    XUIButtonHelper? buttonNegativeAction;
    XUIPurchaseButton? buttonPurchaseAction;

    /// <summary>
    /// Read once when the dialog is populated and again when it has hidden. The answer must be the
    /// same both times, or the camera usage popped would not be the one pushed; the payload's
    /// layout is readonly, which keeps it so.
    /// </summary>
    bool IsPurchase => payloadData.layout == Payload.Layout.Purchase;

    /// <summary>
    /// The prompt goes through UIPalette.Expand here, before Populate looks it up with
    /// TextManager.Msg. The other Show methods pass theirs on as it is.
    /// </summary>
    public static void ShowOneButtonPositive(
        string title,
        string prompt,
        string buttonPrompt,
        Action? buttonAction,
        OnUpdate? onUpdate = null
    ) =>
        Show(
            new Payload(Payload.Layout.OneButtonPositive, title, UIPalette.Expand(prompt), onUpdate)
            {
                positivePrompt = buttonPrompt,
                positiveAction = buttonAction,
            }
        );

    public static void ShowOneButtonNegative(
        string title,
        string prompt,
        string buttonPrompt,
        Action? buttonAction,
        OnUpdate? onUpdate = null
    ) =>
        Show(
            new Payload(Payload.Layout.OneButtonNegative, title, prompt, onUpdate)
            {
                negativePrompt = buttonPrompt,
                negativeAction = buttonAction,
            }
        );

    /// <param name="favoursNegative">Whether the negative button has the positive one's look and place.</param>
    /// <param name="ignoreBackgroundClick">Whether a click beside it leaves it open.</param>
    public static void ShowTwoButton(
        string title,
        string prompt,
        string positivePrompt,
        Action? positiveAction,
        string negativePrompt,
        Action? negativeAction,
        bool allowRichTextPrompt = true,
        OnUpdate? onUpdate = null,
        bool favoursNegative = false,
        bool ignoreBackgroundClick = false
    ) =>
        Show(
            new Payload(Payload.Layout.TwoButton, title, prompt, onUpdate)
            {
                positivePrompt = positivePrompt,
                positiveAction = positiveAction,
                negativePrompt = negativePrompt,
                negativeAction = negativeAction,
                allowRichTextPrompt = allowRichTextPrompt,
                favoursNegative = favoursNegative,
                ignoreBackgroundClick = ignoreBackgroundClick,
            }
        );

    /// <param name="purchaseCommodity">The price, such as "commodityHard:50".</param>
    public static void ShowPurchase(
        string title,
        string prompt,
        string purchaseCommodity,
        Action? purchaseAction,
        string negativePrompt,
        Action? negativeAction,
        OnUpdate? onUpdate = null
    ) =>
        Show(
            new Payload(Payload.Layout.Purchase, title, prompt, onUpdate)
            {
                purchaseCommodity = purchaseCommodity,
                purchaseAction = purchaseAction,
                negativePrompt = negativePrompt,
                negativeAction = negativeAction,
            }
        );

    /// <summary>
    /// Takes ready text: the payload's prompt is looked up by Populate before it comes here, so an
    /// onUpdate callback that has a key must look it up itself.
    /// </summary>
    public void SetPrompt(string newPrompt) => uiTextBlockPrompt?.Text = newPrompt;

    /// <summary>
    /// Populate calls this whatever the layout, though only Purchase shows the button, so other
    /// layouts merely fill a hidden one.
    /// </summary>
    public void SetPurchaseCommodity(string newCommodity) =>
        buttonPurchaseAction?.PopulateForCommodity(newCommodity, "", "");

    protected override void Bind()
    {
        base.Bind();
        // The lambdas read the action from payloadData at the click and not while binding, so they
        // follow the payload the dialog holds at that moment.
        buttonPositiveAction = BindButton(buttonPositiveActionParent, () => CloseThen(payloadData.positiveAction));
        buttonNegativeAction = BindButton(buttonNegativeActionParent, () => CloseThen(payloadData.negativeAction));
        buttonPurchaseAction = buttonPurchaseActionParent?.SceneObject.GetBelow<XUIPurchaseButton>(true);
        buttonPurchaseAction?.SetClickHandler(_ => CloseThen(payloadData.purchaseAction));
    }

    /// <summary>
    /// Extends the base list with this dialog's own button; the entry is null if Bind found none.
    /// </summary>
    protected override XUIPurchaseButton?[] PurchaseButtons() => [.. base.PurchaseButtons(), buttonPurchaseAction];

    protected override void Populate()
    {
        // The layer here and the camera usage at the end of the method go together: overlay for a
        // purchase, confirmation for the rest. Change one and the other must follow.
        uiRoot.MoveToLayer(IsPurchase ? MenuLayers.Overlay : MenuLayers.Confirmation);
        uiTextBlockHeaderTitle?.Text = TextManager.Msg(payloadData.title);
        // Only ShowTwoButton lets the caller turn this off; the other Show methods leave the
        // payload's default of true.
        uiTextBlockPrompt?.RichTextFormat = payloadData.allowRichTextPrompt;
        SetPrompt(TextManager.Msg(payloadData.prompt));
        buttonPositiveAction?.SetText(TextManager.Msg(payloadData.positivePrompt));
        buttonNegativeAction?.SetText(TextManager.Msg(payloadData.negativePrompt));
        SetPurchaseCommodity(payloadData.purchaseCommodity);
        ArrangeButtons(payloadData.layout);
        // Comes after the texts are written, so what the callback sets through SetPrompt or
        // SetPurchaseCommodity replaces the payload's values and isn't overwritten by them.
        payloadData.onUpdate?.Invoke(this);
        if (IsPurchase)
            MenuController.PushCameraUsage_Overlay(SceneObject);
        else
            MenuController.PushCameraUsage_Confirmation(SceneObject);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        payloadData.onUpdate?.Invoke(this);
    }

    /// <summary>
    /// Back counts as the negative answer, so in a purchase it declines and never buys.
    /// OneButtonPositive is the exception: its payload has no negative action, and without this
    /// case the caller's only action would be lost.
    /// </summary>
    protected override void OnAndroidBackButton() =>
        CloseThen(
            payloadData.layout == Payload.Layout.OneButtonPositive
                ? payloadData.positiveAction
                : payloadData.negativeAction
        );

    protected override void OnHideComplete()
    {
        // Mirrors the push in Populate, with the same SceneObject and the same test. It runs
        // before the base method, while payloadData is still needed to tell the layouts apart.
        if (IsPurchase)
            MenuController.PopCameraUsage_Overlay(SceneObject);
        else
            MenuController.PopCameraUsage_Confirmation(SceneObject);
        base.OnHideComplete();
    }

    static void Show(Payload payload) =>
        Show(payload, MenuController.uiPrefabs?.prefabDialogGenericConfirmation, FaderType.Dark);

    void ArrangeButtons(Payload.Layout layout)
    {
        // A single button takes column 0 and spans both columns. With TwoButton the negative cell
        // gets column 0 and the positive one column 1, or the reverse if favoursNegative is set.
        var alone = layout is Payload.Layout.OneButtonPositive or Payload.Layout.OneButtonNegative;
        var (negative, positive) = payloadData.favoursNegative ? (1, 0) : (0, 1);
        Place(buttonNegativeActionParent, layout != Payload.Layout.OneButtonPositive, negative);
        Place(
            buttonPositiveActionParent,
            layout is Payload.Layout.OneButtonPositive or Payload.Layout.TwoButton,
            positive
        );
        // Shares the grid with the negative button, which stays in column 0 because ShowPurchase
        // leaves favoursNegative false.
        Place(buttonPurchaseActionParent, IsPurchase, column: 1);
        // The tuple reads both colours before it assigns either, so no temporary is needed. A
        // second run on the same buttons would swap them back, so this must run once for each time
        // the buttons have their own colours.
        if (payloadData.favoursNegative && buttonNegativeAction != null && buttonPositiveAction != null)
            (buttonNegativeAction.Colours, buttonPositiveAction.Colours) = (
                buttonPositiveAction.Colours,
                buttonNegativeAction.Colours
            );

        // Uses alone from the enclosing method; when it is true the column argument is ignored.
        // Hidden cells are given a position too, which does no more than prepare them.
        void Place(UIElement? cell, bool shown, int column)
        {
            cell.SetShown(shown);
            cell?.Column = alone ? 0 : column;
            cell?.ColumnSpan = alone ? 2 : 1;
        }
    }

    public sealed class Payload(Payload.Layout layout, string title, string prompt, OnUpdate? onUpdate)
        : DialogBasePayload
    {
        public readonly Layout layout = layout;
        public readonly string title = title;
        public readonly string prompt = prompt;
        public readonly OnUpdate? onUpdate = onUpdate; // runs in every frame, and once before the dialog shows
        public string positivePrompt = "";
        public Action? positiveAction;
        public string negativePrompt = "";
        public Action? negativeAction;
        public string purchaseCommodity = "";
        public Action? purchaseAction;
        public bool allowRichTextPrompt = true;
        /// <summary>
        /// Swaps both the columns and the colours of the two buttons, while their texts and actions
        /// stay with them.
        /// </summary>
        public bool favoursNegative;

        public Payload()
            : this(Layout.OneButtonPositive, "", "", null) { }

        public enum Layout
        {
            OneButtonPositive,
            OneButtonNegative,
            TwoButton,
            Purchase,
        }
    }
}
