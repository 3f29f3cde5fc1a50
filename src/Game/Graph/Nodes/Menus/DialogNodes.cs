using Ulvar;

/// <summary>Finds the first open dialog of exactly the named class.</summary>
[GraphNode("UI/Get Modal Dialog")]
public sealed class GraphNodeGetModalDialog : GraphNodeMath<ModalDialogPrefabBase?>
{
    readonly GraphNodeInputConnector<string?> className;

    public GraphNodeGetModalDialog()
        : base("MD", "Dialog", "Modal dialog") => className = AddInput<string?>("DT", "Dialog", "Dialog Type");

    protected override ModalDialogPrefabBase? Calculate() =>
        MenuController.Instance is { } menus
            ? SearchBelow(menus.SceneObject)
                .OfType<ModalDialogPrefabBase>()
                .FirstOrDefault(dialog => dialog.GetType() == GraphHelper.ToType(className.Value))
            : null;
}

/// <summary>Does what the back button does to a dialog, if the dialog is the topmost.</summary>
[GraphNode("UI/Dismiss Modal Dialog")]
public sealed class GraphNodeDismissModalDialog : GraphNodeAction
{
    readonly GraphNodeInputConnector<ModalDialogPrefabBase?> dialog;

    public GraphNodeDismissModalDialog() => dialog = AddInput<ModalDialogPrefabBase?>("MD", "Dialog", "Modal dialog");

    protected override void Act()
    {
        if (dialog.Value is { } open && open.Alive())
            MenuController.Instance?.InvokeBackButtonOnModalDialogIfTopMost(open);
    }
}

/// <summary>A step in layouts of offers. It only continues the path: no graph may spend the player's money.</summary>
[GraphNode("UI/Purchase <Dynamic Offer>")]
public sealed class GraphNodePurchaseDynamicOffer : GraphNodeFlow
{
    readonly FlowOutput next;

    public GraphNodePurchaseDynamicOffer()
    {
        AddInput<ModalDialogPrefabBase?>("MD", "Dialog", "Modal dialog");
        next = AddFlowOutput("EX");
    }

    public override GraphStep Execute(float timeStep) => next;
}
