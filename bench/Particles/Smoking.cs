/*
 * Compares a frame of the particle system, from Advance to the written triangles, with a
 * hand-written loop over a copy of the same particles. MakeSmoke sets up a single burst of
 * long-lived particles, and PlainSmoke repeats its settings as constants, so a change to one has
 * to be made in the other too. Both write into the same static vertex and index arrays. Before the
 * timing, the count of live particles and the allocations of a frame are checked, and either can
 * throw.
 */
namespace Vaskel.Bench;

public static class Smoking
{
    const int Count = 2000;
    const float Step = 1 / 60f;
    const int Runs = 30000; // some seconds: the compiler needs that long until it has done all it can

    /// <summary>
    /// Four corners and six indices for each particle, enough for all 2,000 at once.
    /// </summary>
    static readonly Vertex[] vertices = new Vertex[Count * 4];
    static readonly int[] indices = new int[Count * 6];

    /// <summary>
    /// A frame of smoke that rises, grows and fades, up to the triangles, against a plain loop that does the same to
    /// arrays.
    /// </summary>
    public static Result Two_thousand_particles()
    {
        using var engine = new Engine();
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 1, -10);
        var smoke = MakeSmoke();
        var renderer = smoke.SceneObject.Add<ParticleRenderer>();
        renderer.maxParticleSize = 1;
        // A first short step lets the burst at time 0 come out, which the check below relies on.
        smoke.Advance(0.01f);
        if (smoke.Particles.Length != Count)
            throw new InvalidOperationException($"{smoke.Particles.Length} particles live");

        void Frame()
        {
            smoke.Advance(Step);
            renderer.Write(new GeometryRoom(vertices, indices), camera);
        }
        if (Measures.Allocated(Frame) is > 0 and var bytes)
            throw new InvalidOperationException($"A frame of particles allocates {bytes} bytes");
        // Made after the allocation check, so the plain loop starts from the state that the system
        // has reached by then.
        var plain = new PlainSmoke(smoke.Particles);
        return Measures.Compare(Frame, plain.Frame, limit: 1.5, Runs, repeats: 1);
    }

    static ParticleSystem MakeSmoke()
    {
        var smoke = new SceneObject("Smoke").Add<ParticleSystem>();
        smoke.main.simulationSpace = ParticleSpace.World;
        // The 30,000 runs of 1/60 second come to 500 seconds, half of this, so the number of
        // particles stays the same during the measure.
        smoke.main.startLifetime = 1000;
        smoke.main.maxParticles = Count;
        // Negative, so the smoke rises. The plain loop has it as 0.981 upwards, a tenth of 9.81.
        smoke.main.gravityModifier = -0.1f;
        smoke.emission.rateOverTime = 0;
        smoke.emission.bursts = [new(0, Count)];
        smoke.colorOverLifetime.enabled = true;
        smoke.colorOverLifetime.color = new(
            new Gradient { AlphaKeys = [new(0, 0), new(1, 0.2f), new(0.5f, 0.6f), new(0, 1)] }
        );
        smoke.sizeOverLifetime.enabled = true;
        // Grows evenly from 0.5 to 3 times the start size, which the plain loop writes as 0.5 +
        // 2.5 * age.
        smoke.sizeOverLifetime.x = new(1, KeyframeCurve.Linear((0, 0.5f), (1, 3)));
        smoke.Restart();
        return smoke;
    }

    sealed class PlainSmoke(ReadOnlySpan<Particle> source)
    {
        /// <summary>
        /// A copy, so that the plain loop ages its own particles and not those of the system.
        /// </summary>
        readonly Particle[] particles = source.ToArray();

        public void Frame()
        {
            for (var i = 0; i < particles.Length; i++)
            {
                // By reference, so that the new lifetime, velocity and position stay in the array
                // for the next frame.
                ref var particle = ref particles[i];
                particle.RemainingLifetime -= Step;
                particle.Velocity.Y += 0.981f * Step;
                particle.Position += particle.Velocity * Step;

                var age = 1 - particle.RemainingLifetime / particle.StartLifetime;
                // The same keys as the gradient's: up to 1 at age 0.2, down to 0.5 at 0.6 and to 0
                // at 1. Age 0.4 gives 0.75, and age 0.8 gives 0.25.
                var alpha =
                    age < 0.2f ? age / 0.2f
                    : age < 0.6f ? 1 - (age - 0.2f) / 0.4f * 0.5f
                    : 0.5f - (age - 0.6f) / 0.4f * 0.5f;
                var colour = particle.StartColour;
                var packed = Vertex.Pack(colour with { A = colour.A * alpha });
                var half = particle.StartSize.X * (0.5f + 2.5f * age) / 2;
                var (sine, cosine) = MathF.SinCos(particle.Rotation.Z * (MathF.PI / 180));
                // Half the width and half the height of the quad, at right angles to each other
                // and turned by the particle's rotation about Z.
                var across = new Vector3(cosine, sine, 0) * half;
                var along = new Vector3(-sine, cosine, 0) * half;
                var centre = particle.Position;
                vertices[i * 4] = new Vertex(centre - across - along, 0, packed, new(0, 0), default);
                vertices[i * 4 + 1] = new Vertex(centre - across + along, 0, packed, new(0, 1), default);
                vertices[i * 4 + 2] = new Vertex(centre + across + along, 0, packed, new(1, 1), default);
                vertices[i * 4 + 3] = new Vertex(centre + across - along, 0, packed, new(1, 0), default);
                // Two triangles, 0-1-2 and 0-2-3, share a diagonal. The second particle uses
                // vertices 4 to 7.
                indices[i * 6] = i * 4;
                indices[i * 6 + 1] = i * 4 + 1;
                indices[i * 6 + 2] = i * 4 + 2;
                indices[i * 6 + 3] = i * 4;
                indices[i * 6 + 4] = i * 4 + 2;
                indices[i * 6 + 5] = i * 4 + 3;
            }
        }
    }
}
