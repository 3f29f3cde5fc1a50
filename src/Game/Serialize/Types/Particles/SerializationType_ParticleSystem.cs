/*
 * Writes the main module without conditions and the others only while they are enabled, each as a
 * record under its own key. On reading, Begin prepares the system before RecordForm goes through
 * the document's keys, so a module without a key keeps the state that Begin left.
 */
using System.Linq.Expressions;

namespace Ulvar;

/// <summary>A particle system with its enabled modules. Its bursts and collisions aren't stored.</summary>
sealed partial class SerializationType_ParticleSystem : RecordForm<ParticleSystem>
{
    public SerializationType_ParticleSystem()
    {
        Key("ars", system => system.useAutoRandomSeed);
        Key("main", system => system.main, form: Main);
        Module("emission", system => system.emission, Emission);
        Module("shape", system => system.shape, Shape);
        Module("velocityOverLifetime", system => system.velocityOverLifetime, Velocity);
        Module("limitVelocityOverLifetime", system => system.limitVelocityOverLifetime, SpeedLimit);
        Module("inheritVelocity", system => system.inheritVelocity, Inheritance);
        Module("forceOverLifetime", system => system.forceOverLifetime, Force);
        Module("colorOverLifetime", system => system.colorOverLifetime, Tint);
        Module("colorBySpeed", system => system.colorBySpeed, TintBySpeed);
        Module("sizeOverLifetime", system => system.sizeOverLifetime, Size);
        Module("sizeBySpeed", system => system.sizeBySpeed, Size);
        Module("rotationOverLifetime", system => system.rotationOverLifetime, Turn);
        Module("rotationBySpeed", system => system.rotationBySpeed, TurnBySpeed);
        Module("externalForces", system => system.externalForces, Wind);
        Module("noise", system => system.noise, Noise);
        Module("textureSheetAnimation", system => system.textureSheetAnimation, Sheet);
        Module("lights", system => system.lights, Lights);
        Module("trails", system => system.trails, Trails);
    }

    // A new system has these two modules enabled, and a document leaves disabled modules out.
    protected override ParticleSystem Begin(SceneReader reader, object? current)
    {
        var system = base.Begin(reader, current);
        // This has to come before the keys are read: a stored module brings its own "e" and
        // replaces the disabled one. Done afterwards, it would switch off what was just read.
        system.emission.enabled = system.shape.enabled = false;
        return system;
    }

    /// <summary>
    /// For a key with its own form, RecordForm passes no current value, so a module is read into a
    /// new one and then assigned. The member therefore has to be settable.
    /// </summary>
    void Module<T>(string key, Expression<Func<ParticleSystem, T>> member, RecordForm<T> form)
        where T : ParticleModule
    {
        var path = new MemberPath(member);
        // A null module fails this pattern just as a disabled one does, and its key is left out.
        Key(key, member, system => path.Get(system) is T { enabled: true }, form);
    }
}
