namespace Ulvar;

/// <summary>A number that varies between particles. Its upper value has two keys; the later one counts.</summary>
sealed class SerializationType_MinMaxCurve : RecordForm<MinMaxCurve>
{
    public SerializationType_MinMaxCurve()
    {
        Derived("con", static value => value.ConstantMax, set: null);
        Key("cmin", value => value.ConstantMin);
        Key("cmax", value => value.ConstantMax);
        Key("cmul", value => value.Multiplier);
        Key("cmod", value => value.Mode);
        Derived("ac", static value => value.CurveMax, set: null);
        Key("acmin", value => value.CurveMin);
        Key("acmax", value => value.CurveMax);
    }
}
