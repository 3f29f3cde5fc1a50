using System.Runtime.CompilerServices;

namespace Vaskel.Content.Screens;

/// <summary>
/// The building blocks of screens. Each builder makes an element as a template and returns it, so that calls nest like
/// the screen itself; methods after a dot change the element and return it again. All lengths are in reference units.
/// </summary>
public static partial class Kit
{
    static readonly ConditionalWeakTable<UIElement, StrongBox<float>> shares = [];

    /// <summary>Children one below the other, each as high as it needs. Only collapsed children leave no gap.</summary>
    public static UIStackPanel Column(float gap, params Pieces[] children) =>
        Holding<UIStackPanel>("Column", children).Set(column => column.Spacing = gap);

    /// <summary>Children side by side, each as wide as it needs.</summary>
    public static UIStackPanel Row(float gap, params Pieces[] children) =>
        Column(gap, children).Named("Row").Set(row => row.Orientation = UIStackPanel.OrientationType.Horizontal);

    /// <summary>A row in which children marked with <see cref="Fills"/> share the remaining width.</summary>
    public static UIGrid Across(float gap, params Pieces[] children)
    {
        var grid = Holding<UIGrid>("Across", children);
        foreach (var (index, child) in grid.Children.Index())
        {
            grid.ColumnDefinitions.Add(new UIGridColumn { Width = LengthFor(child) });
            child.Column = index;
            child.Margin.left += index == 0 ? 0 : (int)gap;
        }
        return grid;
    }

    /// <summary>A column in which children marked with <see cref="Fills"/> share the remaining height.</summary>
    public static UIGrid Downwards(float gap, params Pieces[] children)
    {
        var grid = Holding<UIGrid>("Downwards", children);
        foreach (var (index, child) in grid.Children.Index())
        {
            grid.RowDefinitions.Add(new UIGridRow { Height = LengthFor(child) });
            child.Row = index;
            child.Margin.top += index == 0 ? 0 : (int)gap;
        }
        return grid;
    }

    /// <summary>Gives a child of <see cref="Across"/> or <see cref="Downwards"/> a share of the rest.</summary>
    public static T Fills<T>(this T element, float share = 1)
        where T : UIElement => element.Set(_ => shares.AddOrUpdate(element, new StrongBox<float>(share)));

    /// <summary>An empty element that pushes its neighbours apart.</summary>
    public static UIElement Spring() => New<UIElement>("Spring").Fills();

    /// <summary>An empty element of some size.</summary>
    public static UIElement Gap(float width, float height) => New<UIElement>("Gap").Sized(width, height);

    /// <summary>Children on top of each other. Each fills the room unless it is put <see cref="At"/> a side.</summary>
    public static UIGrid Pile(params Pieces[] children) => Holding<UIGrid>("Pile", children);

    /// <summary>Children in cells of one size, row by row.</summary>
    public static UIUniformGrid Cells(int columns, params Pieces[] children) =>
        Holding<UIUniformGrid>("Cells", children).Set(grid => grid.Columns = columns);

    /// <summary>Children side by side, on as many lines as they need.</summary>
    public static UIWrapPanel Wrap(params Pieces[] children) => Holding<UIWrapPanel>("Wrap", children);

    /// <summary>Children that the game places by their offsets.</summary>
    public static UICanvas Canvas(params Pieces[] children) => Holding<UICanvas>("Canvas", children);

    /// <summary>Shows nothing itself: the game puts something into it, or moves or hides its child with it.</summary>
    public static UIDecorator Holder(UIElement? child = null) => Holding<UIDecorator>("Holder", child);

    public static UIElement[] Several(int count, Func<int, UIElement> make) =>
        [.. Enumerable.Range(0, count).Select(make)];

    /// <summary>Any kind of element, for those without a builder in the kit.</summary>
    public static T New<T>(string name)
        where T : Component, new() => new SceneObject(name, Engine.Current.Scenes.Templates).Add<T>();

    /// <summary>The same, with children.</summary>
    public static T Holding<T>(string name, params Pieces[] children)
        where T : UIElement, new()
    {
        var holder = New<T>(name);
        foreach (var child in Pieces.Join(children))
            holder.AddChild(child);
        return holder;
    }

    static UIGridLength LengthFor(UIElement child) =>
        shares.TryGetValue(child, out var share)
            ? new UIGridLength(share.Value, UIGridUnitType.Star)
            : UIGridLength.Auto;
}
