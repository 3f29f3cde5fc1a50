/*
 * Checks the helpers that search, copy, walk and call into trees of scene objects, and a few that
 * compare or convert values. The constructor builds the same small tree for each test, since xunit
 * creates a new instance of the class every time. Door records its wakings and calls, so the tests
 * can see what the helpers did to a component. Engine supplies the scenes, among them the one for
 * templates, and is disposed after each test.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class HelperTests : IDisposable
{
    readonly Engine engine = new();
    readonly SceneObject tower = new("Tower");
    readonly SceneObject floor;
    readonly SceneObject window;

    public HelperTests()
    {
        // Tower has two children, Floor and a second Window; the field window is the one below
        // Floor. The equal names and the inactive Floor let the tests tell search orders apart.
        floor = Below(tower, "Floor");
        window = Below(floor, "Window");
        Below(tower, "Window");
        floor.Active = false;
    }

    public void Dispose() => engine.Dispose();

    sealed class Door : ScriptComponent
    {
        public readonly List<string> heard = [];
        public int woken { get; private set; }

        public void Open(string how) => heard.Add(how);

        public void Close() => heard.Add("closed");

        protected override void OnWake() => woken++;

        void Slam() => heard.Add("slammed");
    }

    static SceneObject Below(SceneObject parent, string name)
    {
        var child = new SceneObject(name);
        child.Transform.Parent = parent.Transform;
        return child;
    }

    [Fact]
    public void Objects_are_found_by_name_and_component_parents_first()
    {
        Assert.Same(tower, Helper.FindInChildren(tower, "Tower"));
        // The search goes down into Floor, although it is inactive, before it looks at Tower's
        // second child.
        Assert.Same(window, Helper.FindInChildren(tower, "Window"));
        // Only the second Window has a Door, so the search by component must pass over the first
        // one of that name.
        var door = tower.Transform.Child(1).SceneObject.Add<Door>();
        Assert.Same(door, Helper.FindInChildren<Door>(tower, "Window"));
        Assert.Null(Helper.FindInChildren(tower, "window"));
        // An object counts as its own parent here, until it is destroyed.
        Assert.True(Helper.HasParent(window.Transform, window.Transform));

        var template = new SceneObject("Stored", engine.Scenes.Templates) { Tag = "Spare" };
        Assert.Same(template, Helper.FindIncludingInactive("Stored"));
        Assert.Equal([template], Helper.FindAllTagIncludingInactive("Spare"));

        tower.DestroyNow();
        Assert.Null(Helper.FindInChildren(tower, "Tower"));
        Assert.False(Helper.HasParent(tower.Transform, tower.Transform));
    }

    [Fact]
    public void A_stored_template_gives_a_sleeping_copy_and_a_living_object_a_woken_one()
    {
        var template = new SceneObject("Door", engine.Scenes.Templates);
        template.Add<Door>();
        // The copy's components have not woken, the callback has set its layer, and the template
        // itself stays active.
        var sleeping = Helper.InstantiateDisabled(template, copy => copy.Layer = 5)!;
        Assert.Equal((false, 5, 0), (sleeping.Active, sleeping.Layer, sleeping.Get<Door>()!.woken));
        Assert.True(template.Active);

        // A living object's copy is inactive too, but its Door has already woken once.
        var woken = Helper.InstantiateDisabled(new SceneObject("Live", engine.Scenes.Active).Add<Door>().SceneObject)!;
        Assert.Equal((false, 1), (woken.Active, woken.Get<Door>()!.woken));

        template.DestroyNow();
        var told = false;
        // A destroyed template gives null, and the callback isn't run.
        Assert.Null(Helper.InstantiateDisabled(template, _ => told = true));
        Assert.False(told);
    }

    [Fact]
    public void Copies_stand_below_their_parent_at_their_own_pose_or_right_on_it()
    {
        var template = new SceneObject("Lamp", engine.Scenes.Templates);
        template.Transform.LocalPosition = new(1, 2, 3);
        // Tower is moved and turned so that local and world positions differ and a mix-up of the
        // two would show.
        tower.Transform.SetPose(new(10, 0, 0), Rotation.FromEulerAngles(0, 90, 0));

        // The two overloads differ in argument order and effect: parent first keeps the template's
        // local position below the parent, template first puts the copy at the transform's own
        // position.
        var hung = Helper.InstanceSceneObject(tower, template)!.Transform;
        Assert.True(hung.LocalPosition.IsNear(new(1, 2, 3)));
        Assert.True(tower.Transform.Position.IsNear(new(10, 0, 0)));
        var put = Helper.InstanceSceneObject(template, tower.Transform)!.Transform;
        Assert.True(put.Position.IsNear(new(10, 0, 0)));
        Assert.Null(Helper.InstanceAsset(tower, null));
    }

    [Fact]
    public void A_layer_spreads_but_for_those_that_are_left_out()
    {
        floor.Layer = 12;
        // The excluded Floor keeps 12, but the walk still goes on below it, so its Window becomes
        // 8.
        Helper.SetLayer(tower, 8, excludeLayer: 12, includeChildren: true);
        Assert.Equal((8, 12, 8), (tower.Layer, floor.Layer, window.Layer));
    }

    [Fact]
    public void A_walk_stops_where_told_and_survives_what_it_destroys()
    {
        var seen = new List<string>();
        Hierarchy.TraverseApplyFunctor(
            tower,
            item =>
            {
                seen.Add(item.Name);
                // False at Floor keeps the walk out of its children but doesn't end it. Were it
                // ignored, the list would hold two Windows.
                return item != floor;
            }
        );
        Assert.Equal(["Tower", "Floor", "Window"], seen);

        Hierarchy.TraverseApplyFunctorSafe(
            tower,
            item =>
            {
                // Destroying Floor takes its Window along, and returning true then asks the walk
                // to go on below an object that is gone.
                if (item.Name != "Tower")
                    item.DestroyNow();
                return true;
            }
        );
        Assert.Equal(0, tower.Transform.ChildCount);
    }

    [Fact]
    public void Methods_are_called_by_name_with_an_argument_or_without()
    {
        var door = window.Add<Door>();
        // The call starts at Tower and reaches the Door two levels down, below the inactive Floor.
        // Null as argument calls a method without parameters; a name that no component has is
        // ignored.
        Hierarchy.InvokeMethod(tower, "Open", "wide");
        Hierarchy.InvokeMethod(tower, "Close", null);
        Hierarchy.InvokeMethod(tower, "Lock", null);
        Hierarchy.InvokeMethod(tower, "Slam", null); // not public
        Assert.Equal(["wide", "closed"], door.heard);
    }

    [Fact]
    public void Arrays_rectangles_and_properties_compare_and_convert()
    {
        // Two nulls are equal, but null and an empty array are not. Vectors compare with a
        // tolerance that admits 0.000001 and not 0.001.
        Assert.True(Helper.ArraysEqual<int>(null, null));
        Assert.False(Helper.ArraysEqual([], (int[]?)null));
        Assert.True(Helper.ArraysEqual([new Vector2(1, 2)], [new Vector2(1, 2.000001f)]));
        Assert.False(Helper.ArraysEqual([new Vector2(1, 2)], [new Vector2(1, 2.001f)]));

        var rect = new Rect(10, 20, 4, 8);
        // Shrinking takes the margin off both sides, so the width is 4 - 2 * 1 = 2. Inflating
        // scales about the centre (12, 24): the size doubles to 8 by 16 and the corner moves to
        // (8, 16).
        Assert.Equal(new Rect(11, 22, 2, 4), Helper.ShrinkRect(rect, 1, 2));
        Assert.Equal(new Rect(8, 16, 8, 16), Helper.InflateRect(rect, 2));
        // Only properties of the asked type are taken, so the integer Age is left out.
        Assert.Equal(
            new Dictionary<string, string> { ["Name"] = "A" },
            Helper.ToDictionary<string>(new { Name = "A", Age = 3 })
        );
    }
}
