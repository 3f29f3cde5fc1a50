/*
 * Checks variables that are registered under a name and a type and can be looked up, watched and
 * modified from elsewhere. The tests go through the static Get, the cast from a string, the change
 * notifications and the modifiers. They dispose their variables, since one that is not disposed
 * can still be found by its name.
 */
namespace Vaskel.Tests.Anim;

public sealed class NamedVariableTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> heard = [];

    public void Dispose() => engine.Dispose();

    void Hear(string name, int value, int previous) => heard.Add($"{name}: {previous} to {value}");

    [Fact]
    public void A_variable_is_found_by_name_and_type_until_it_is_disposed()
    {
        using var score = new NamedVariable<int>("score");
        using var speed = new NamedVariable<float>("score");

        Assert.Same(score, NamedVariableType<int>.Get("score"));
        Assert.Same(speed, NamedVariableType<float>.Get("score"));
        Assert.Same(score, (NamedVariable<int>?)"score");
        // The cast finds a variable by its name, but the one that stands there is of another
        // class.
        Assert.Throws<InvalidCastException>(() => (ProcessedNamedVariableInt?)"score");
        score.Dispose();
        Assert.Null(NamedVariableType<int>.Get("score"));
    }

    [Fact]
    public void Only_real_changes_are_told_and_once_to_each()
    {
        // All three are given 20. The limited one stores 9 and so tells of 9; the fixed one has no
        // setter, so nothing changes and nothing is told.
        var elsewhere = 3;
        using var held = new NamedVariable<int>("held");
        using var limited = new NamedVariableRef<int>(
            "limited",
            value => elsewhere = Math.Min(value, 9),
            () => elsewhere
        );
        using var fixedOne = new NamedVariableRef<int>("fixed", null, () => elsewhere);
        foreach (NamedVariableType<int> variable in new NamedVariableType<int>[] { held, limited, fixedOne })
        {
            variable.RegisterChangedNotification(Hear);
            variable.RegisterChangedNotification(Hear);
            variable.Value = 20;
            variable.Value = variable.Value;
        }

        Assert.Equal(["held: 0 to 20", "limited: 3 to 9"], heard);
    }

    [Fact]
    public void What_modifiers_change_adds_up_and_leaves_the_value_alone()
    {
        using var health = new ProcessedNamedVariableInt("health") { Value = 10 };
        // Each modifier gets the plain 10, and the differences are added: +2 and -3 give 9, where
        // a chain would give 12 * 7 / 10 = 8.
        Func<string, int, int> armour = (_, value) => value + 2;
        health.RegisterModifier(armour);
        health.RegisterModifier((_, value) => value * 7 / 10);

        Assert.Equal((10, 9), (health.Value, health.ProcessedValue));
        NamedVariableManager.Instance.RemoveModifier(armour);
        Assert.Equal(7, health.ProcessedValue);

        health.RegisterModifier(Once);
        Assert.Equal((8, 7), (health.ProcessedValue, health.ProcessedValue));

        // Removing itself while the modifiers run must neither disturb that run nor lose its +1.
        int Once(string name, int value)
        {
            health.RemoveModifier(Once);
            return value + 1;
        }
    }
}
