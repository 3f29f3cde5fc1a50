/*
 * Tints a particle's own colour by its age and then its speed, by multiplication. With at least
 * 256 particles and a plain age gradient, the constructor fills the caller's room with 256 steps,
 * which Of looks up; otherwise byAge stays empty and Of evaluates the gradient for each particle.
 */
using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>What colours a system's particles have now. Where many share a gradient, it is worked out once for all.</summary>
readonly ref struct ParticleColours
{
    public const int Steps = 256;

    readonly ParticleSystem system;
    readonly ReadOnlySpan<Colour> byAge;

    /// <param name="room">For <see cref="Steps"/> colours.</param>
    public ParticleColours(ParticleSystem system, Span<Colour> room)
    {
        this.system = system;
        var fade = system.colorOverLifetime;
        if (!fade.enabled || fade.color.Mode != MinMaxGradientMode.Gradient || system.Particles.Length < Steps)
            return;
        for (var i = 0; i < Steps; i++)
            room[i] = fade.color.Evaluate(i / (Steps - 1f));
        byAge = room;
    }

    public Colour Of(in Particle particle)
    {
        var colour = particle.StartColour;
        // Adding 0.5 rounds to the nearest step: age 0.5 gives 128, and age 1 gives 255, the last
        // one.
        if (!byAge.IsEmpty)
            colour = Mix(colour, byAge[(int)(particle.Age * (Steps - 1) + 0.5f)]);
        else if (system.colorOverLifetime.enabled)
            colour = Mix(colour, system.colorOverLifetime.color.Evaluate(particle.Age, particle.Share(21)));
        if (!system.colorBySpeed.enabled)
            return colour;
        var speed = ParticleSystem.ShareOfSpeed(particle, system.colorBySpeed.range);
        return Mix(colour, system.colorBySpeed.color.Evaluate(speed, particle.Share(22)));
    }

    /// <summary>
    /// Multiplies all four components at once; BitCast requires both types to have the same size.
    /// </summary>
    static Colour Mix(Colour a, Colour b) =>
        Unsafe.BitCast<Vector4, Colour>(Unsafe.BitCast<Colour, Vector4>(a) * Unsafe.BitCast<Colour, Vector4>(b));
}
