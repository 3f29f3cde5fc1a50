/*
 * Checks how singletons are created, numbered, listed, adopted and forgotten. First and Second
 * make themselves when asked for, while Placed has to be put in a scene by hand; SingletonGlobals
 * keeps the list of those registered. That list and the instances are static, so they depend on
 * the engine of the moment: disposing it ends them, and a new one starts with an empty list.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public sealed class SingletonTests : IDisposable
{
    Engine engine = new();

    public void Dispose() => engine.Dispose();

    interface IListener;

    sealed class First : MonoSingletonAuto<First>, IListener
    {
        /// <summary>
        /// Asks for another singleton while this one is still being made. First must have its
        /// number and its place in the list by then, or Second would come before it.
        /// </summary>
        public override void OnCreate() => _ = Second.Instance;
    }

    sealed class Second : MonoSingletonAuto<Second>, IListener;

    sealed class Placed : MonoSingleton<Placed>;

    [Fact]
    public void Singletons_are_made_on_demand_numbered_and_listed_in_the_order_in_which_they_registered()
    {
        SingletonGlobals.Init();
        var first = First.Instance;

        Assert.Equal("[0] Vaskel.Tests.Core.SingletonTests+First", first.Name);
        Assert.Equal("[1] Vaskel.Tests.Core.SingletonTests+Second", Second.Instance.Name);
        var root = first.Transform.Parent!;
        Assert.Equal($"[Singletons {root.SceneObject.InstanceId}]", root.Name);
        Assert.NotNull(root.Get<DestroyOnSave>());
        Assert.Equal([first, Second.Instance], SingletonGlobals.FilterSingletons<IListener>());
        Assert.Same(first, SingletonGlobals.FindSingleton(typeof(First).FullName!));
        Assert.Empty(SingletonGlobals.FilterSingletons<IDisposable>());
    }

    [Fact]
    public void A_placed_singleton_registers_when_it_wakes_and_is_found_anew_after_it_went()
    {
        // Even with leave to create, this kind is not made on demand.
        Assert.False(Placed.ValidInstance(canCreate: true));
        var placed = new SceneObject("Parent").Add<Placed>();
        Assert.Equal([placed], SingletonGlobals.FilterSingletons<Placed>());
        Assert.Same(placed, Placed.Instance);

        placed.SceneObject.DestroyNow();
        Assert.Null(Placed.Instance);
        Assert.Empty(SingletonGlobals.FilterSingletons<Placed>());

        // Objects among the templates don't wake, so this one can't register by waking and is
        // found when Instance is read.
        var stored = new SceneObject("Stored", engine.Scenes.Templates);
        var below = new SceneObject("Below", engine.Scenes.Templates);
        below.Transform.Parent = stored.Transform;
        Assert.Same(below.Add<Placed>(), Placed.Instance);
        stored.DestroyNow(); // it never woke, so it can't say that it goes
        Assert.Empty(SingletonGlobals.FilterSingletons<Placed>());
    }

    [Fact]
    public void An_adopted_singleton_gets_a_number_of_its_own_and_other_objects_are_refused()
    {
        SingletonGlobals.Init();
        var template = new SceneObject("Menu", engine.Scenes.Templates);
        template.Add<Placed>();
        var copy = template.Copy();

        SingletonGlobals.ManualAddSingleton(copy);
        // Adopted objects are numbered from 9000, apart from those made on demand, which start at
        // 0.
        Assert.Equal("[9000] Menu", copy.Name);
        Assert.Same(SingletonGlobals.SingletonRoot().Transform, copy.Transform.Parent);

        var other = new SceneObject("Other");
        SingletonGlobals.ManualAddSingleton(other);
        // Without a singleton component the object keeps its name and stays without a parent.
        Assert.Equal(("Other", null), (other.Name, other.Transform.Parent));
    }

    sealed class Late : ScriptComponent
    {
        /// <summary>
        /// Static, because the component is gone by the time the test looks.
        /// </summary>
        public static bool sawNone;

        protected override void OnDestroyed()
        {
            // Runs while the engine is being disposed; a singleton created now would leak into the
            // next game.
            First.Create();
            sawNone = !First.ValidInstance();
        }
    }

    [Fact]
    public void Nothing_is_made_again_once_the_game_ends_and_the_next_game_starts_from_nothing()
    {
        _ = First.Instance;
        First.Instance.SceneObject.Add<Late>();
        engine.Dispose();
        Assert.True(Late.sawNone);

        // The field gets the new engine so that Dispose ends this one after the test.
        engine = new Engine();
        Assert.Empty(SingletonGlobals.FilterSingletons<MonoSingletonBase>());
        Assert.Equal("[0] Vaskel.Tests.Core.SingletonTests+First", First.Instance.Name);
    }
}
