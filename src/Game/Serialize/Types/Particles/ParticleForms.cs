using System.Linq.Expressions;

namespace Ulvar;

/// <summary>Adds the keys that only the modules of a particle system have.</summary>
static class ParticleForms
{
    /// <summary>Adds a curve, followed by its multiplier under the same key with an "m".</summary>
    public static RecordForm<T> Curve<T>(this RecordForm<T> form, string key, Expression<Func<T, MinMaxCurve>> member)
        where T : class
    {
        var path = new MemberPath(member);
        return form.Key(key, member).Derived(key + "m", module => CurveOf(module).Scale, Scale);

        MinMaxCurve CurveOf(T module) => (MinMaxCurve)path.Get(module)!;

        // Scaling the curve by the value that it already has would round its lower bound.
        void Scale(T module, float scale)
        {
            if (CurveOf(module).Scale != scale)
                path.Set(module, CurveOf(module) with { Scale = scale });
        }
    }

    public static RecordForm<T> Switch<T>(this RecordForm<T> form)
        where T : ParticleModule => form.Key("e", module => module.enabled);

    public static RecordForm<ParticleAxes> Axes(this RecordForm<ParticleAxes> form) =>
        form.Curve("x", module => module.x).Curve("y", module => module.y).Curve("z", module => module.z);

    public static RecordForm<ParticleDrive> Axes(this RecordForm<ParticleDrive> form) =>
        form.Key("s", module => module.space)
            .Curve("x", module => module.x)
            .Curve("y", module => module.y)
            .Curve("z", module => module.z);
}
