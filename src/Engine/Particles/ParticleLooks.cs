using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>
/// How a system's particles look now. If many differ only in their age, each age's looks are worked out once.
/// </summary>
readonly ref struct ParticleLooks
{
    public const int Steps = 256;

    readonly ParticleSystem system;
    readonly ReadOnlySpan<AtAge> byAge;

    /// <param name="room">Has room for <see cref="Steps"/> ages.</param>
    public ParticleLooks(ParticleSystem system, Span<AtAge> room)
    {
        this.system = system;
        if (system.Particles.Length < Steps || !system.LooksGoByAge)
            return;
        var particle = new Particle
        {
            StartLifetime = Steps - 1,
            StartColour = Colour.White,
            StartSize = Vector3.One,
        };
        for (var i = 0; i < Steps; i++)
        {
            particle.RemainingLifetime = Steps - 1 - i;
            room[i] = new AtAge(Parts(system.ColourOf(particle)), system.SizeOf(particle).X);
        }
        byAge = room;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Find(in Particle particle, out Vector4 colour, out Vector3 size)
    {
        if (byAge.IsEmpty)
        {
            colour = Parts(system.ColourOf(particle));
            size = system.SizeOf(particle);
            return;
        }
        ref readonly var look = ref byAge[(int)(particle.Age * (Steps - 1) + 0.5f)];
        colour = Parts(particle.StartColour) * look.Colour;
        size = particle.StartSize * look.Size;
    }

    static Vector4 Parts(Colour colour) => Unsafe.BitCast<Colour, Vector4>(colour);

    /// <summary>How age changes a particle's initial colour and size.</summary>
    public readonly record struct AtAge(Vector4 Colour, float Size);
}
