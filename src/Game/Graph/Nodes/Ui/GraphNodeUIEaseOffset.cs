namespace Ulvar;

/// <summary>Moves an element away from its place in the layout.</summary>
[GraphNode("UI/Transition/Ease/Offset")]
public sealed class GraphNodeUIEaseOffset : GraphNodeUIEase<Vector2>
{
    readonly GraphNodeInputConnector<RelativeCoordinateType> relativeTo;

    public GraphNodeUIEaseOffset()
        : base(Vector2.Zero, Vector2.One) =>
        relativeTo = AddInput<RelativeCoordinateType>("RCT", "Relative To", "What offset is relative to");

    /// <summary>The length that an offset of 1 stands for.</summary>
    public enum RelativeCoordinateType
    {
        Screen = 0,
        SizeSelf = 1,
        SizeParent = 2,

        /// <summary>One screen unit, which is half as long in high definition.</summary>
        Pixels = 3,
    }

    protected override void Apply(UIElement element, Vector2 value)
    {
        var unit = relativeTo.Value switch
        {
            RelativeCoordinateType.Screen => element.Root?.RenderSize,
            RelativeCoordinateType.SizeSelf => element.RenderSize,
            RelativeCoordinateType.SizeParent => element.Parent?.RenderSize,
            RelativeCoordinateType.Pixels => new Size(1, 1),
            _ => null,
        };
        ModifyProperty(
            element,
            EasedProperties.Offset,
            value * (unit?.ToVector() / UIManager.DefinitionScalar ?? Vector2.One)
        );
    }
}
