/// <summary>The changes that screens make to their elements all the time. Missing elements are ignored.</summary>
public static class ElementSetters
{
    /// <summary>Sets what a click on a button does, and lets it take clicks.</summary>
    public static void OnClick(this XUIButtonHelper? button, Action action)
    {
        button?.SetEventHandler(_ => action());
        button?.InstallEventHandlers();
    }

    /// <summary>Makes a click on a button open a tool tip.</summary>
    public static void ExplainsItself(
        this XUIButtonHelper? button,
        Func<string> text,
        ModalDialog_ToolTip.Layout side
    ) => button.OnClick(() => ModalDialog_ToolTip.Show(button!.GetUI(), [text()], null, side));

    /// <summary>Changes the sides that are given, and keeps the others.</summary>
    public static void SetMargin(
        this UIElement? element,
        int? left = null,
        int? right = null,
        int? top = null,
        int? bottom = null
    )
    {
        if (element == null)
            return;
        var old = element.Margin;
        var wanted = (left ?? old.left, right ?? old.right, top ?? old.top, bottom ?? old.bottom);
        if (wanted != (old.left, old.right, old.top, old.bottom))
            element.Margin = new RectOffset(wanted.Item1, wanted.Item2, wanted.Item3, wanted.Item4);
    }

    /// <summary>Without a text, the line takes no room.</summary>
    public static void ShowText(this UITextBlock? line, string text)
    {
        line?.Text = text;
        line.SetPresent(text != "");
    }

    /// <summary>Without a sprite, the image takes no room.</summary>
    public static void ShowSprite(this UIImage? image, string sprite)
    {
        if (sprite != "")
            image?.AtlasSprite = sprite;
        image.SetPresent(sprite != "");
    }

    /// <summary>Puts a root and all that is below it on a layer.</summary>
    public static void MoveToLayer(this UIRoot? root, int layer)
    {
        if (root == null)
            return;
        root.Layer = layer;
        Helper.SetLayer(root.SceneObject, layer, recursive: true);
    }

    public static void SetColumnWidth(this UIGrid? grid, int column, UIGridLength width)
    {
        if (grid == null || column >= grid.ColumnDefinitions.Count || grid.ColumnDefinitions[column].Width == width)
            return;
        grid.ColumnDefinitions[column].Width = width;
        grid.ColumnDefinitions = [.. grid.ColumnDefinitions];
    }

    public static void SetRowHeight(this UIGrid? grid, int row, UIGridLength height)
    {
        if (grid == null || row >= grid.RowDefinitions.Count || grid.RowDefinitions[row].Height == height)
            return;
        grid.RowDefinitions[row].Height = height;
        grid.RowDefinitions = [.. grid.RowDefinitions];
    }

    /// <summary>Makes a bar of a grid: its first column takes the share, and the last one the rest.</summary>
    public static void SetShare(this UIGrid? grid, float share)
    {
        grid.SetColumnWidth(0, Stars(share));
        if (grid is { ColumnDefinitions.Count: > 1 and var count })
            grid.SetColumnWidth(count - 1, Stars(1 - share));
    }

    public static UIGridLength Stars(float weight) => new(weight, UIGridUnitType.Star);

    /// <summary>The colour of a border, an image or a text; black for any other element.</summary>
    public static Colour GetColour(this UIElement? element) =>
        element switch
        {
            UIBorder border => border.VertexColour,
            UIImage image => image.VertexColour,
            UITextBlock text => text.FontColour,
            _ => Colour.Black,
        };

    public static void SetColour(this UIElement? element, Colour colour) => SafeUI.SetColourGeneric(element, colour);

    public static void SetAlpha(this UIElement? element, float alpha) =>
        element.SetColour(element.GetColour() with { A = alpha });
}
