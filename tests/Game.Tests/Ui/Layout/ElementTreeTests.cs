/*
 * Checks the element tree: that changes to size, visibility, parent or order show after a frame,
 * and that nothing else is worked on. The tests build small trees with the kit, change one thing,
 * step the screen and read places, meshes or counters. Changes are made through the elements,
 * their transforms and their scene objects, since the tree has to notice each of these. View
 * receives elements through marked fields, and Watched counts the layout and mesh work done on it.
 */
using Ulvar;
using Vaskel.Content.Screens;
using static UIElement;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class ElementTreeTests : IDisposable
{
    readonly TestScreen screen = new();

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Every_kind_of_change_shows_by_the_next_frame()
    {
        screen.Show(
            Column(0, Column(0, Box(10, 10).To(out var first)).To(out var list), Box(10, 10).To(out var below))
                .At(Anchor.TopLeft)
        );
        var added = Box(10, 5);
        // The copy stays outside the tree until its transform is given a parent further down. The
        // list has to notice it without a call to AddChild.
        var copied = Column(0, Box(10, 7)).SceneObject.Copy().Get<UIPanel>()!;

        Expect(20, () => first.Height = 20);
        // A hidden element keeps its room and a collapsed one gives it up. A height set while
        // collapsed counts only once it is visible again.
        Expect(20, () => first.Visibility = VisibilityType.Hidden);
        Expect(0, () => first.Visibility = VisibilityType.Collapsed);
        Expect(0, () => first.Height = 30);
        Expect(30, () => first.Visibility = VisibilityType.Visible);
        Expect(35, () => list.InsertChild(0, added));
        Assert.Equal(5, PlaceOf(first).Y);
        Expect(35, () => list.ReOrderChildren([1, 0]));
        Assert.Equal(0, PlaceOf(first).Y);
        Expect(5, () => first.SceneObject.DestroyNow());
        Expect(0, () => list.DestroyChildElements());
        Expect(3, () => Create<UIElement>(list).Height = 3);
        Expect(10, () => copied.Transform.SetParent(list.Transform, keepWorldPose: false));
        Expect(12, () => copied.Children[0].Height = 9);
        Assert.Equal(MainLayer, copied.Children[0].SceneObject.Layer);
        Expect(3, () => copied.Transform.SetParent(null, keepWorldPose: false));

        // The box below starts where the inner list ends, so its y is the height of the list: 30
        // and the added 5 give 35.
        void Expect(float y, Action change)
        {
            change();
            screen.Step();
            Assert.Equal(y, PlaceOf(below).Y);
        }
    }

    [Theory]
    [InlineData(0)] // frames between the two switches
    [InlineData(2)]
    public void Of_two_alternatives_the_one_that_is_switched_on_shows_when_the_other_goes(int frames)
    {
        var holder = Create<UIDecorator>(null);
        var (first, second) = (Box(10, 10), Box(20, 20));
        second.SceneObject.Active = false;
        // Both go in by their transforms, as a decorator's AddChild would drop the first for the
        // second.
        first.Transform.SetParent(holder.Transform, keepWorldPose: false);
        second.Transform.SetParent(holder.Transform, keepWorldPose: false);
        screen.Show(holder.At(Anchor.TopLeft));

        second.SceneObject.Active = true;
        screen.Step(frames);
        first.SceneObject.Active = false;
        screen.Step();

        Assert.Equal(new Rect(0, 0, 20, 20), PlaceOf(second));
        Assert.True(second.IsRenderValid);
    }

    [Fact]
    public void Models_on_a_screen_keep_their_size_when_they_are_switched_off_and_on()
    {
        Screen.SetSize(2272, 1280);
        UIManager.CalculateAspectCorrecUIReferenceSize();
        var models = Create<UIMesh>(null);
        screen.Show(models);
        // 2272 pixels are twice the reference width of 1136, hence 2.
        Assert.Equal(new Vector3(2), models.Transform.LocalScale);

        models.SceneObject.Active = false;
        models.SceneObject.Active = true;
        screen.Step();
        // Switching on again must not apply the factor a second time, which would give 4.
        Assert.Equal(new Vector3(2), models.Transform.LocalScale);
        models.Scale = new Vector2(3);
        screen.Step();
        // The element's own scale has two parts, so 3 * 2 = 6 goes to x and y while z keeps the 2.
        Assert.Equal(new Vector3(6, 6, 2), models.Transform.LocalScale);
    }

    [Fact]
    public void Changes_of_a_property_are_heard_from_every_element_of_a_class_until_the_listener_is_gone()
    {
        var heard = new List<UIElement>();
        var (image, other, box) = (Create<UIImage>(null), Create<UIImage>(null), Box(1, 1));
        var listener = image.OnChanged(nameof(UIElement.Width)).Do(heard.Add);
        // Changes the very property it listens to. Being used up by the first change, it does not
        // answer its own, so 5 becomes 6 and the other listener hears the image twice.
        image.OnChanged(nameof(UIElement.Width)).DoOnce(changed => changed.Width++);

        (image.Width, image.Height, box.Width) = (5, 5, 5);
        Assert.Equal([image, image], heard);
        Assert.Equal(6, image.Width);
        // Listening goes by class: a second image is heard too, while the height and the box were
        // not.
        other.Width = 7;
        Assert.Equal(7, other.Width);
        listener.Dispose();
        image.Width = 8;
        Assert.Equal([image, image, other], heard);
    }

    [Fact]
    public void A_child_in_the_corner_stays_there_when_its_parent_grows()
    {
        screen.Show(
            Holder(Box(10, 10).At(Anchor.TopLeft).To(out var corner))
                .Sized(50, 50)
                .At(Anchor.TopLeft)
                .To(out var holder)
        );

        // The holder grows from 50 to 200 after it was laid out, which must not shift the child
        // away from the corner.
        holder.Sized(200, 200);
        screen.Step();

        Assert.Equal(new Rect(0, 0, 10, 10), PlaceOf(corner));
    }

    [Fact]
    public void Only_what_a_change_touches_is_worked_on()
    {
        var root = screen.Show(
            Column(
                0,
                Holder(New<Watched>("Changed").To(out var changed)).High(50),
                New<Watched>("Other").To(out var other)
            )
        );
        (changed.Work, other.Work) = (0, 0);

        screen.Step(10);
        Assert.Equal((0, 0, false), (changed.Work, other.Work, root.RequiresUpdate));

        changed.Height = 20;
        screen.Step();
        // 3 is one measuring, one arranging and one building. The holder has a fixed height of 50,
        // so its growing child does not reach the element below.
        Assert.Equal((3, 0), (changed.Work, other.Work));
    }

    [Fact]
    public void Work_asked_for_while_rendering_is_not_lost()
    {
        screen.Show(Column(0, New<Watched>("Asking").To(out var asking), Box(10, 10).To(out var grown)));

        asking.WhileBuilding = () => grown.Height = 40;
        asking.InvalidateMesh();
        // The first frame builds the mesh, which changes the other box in the middle of rendering;
        // the second leaves time for that change to be carried out.
        screen.Step(2);

        Assert.Equal(40, PlaceOf(grown).Height);
    }

    [Fact]
    public void A_decorator_holds_one_child_and_a_child_has_one_parent()
    {
        screen.Show(
            Row(
                0,
                Holder(Box(10, 10).To(out var first)).To(out var holder),
                Column(0, Box(30, 10).To(out var second)).To(out var list)
            )
        );

        // Adding the child that is already there must not destroy it as if it were being replaced.
        holder.AddChild(first);
        screen.Step();
        Assert.True(first.Alive());

        holder.AddChild(second);
        screen.Step();
        // The new child takes the place of the first, which is destroyed, and leaves its old list,
        // which shrinks to a width of 0.
        Assert.Equal((false, second, holder, 0), (first.Alive(), holder.Child, second.Parent, list.Children.Length));
        Assert.Equal((30, 0), (PlaceOf(holder).Width, PlaceOf(list).Width));
    }

    [Fact]
    public void What_is_hidden_or_clipped_away_is_not_drawn_and_comes_back()
    {
        KitAssets.ShowWithoutPack();
        screen.Show(
            Column(
                    0,
                    Holder(Pile(Fill(Ink.Paper).To(out var drawn), Fill(Ink.Paper).Hidden().To(out var never)))
                        .High(20)
                        .To(out var row)
                )
                .Sized(100, 100)
                .Clipping()
                .To(out var list)
        );
        Assert.Equal((20, 0), (DrawnHeight(drawn), DrawnHeight(never)));

        Expect(0, () => list.Visibility = VisibilityType.Hidden);
        // The row ends up visible, but the list around it is still hidden, so nothing may be
        // drawn.
        Expect(0, () => (row.Visibility, row.Visibility) = (VisibilityType.Hidden, VisibilityType.Visible));
        Expect(20, () => list.Visibility = VisibilityType.Visible);
        // The clip is 100 high: moved down by 95, a row of 20 shows 5, and by 101 nothing. A top
        // margin of -10 pushes half of it out above.
        Expect(5, () => row.Offset = new Vector2(0, 95));
        Expect(0, () => row.Offset = new Vector2(0, 101));
        Expect(20, () => row.Offset = Vector2.Zero);
        Expect(10, () => row.Margins(top: -10));

        void Expect(float height, Action change)
        {
            change();
            screen.Step();
            Assert.Equal((height, 0), (DrawnHeight(drawn), DrawnHeight(never)));
        }

        // Counts as drawn only with an enabled renderer and a mesh that has triangles. Extents are
        // half the size, hence the doubling.
        static float DrawnHeight(UIElement element) =>
            element.Get<MeshRenderer>() is { Enabled: true, Mesh: { Indices.Length: > 0 } mesh }
                ? mesh.Bounds.Extents.Y * 2
                : 0;
    }

    [Fact]
    public void A_switched_off_element_keeps_its_renderer_for_a_few_frames_only()
    {
        KitAssets.ShowWithoutPack();
        screen.Show(Pile(Fill(Ink.Paper).To(out var drawn)));
        var renderer = drawn.Get<MeshRenderer>();

        drawn.SceneObject.Active = false;
        screen.Step(4);
        drawn.SceneObject.Active = true;
        // Four frames off are too few to lose the renderer. The ten that follow show that
        // switching on calls the removal off instead of only delaying it.
        screen.Step(10);
        Assert.Same(renderer, drawn.Get<MeshRenderer>());

        drawn.SceneObject.Active = false;
        // Six frames in one stretch are enough for the renderer to go.
        screen.Step(6);
        Assert.Null(drawn.Get<MeshRenderer>());
    }

    [Fact]
    public void Elements_are_found_by_their_bindings_and_by_marked_fields()
    {
        var (gone, title) = (Box(1, 1), Column(0).Named("Title"));
        var root = screen.Show(
            Pile(
                gone.Named("Title"),
                title,
                Box(1, 1).With((UIBinding binding) => binding.bindings = [new() { id = "a", element = gone }]),
                Box(1, 1).With((UIBinding binding) => binding.bindings = [new() { id = "a", element = title }])
            )
        );
        var view = new View();

        UIFieldAttribute.BindGroupElements("top", root.SceneObject, view);
        // Destroyed after the binding, so the lookups by "a" have to pass over the first entry and
        // give the title.
        gone.SceneObject.DestroyNow();

        Assert.Equal((title, null), view.Fields);
        Assert.Equal([title], root.GetBinding("a")!);
        // Ids are matched by case, and one that is not found gives null.
        Assert.Equal(
            (title, title, null),
            (root.GetFirstBinding("a"), root.GetFirstBinding<UIPanel>("a"), root.GetBinding("A"))
        );
    }

    /// <summary>
    /// Nothing here sets the two private fields; BindGroupElements fills those whose group it is
    /// asked for. With "top", the heading is set and the footing stays null.
    /// </summary>
    sealed class View
    {
        [UIField("top", "Title")]
        UIPanel? heading = null;

        [UIField("bottom", "Title")]
        UIPanel? footing = null;

        public (UIPanel?, UIPanel?) Fields => (heading, footing);
    }

    /// <summary>Counts how often it is measured, arranged and built.</summary>
    sealed class Watched : UIElement
    {
        public int Work { get; set; }

        /// <summary>
        /// Runs in the middle of building a mesh, so a test can ask for more work at that moment.
        /// </summary>
        public Action? WhileBuilding { get; set; }

        /// <summary>
        /// Makes the element one that has a mesh to build, so that BuildMesh is part of the count.
        /// </summary>
        public override bool HasMesh => true;

        protected override Size MeasureOverride(Size constraint) => Count(Size.Zero);

        protected override Size ArrangeOverride(Size arrangeSize) => Count(arrangeSize);

        protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
        {
            Work++;
            WhileBuilding?.Invoke();
        }

        /// <summary>
        /// Hands the size back unchanged, so both layout steps can count and answer in one
        /// expression.
        /// </summary>
        Size Count(Size size)
        {
            Work++;
            return size;
        }
    }
}
