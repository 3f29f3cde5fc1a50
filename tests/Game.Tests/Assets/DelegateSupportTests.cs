/*
 * Checks which way DelegateSupport takes to call a method: an invoker registered for that
 * property's setter, else a handler registered for the delegate type that fits it, else
 * reflection. The tests register against a base or closed generic class, then call setters found
 * through a derived or differently closed one. The returned strings and changed properties show
 * which way was taken.
 */
using System.Reflection;

namespace Vaskel.Tests.Assets;

public class DelegateSupportTests
{
    class Lamp
    {
        public float Width { get; set; }

        public float Height { get; set; }

        public float Depth { get; set; }

        public string Colour
        {
            get => "red";
            set => throw new NotSupportedException(value);
        }
    }

    sealed class StreetLamp : Lamp;

    sealed class Box<T>
    {
        public T? Content { get; set; }
    }

    /// <summary>
    /// The setter is looked up on StreetLamp though Lamp declares it, so its reflected type differs
    /// from the class named in the registrations.
    /// </summary>
    static MethodInfo SetterOf(string property) => typeof(StreetLamp).GetProperty(property)!.SetMethod!;

    [Fact]
    public void A_method_is_called_by_its_own_invoker_else_by_the_handler_of_its_kind_else_by_reflection()
    {
        DelegateSupport.RegisterActionType<Lamp, float>(
            (target, arguments, setter) =>
            {
                ((Action<Lamp, float>)setter)((Lamp)target, (float)arguments[0]!);
                return "handler";
            }
        );
        DelegateSupport.RegisterSetMethod<Lamp>("Depth", (_, _) => "own");
        // Registering for a property that does not exist must pass quietly.
        DelegateSupport.RegisterSetMethod<Lamp>("not there", (_, _) => "none");
        var lamp = new StreetLamp();

        Assert.Equal("handler", DelegateSupport.FastInvoke(SetterOf("Width"), lamp, [1f]));
        Assert.Equal("handler", DelegateSupport.FastInvoke(SetterOf("Height"), lamp, [2f]));
        Assert.Equal("own", DelegateSupport.FastInvoke(SetterOf("Depth"), lamp, [3f]));
        // Depth stays 0 because its own invoker returns without setting anything.
        Assert.Equal((1, 2, 0), (lamp.Width, lamp.Height, lamp.Depth));
        Assert.Null(DelegateSupport.FastInvokeFunc(SetterOf("Colour")));
        // No handler fits a string setter, so reflection calls it, and the exception must arrive
        // bare, not inside a TargetInvocationException.
        Assert.Throws<NotSupportedException>(() => DelegateSupport.FastInvoke(SetterOf("Colour"), lamp, ["blue"]));
    }

    [Fact]
    public void Methods_of_one_generic_class_are_told_apart()
    {
        // This invoker's cast would throw on a Box<object>, so it must not be picked for that
        // class.
        DelegateSupport.RegisterSetMethod<Box<string>>("Content", (box, _) => ((Box<string>)box).Content = "own");
        var box = new Box<object>();

        DelegateSupport.FastInvoke(typeof(Box<object>).GetProperty("Content")!.SetMethod!, box, [this]);

        Assert.Same(this, box.Content);
    }
}
