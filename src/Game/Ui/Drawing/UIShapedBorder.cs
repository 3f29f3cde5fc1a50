using System.Runtime.CompilerServices;

/// <summary>A rectangle with rounded corners around one child, as an outline or filled, and sharp at any size.</summary>
public sealed class UIShapedBorder : UIFramedDecorator
{
    [Authored]
    BorderType type;

    [Authored]
    ShapeType shape;

    [Authored]
    float lineWeight = 5;

    [Authored]
    Colour colour = Colour.White;

    [Authored]
    Vector4 radius;

    public enum BorderType
    {
        Outline = 0,
        Filled = 1,
    }

    public enum ShapeType
    {
        Freeform = 0,

        /// <summary>All corners have the first radius.</summary>
        RoundedRectangle = 1,
    }

    public BorderType Type
    {
        get => type;
        set => Change(ref type, value, Redraw);
    }

    public ShapeType Shape
    {
        get => shape;
        set => ChangeShape(ref shape, value);
    }

    /// <summary>In reference units. The child keeps this distance from the edge, even in a filled shape.</summary>
    public float LineWeight
    {
        get => lineWeight;
        set => ChangeShape(ref lineWeight, value);
    }

    public Colour Colour
    {
        get => colour;
        set => Change(ref colour, value, Redraw);
    }

    /// <summary>In reference units, clockwise from the upper left corner.</summary>
    public Vector4 Radius
    {
        get => radius;
        set => ChangeShape(ref radius, value);
    }

    public override bool HasMesh => true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateShape();
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (!UISurface.IsSeen(this, clipStatus))
        {
            Surface.Clear();
            return;
        }
        var quad = UIMeshBuilder.Begin(this, clipStatus);
        quad.AddQuad(quad.Area, new Rect(0, 0, 1, 1), colour);
        UseMaterial(quad.Area);
        Surface.Show(quad);
    }

    /// <summary>The material defines the shape, so borders of one shape share it, whatever their colours.</summary>
    void UseMaterial(in Rect area)
    {
        var corners = radius * UIManager.DefinitionScalar;
        var weight = type == BorderType.Filled ? 0 : lineWeight * UIManager.DefinitionScalar;
        var variant = HashCode.Combine(area.Width, area.Height, corners, weight);
        if (!Surface.Use(UIMaterialManager.PlainMaterial(UIShaders.ShapedBorder), null, 0, Colour.White, variant))
            return;
        var material = Surface.Material!;
        material.SetFloat("_Width", area.Width);
        material.SetFloat("_Height", area.Height);
        material.SetVector("_Radius", corners);
        material.SetFloat("_LineWeight", weight);
    }

    void ChangeShape<T>(ref T field, T value, [CallerMemberName] string property = "")
    {
        if (Change(ref field, value, Redraw, property))
            UpdateShape();
    }

    void UpdateShape()
    {
        if (shape == ShapeType.RoundedRectangle)
            radius = new Vector4(radius.X);
        var side = (int)MathF.Round(lineWeight);
        Border = new RectOffset(side, side, side, side);
    }
}
