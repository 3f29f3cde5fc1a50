/*
 * Builds a test once, in OnStart, which the activator manager then runs every frame through
 * UpdateActiveState. Since the manager makes the call, the object can come back after it was
 * switched off. The setting is found by name, but its getter is bound to a delegate, so each check
 * reads the present value without another lookup.
 */
using System.Globalization;

/// <summary>Shows its object only while a setting meets a condition; always if the two can't be compared.</summary>
public sealed class SceneObjectSettingsActivator : SceneObjectActivator
{
    public enum EvalOperator
    {
        GreaterThan = 0,
        LessThan = 1,
        Equals = 2,
    }

    public string settingsID = ""; // the name of a property of the settings manager
    public EvalOperator settingsOperator = EvalOperator.Equals;
    public string settingsValue = "";

    Func<bool>? holds;

    public override void UpdateActiveState() => SceneObject.Active = holds?.Invoke() ?? true;

    protected override void OnStart()
    {
        holds = BuildTest();
        AddActivator();
    }

    protected override void OnDestroyed() => RemoveActivator();

    Func<bool>? BuildTest()
    {
        if (
            Setting<bool>() is { } isOn
            && settingsOperator == EvalOperator.Equals
            && bool.TryParse(settingsValue, out var wanted)
        )
            return () => isOn() == wanted;
        // A bool setting with GreaterThan also gets here and finds no float getter, so there is no
        // test and the object stays shown.
        if (
            Setting<float>() is not { } value
            || !float.TryParse(settingsValue, CultureInfo.InvariantCulture, out var limit)
        )
            return null;
        return settingsOperator switch
        {
            EvalOperator.GreaterThan => () => value() > limit,
            EvalOperator.LessThan => () => value() < limit,
            _ => () => value() == limit,
        };
    }

    /// <summary>
    /// The type must match exactly: an int property yields null for float, and so no test.
    /// </summary>
    Func<T>? Setting<T>() =>
        typeof(SettingsManager).GetProperty(settingsID)?.GetMethod is { } read && read.ReturnType == typeof(T)
            ? read.CreateDelegate<Func<T>>(read.IsStatic ? null : SettingsManager.Instance)
            : null;
}
