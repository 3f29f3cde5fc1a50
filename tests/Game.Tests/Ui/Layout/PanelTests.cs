/*
 * Lays out panels in a running engine and compares where their children end up with places worked
 * out by hand. A table holds, per name, a function that builds a panel and the expected places; a
 * theory runs each entry at definition scalars 1 and 2 and reads the result through
 * TestScreen.PlaceOf. Small builders at the end make the children, grids and columns for the
 * table. Two further theories check that tabs keep to their measured row and how content is scaled
 * into its room.
 */
using Vaskel.Content.Screens;
using static UIDockPanel.DockType;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class PanelTests
{
    /// <summary>
    /// NaN leaves a width or height open, so the layout decides it: in "column" the first item
    /// gives no width and gets the column's 100.
    /// </summary>
    const float Any = float.NaN;

    /// <summary>Each panel lies in the top left corner; then come the places of its children, as x, y, width and height.</summary>
    static readonly Dictionary<string, (Func<UIElement> Make, float[] Places)> cases = new()
    {
        ["column"] = (
            () =>
                Column(5, Item(Any, 20), Item(9, 9).Collapsed(), Item(Any, 30).AtMost(width: 40), Item(10, 10).Inset(3))
                    .Wide(100),
            [0, 0, 100, 20, 0, 25, 40, 30, 45, 63, 10, 10]
        ),
        ["alignments"] = (
            () =>
                Pile(Item(30, 10).At(Anchor.MiddleCentre), Item(30, 10).At(Anchor.BottomRight).Inset(4), Item(150, 10))
                    .Sized(101, 50),
            [35.5f, 20, 30, 10, 67, 36, 30, 10, 0, 20, 150, 10]
        ),
        ["least size beats size"] = (() => Row(0, Item(100, 10).AtLeast(width: 150)), [0, 0, 150, 10]),
        ["stars by weight"] = (() => Grid(300, [Star(1), Star(2)], Cell(0), Cell(1)), [0, 0, 100, 10, 100, 0, 200, 10]),
        ["a full star passes on"] = (
            () => Grid(300, [Star(2), Star(1, most: 40)], Cell(0), Cell(1)),
            [0, 0, 260, 10, 260, 0, 40, 10]
        ),
        ["all kinds of column"] = (
            () => Grid(300, [Pixels(30), Auto(), Star(1), Star(0)], Cell(0), Cell(1, 50), Cell(2), Cell(9)),
            [0, 0, 30, 10, 30, 0, 50, 10, 80, 0, 220, 10, 300, 0, 0, 10]
        ),
        ["a span over two autos"] = (
            () => Grid(Any, [Auto(), Auto()], Cell(0, 100, span: 2), Cell(1)),
            [0, 0, 100, 10, 50, 0, 50, 10]
        ),
        ["a span grows the fixed column first"] = (
            () => Grid(Any, [Pixels(30), Auto()], Cell(0, 100, span: 2), Cell(0)),
            [0, 0, 100, 10, 0, 0, 100, 10]
        ),
        ["a span beyond the bounds"] = (
            () => Grid(Any, [Auto(most: 10), Auto(most: 50)], Cell(0, 80, span: 2), Cell(0)),
            [0, 0, 80, 10, 0, 0, 30, 10]
        ),
        ["a child that doesn't count"] = (
            () =>
                Grid(
                    Any,
                    [Auto(), Auto()],
                    Cell(0, 20),
                    Cell(0, 90).Set(cell => cell.ContributeToMeasure = false),
                    Cell(1, 5)
                ),
            [0, 0, 20, 10, 0, 0, 90, 10, 20, 0, 5, 10]
        ),
        ["stars shrink for content"] = (
            () => Row(0, Grid(Any, [Star(1), Star(1)], Cell(0, 10), Cell(1, 80)).AtLeast(width: 100)),
            [0, 0, 20, 10, 20, 0, 80, 10]
        ),
        ["wrapping in a star column sizes an auto row"] = (
            () =>
                Downwards(0, Across(0, Item(20, Any), Wrap(Box(50, 15), Box(50, 15)).Fills()), Item(Any, Any).Fills())
                    .Sized(100, 100),
            [0, 0, 20, 30, 0, 30, 100, 70]
        ),
        ["cells"] = (
            () =>
                Cells(3, Item(), Item().Collapsed(), Item(), Item()).Sized(300, 100).Set(grid => grid.FirstColumn = 1),
            [100, 0, 100, 50, 200, 0, 100, 50, 0, 50, 100, 50]
        ),
        ["cells of their own shape"] = (
            () => Cells(0, Item(), Item(), Item()).Sized(100, 100),
            [0, 0, 50, 50, 50, 0, 50, 50, 0, 50, 50, 50]
        ),
        ["wrap"] = (
            () => Wrap(Item(150, 10), Item(30, 10), Item(60, 20), Item(30, 10)).Wide(100),
            [0, 0, 150, 10, 0, 15, 30, 10, 30, 10, 60, 20, 0, 30, 30, 10]
        ),
        ["wrap downwards"] = (
            () =>
                Wrap(Item(), Item(), Item())
                    .High(50)
                    .Set(wrap =>
                        (wrap.Orientation, wrap.ItemWidth, wrap.ItemHeight) = (
                            UIWrapPanel.OrientationType.Vertical,
                            30,
                            20
                        )
                    ),
            [0, 0, 30, 20, 0, 20, 30, 20, 30, 0, 30, 20]
        ),
        ["dock"] = (
            () =>
                Holding<UIDockPanel>(
                        "Dock",
                        Docked(Left, 50, Any),
                        Docked(Bottom, Any, 10),
                        Docked(Right, 20, Any),
                        Docked(Top, Any, 5),
                        Item()
                    )
                    .Sized(200, 100),
            [0, 0, 50, 100, 50, 90, 150, 10, 180, 0, 20, 90, 50, 0, 130, 5, 50, 5, 130, 85]
        ),
        ["canvas"] = (
            () =>
                Canvas(
                        Item(50, 10)
                            .Set(item =>
                                (item.HorizontalOffset, item.OffsetXY) = (
                                    UIElement.HorizontalOffsetType.Right,
                                    new(10, 7)
                                )
                            )
                    )
                    .Sized(200, 100),
            [140, 7, 50, 10]
        ),
        ["tabs fill their rows, the first next to the content"] = (
            () => Headers(100, 100, 100).Wide(250),
            [0, 10, 125, 10, 125, 10, 125, 10, 0, 0, 250, 10]
        ),
        ["tabs are evened out"] = (
            () => Headers(50, 50, 50, 50).Wide(160).Set(tabs => tabs.TabAlignment = Bottom),
            [0, 0, 80, 10, 80, 0, 80, 10, 0, 10, 80, 10, 80, 10, 80, 10]
        ),
        ["tabs at the side"] = (
            () => Headers(30, 40).Set(tabs => tabs.TabAlignment = Left),
            [0, 0, 40, 10, 0, 10, 40, 10]
        ),
    };

    /// <summary>
    /// Just the name and the scalar travel as theory data; the test looks the entry up again. A
    /// name used twice in the table would silently replace the earlier entry, because the
    /// initializer assigns by key.
    /// </summary>
    public static TheoryData<string, int> Cases => new MatrixTheoryData<string, int>([.. cases.Keys], [1, 2]);

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_panel_places_its_children_alike_in_both_definitions(string name, int scalar)
    {
        using var screen = new TestScreen(1136 * scalar, 640 * scalar);

        // The top left anchor puts the panel's corner at 0, 0, so places on the screen equal
        // places in the panel. Show steps one frame before it returns, which the places depend on.
        var root = screen.Show(cases[name].Make().At(Anchor.TopLeft));

        // Looks through nested panels too, so a grid inside a row is covered. Collapsed items drop
        // out: "column" has four items but three places, and the hidden one costs neither height
        // nor gap, as 20 + 5 = 25 is where the next begins.
        var items = root
            .SceneObject.GetAllBelow<UIElement>()
            .Where(item => item.Name == "Item" && item.GetIsVisibleInHierarchy());
        // PlaceOf divides by this scalar; without the check, a picture that failed to switch could
        // pass as a repeat of the first run.
        Assert.Equal(scalar, UIManager.DefinitionScalar);
        // Places come in fours and in the order of the items, and a missing or surplus item fails
        // as well. PlaceOf rounds to one decimal, so expected values may have no more.
        Assert.Equal(cases[name].Places.Chunk(4).Select(n => new Rect(n[0], n[1], n[2], n[3])), items.Select(PlaceOf));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Tabs_that_were_measured_in_one_row_stay_in_it(int scalar)
    {
        using var screen = new TestScreen(1136 * scalar, 640 * scalar);
        // The fixed seed repeats the same widths in each run, so a failure can be reproduced.
        var chance = new Random(1);
        for (var i = 0; i < 60; i++)
        {
            // Three to six tabs with fractional widths between 30 and 80, whose sums are prone to
            // rounding. The row gives the tabs just the width they asked for, so a sum that came
            // out a hair larger on arranging would break the row.
            var tabs = Headers([.. Enumerable.Range(0, 3 + i % 4).Select(_ => 30 + 50 * chance.NextSingle())]);

            screen.Show(Row(0, tabs, Box(50, 10)).At(Anchor.TopLeft));

            // All headers are checked because a break moves the first row, not the last: it lies
            // next to the content and would slip down by 10.
            Assert.All(tabs.Children, static header => Assert.Equal(0, PlaceOf(header).Y));
        }
    }

    /// <summary>
    /// The content is 100 by 100 and the room is 100 high, so a width of 200 offers the factors 2
    /// and 1. Uniform takes the smaller, UniformToFill the larger, Fill each for its own axis.
    /// DownOnly caps factors at 1, UpOnly lifts 0.5 to 1, and an endless width falls back on the
    /// factor of the height.
    /// </summary>
    [Theory]
    [InlineData(UIContent.Stretch.Uniform, UIContent.StretchDirection.Both, 200, 1, 1)]
    [InlineData(UIContent.Stretch.UniformToFill, UIContent.StretchDirection.Both, 200, 2, 2)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.Both, 200, 2, 1)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.DownOnly, 200, 1, 1)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.UpOnly, 50, 1, 1)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.Both, float.PositiveInfinity, 1, 1)]
    [InlineData(UIContent.Stretch.FillHorizontal, UIContent.StretchDirection.Both, 50, 0.5f, 0.5f)]
    [InlineData(UIContent.Stretch.FillVertical, UIContent.StretchDirection.Both, 200, 1, 1)]
    public void Content_is_stretched_into_its_room(
        UIContent.Stretch stretch,
        UIContent.StretchDirection direction,
        float width,
        float x,
        float y
    ) =>
        Assert.Equal(
            new Size(x, y),
            UIContent.ComputeScaleFactor(new Size(width, 100), new Size(100, 100), stretch, direction)
        );

    /// <summary>
    /// The test finds children by this name. A bare Box shapes the layout without being listed,
    /// like the two in the wrap panel that make an auto row 30 high.
    /// </summary>
    static UIElement Item(float width = Any, float height = Any) => Box(width, height).Named("Item");

    /// <summary>
    /// Each child takes its strip from what the earlier ones left, so order matters. Of 200 by 100,
    /// left 50 leaves 150 by 100, bottom 10 leaves 150 by 90, right 20 and top 5 leave 130 by 85
    /// for the last.
    /// </summary>
    static UIElement Docked(UIDockPanel.DockType side, float width, float height) =>
        Item(width, height).Set(item => item.Dock = side);

    /// <summary>
    /// The widths are lower bounds, so tabs can grow to fill a row. Four of 50 in 160 would fit as
    /// three and one, but are evened out to two rows of two, each tab 80 wide.
    /// </summary>
    static UITabPanel Headers(params float[] widths) =>
        Holding<UITabPanel>("Tabs", Several(widths.Length, i => Item().AtLeast(widths[i], 10)));

    /// <summary>
    /// A column index past the end lands in the last column: Cell(9) among four columns starts at
    /// 300, where the last one does.
    /// </summary>
    static UIElement Cell(int column, float needs = 0, int span = 1) =>
        Item().AtLeast(needs, 10).Set(cell => (cell.Column, cell.ColumnSpan) = (column, span));

    static UIGrid Grid(float width, List<UIGridColumn> columns, params Pieces[] cells) =>
        Pile(cells).Wide(width).Set(grid => grid.ColumnDefinitions = columns);

    /// <summary>
    /// The bound gives way when a span needs more: 80 over columns bounded to 10 and 50 leaves the
    /// first 30 wide.
    /// </summary>
    static UIGridColumn Auto(float most = float.PositiveInfinity) =>
        new() { Width = UIGridLength.Auto, MaxWidth = most };

    /// <summary>
    /// A fixed width can still grow: under a span of 100, the 30 here becomes 100 before the auto
    /// column beside it gets anything.
    /// </summary>
    static UIGridColumn Pixels(float width) => new() { Width = new(width) };

    /// <summary>
    /// Stars share what is left by weight. Of 300, weights 2 and 1 would get 200 and 100; with the
    /// second bounded to 40, its other 60 go to the first, making 260.
    /// </summary>
    static UIGridColumn Star(float weight, float most = float.PositiveInfinity) =>
        new() { Width = new(weight, UIGridUnitType.Star), MaxWidth = most };
}
