using Ulvar;

/// <summary>Runs when a button has been clicked. Replaces the button's only click handler.</summary>
[GraphNode("UI/Button/OnButton")]
public sealed class GraphNodeUIOnButton : GraphNode, IGraphNodeExecution
{
    readonly GraphNodeInputConnector<XUIButtonHelper?> button;
    readonly FlowOutput next;
    XUIButtonHelper? watched;
    bool pressed;

    public GraphNodeUIOnButton() =>
        (button, next) = (AddInput<XUIButtonHelper?>("UB", "Button"), AddFlowOutput("EXP", "Pressed ▶"));

    public override void Destroy() => Watch(null);

    public GraphStep Execute(float timeStep)
    {
        ResetProviders(); // the button may appear or change while the path waits here
        Watch(button.Value is { } helper && helper.Alive() ? helper : null);
        if (watched == null || !pressed)
            return GraphStep.Wait;
        pressed = false;
        return next;
    }

    void Watch(XUIButtonHelper? helper)
    {
        if (helper == watched)
            return;
        if (watched.Alive())
        {
            watched.RemoveEventHandlers();
            watched.SetEventHandler(null);
        }
        watched = helper;
        helper?.InstallEventHandlers();
        helper?.SetEventHandler(_ => pressed = true);
    }
}
