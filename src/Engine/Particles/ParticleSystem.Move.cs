/*
 * Advances the particles through time. Simulate scales the time it is given, measures the object's
 * velocity and cuts the time into short steps; each removes the expired, moves the rest, emits new
 * ones and updates the trails. Move lets the enabled modules change velocities or positions first,
 * then applies gravity and movement, and handles collisions last. Particles are kept in the space
 * that Frame gives, so world values and module directions are converted before use.
 */
namespace Vaskel;

// What happens to particles while they live.
public sealed partial class ParticleSystem
{
    const float LongestStep = 1 / 25f; // seconds; longer frames are divided, so that no part of a curve is skipped
    const float FirstMoment = 0.001f; // seconds
    const float LongestLeap = 600; // seconds; the most that one call simulates
    const float Gravity = 9.81f;
    const int MostRays = 300; // rays per step
    const int MostOctaves = 8; // of noise; finer ones can't be seen

    Vector3 objectVelocity; // in the world
    float gustsMoved; // metres

    /// <summary>The space that particles live in.</summary>
    internal ParticleFrame Frame =>
        main.simulationSpace switch
        {
            ParticleSpace.Local => HomeFrame,
            ParticleSpace.Custom when main.customSimulationSpace.Alive() => new(
                main.customSimulationSpace.Position,
                main.customSimulationSpace.Rotation,
                Vector3.One
            ),
            _ => ParticleFrame.World,
        };

    /// <summary>The space that particles are emitted in.</summary>
    ParticleFrame HomeFrame =>
        new(
            Transform.Position,
            Transform.Rotation,
            main.scalingMode switch
            {
                ParticleScaling.Hierarchy => Transform.WorldScale,
                ParticleScaling.Local => Transform.LocalScale,
                _ => Vector3.One,
            }
        );

    Vector3 ObjectVelocity(in ParticleFrame frame) => frame.DirectionFromWorld(objectVelocity);

    void Simulate(float seconds)
    {
        seconds *= main.simulationSpeed;
        // The negated form also catches NaN, which would fail a test for <= 0.
        var timeStands = !(seconds > 0);
        // The object may be placed after the system starts. That isn't movement, nor is a change in no time.
        if (timeStands || begunFrame == Vaskel.Time.FrameCount)
            lastPosition = Transform.Position;
        if (timeStands)
            return;
        Version++;
        objectVelocity = (Transform.Position - lastPosition) / seconds;
        // 0.1 s runs as steps of 0.04, 0.04 and 0.02 s. The tiny limit drops what rounding leaves
        // over.
        for (var left = MathF.Min(seconds, LongestLeap); left > 1e-6f; left -= LongestStep)
        {
            var step = MathF.Min(left, LongestStep);
            RemoveOld(step);
            if (count > 0)
                Move(step, Frame);
            // New particles come after Move because Add has already moved them for their part of
            // the step.
            if (emitting)
                Emit(step);
            if (trails.enabled)
                Tracks.Follow(this, step);
            else
                Tracks.Clear();
            // Set within the loop, so that the object's movement counts in the first step only and
            // isn't emitted for again in the next ones.
            lastPosition = Transform.Position;
        }
    }

    /// <summary>
    /// Closes the gaps in place and keeps the order, oldest first. If slot 1 of 4 expires, 2 and 3
    /// move down and count becomes 3; the stale last slot is cleared by Add on reuse.
    /// </summary>
    void RemoveOld(float seconds)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.RemainingLifetime -= seconds;
            if (particle.RemainingLifetime <= 0)
                continue;
            if (kept != i)
                particles[kept] = particle;
            kept++;
        }
        count = kept;
    }

    /// <summary>
    /// Push and SlowDown change the velocity, which lasts; Carry and Blow shift only the position,
    /// so their effect doesn't build up or count as speed.
    /// </summary>
    void Move(float seconds, in ParticleFrame frame)
    {
        var live = Particles;
        if (forceOverLifetime.enabled)
            Push(live, seconds, frame);
        if (limitVelocityOverLifetime.enabled)
            SlowDown(live, seconds, frame);
        if (velocityOverLifetime.enabled)
            Carry(live, seconds, frame);
        if (noise.enabled)
            Blow(live, seconds);
        if (rotationOverLifetime.enabled || rotationBySpeed.enabled)
            Turn(live, seconds);
        var drift = inheritVelocity is { enabled: true, mode: ParticleInheritanceMode.Current };
        var carried = drift ? ObjectVelocity(frame) * inheritVelocity.curve.Evaluate(Time / Duration) : default;
        var fall = main.gravityModifier.Evaluate(Time / Duration) * Gravity * seconds;
        var pull = frame.DirectionFromWorld(-Vector3.UnitY * fall);
        for (var i = 0; i < live.Length; i++)
        {
            ref var particle = ref live[i];
            // Velocity changes before position, so this step's gravity already acts on the
            // movement.
            particle.Velocity += pull;
            particle.Position += (particle.Velocity + carried) * seconds;
        }
        // Rays are limited to the first 300 particles, which are the oldest; later ones pass
        // through the world.
        if (collision is { enabled: true, type: ParticleCollisionType.Planes })
            Collide(live, frame);
        else if (collision.enabled)
            CollideWithWorld(live[..Math.Min(live.Length, MostRays)], seconds, frame);
    }

    void Push(Span<Particle> live, float seconds, in ParticleFrame frame)
    {
        var way = Between(forceOverLifetime.space, frame);
        for (var i = 0; i < live.Length; i++)
        {
            var force = forceOverLifetime.At(live[i]);
            if (forceOverLifetime.randomized)
                force *= chance.Next();
            live[i].Velocity += Vector3.TransformNormal(force, way) * seconds;
        }
    }

    void Carry(Span<Particle> live, float seconds, in ParticleFrame frame)
    {
        var way = Between(velocityOverLifetime.space, frame);
        for (var i = 0; i < live.Length; i++)
            live[i].Position += Vector3.TransformNormal(velocityOverLifetime.At(live[i]), way) * seconds;
    }

    void SlowDown(Span<Particle> live, float seconds, in ParticleFrame frame)
    {
        var limits = limitVelocityOverLifetime;
        // The share of the excess speed that remains after this step. The dampening is per 1/60 s,
        // so that the step's length hardly matters. With dampen 0.1, a step of 0.04 s leaves
        // 0.9^2.4, about 0.78; with 1, all excess goes at once.
        var left = MathF.Pow(1 - Math.Clamp(limits.dampen, 0, 1), seconds * 60);
        var way = Between(limits.space, frame);
        Matrix4x4.Invert(way, out var back);
        for (var i = 0; i < live.Length; i++)
        {
            ref var particle = ref live[i];
            if (!limits.separateAxes)
            {
                var most = limits.limitX.Evaluate(particle.Age, particle.Share(ParticleTrait.LimitX));
                var speed = particle.Velocity.Length();
                if (speed > most)
                    particle.Velocity *= (most + (speed - most) * left) / speed;
                continue;
            }
            var limit = particle.Evaluate(
                limits.limitX,
                limits.limitY,
                limits.limitZ,
                particle.Age,
                ParticleTrait.LimitX
            );
            // Limits per axis apply in the module's space, so the velocity is taken there and
            // brought back below. -8 against a limit of 5 with half left gives -6.5.
            var velocity = Vector3.TransformNormal(particle.Velocity, back);
            var held = Vector3.Clamp(velocity, -limit, limit);
            particle.Velocity = Vector3.TransformNormal(held + (velocity - held) * left, way);
        }
    }

    /// <summary>Gusts are waves that cross each other, overlaid with finer and weaker ones.</summary>
    void Blow(Span<Particle> live, float seconds)
    {
        gustsMoved += noise.scrollSpeed.Evaluate(Time / Duration) * seconds;
        for (var i = 0; i < live.Length; i++)
        {
            ref var particle = ref live[i];
            var gust = Vector3.Zero;
            // Tau turns waves per unit of length into radians. strongest sums the octaves'
            // weights, the most that one axis of the gust can reach: three with a multiplier of
            // 0.5 give 1.75.
            var (frequency, share, strongest) = (noise.frequency * MathF.Tau, 1f, 0f);
            for (var octave = 0; octave < Math.Min(noise.octaveCount, MostOctaves); octave++)
            {
                var at = (particle.Position + new Vector3(gustsMoved)) * frequency;
                // Each part of the gust depends on the other two coordinates and not its own, so
                // the waves swirl particles rather than gather them.
                gust += share * new Vector3(Wave(at.Y, at.Z), Wave(at.Z + 2, at.X), Wave(at.X + 4, at.Y));
                strongest += share;
                frequency *= noise.octaveScale;
                share *= noise.octaveMultiplier;
            }
            if (noise.remapEnabled && strongest > 0)
                gust = Remapped(gust / strongest, particle);
            // Wider waves push harder: a frequency of 0.5 doubles the gust, and the lower bound
            // caps the gain at 100.
            if (noise.damping)
                gust /= MathF.Max(noise.frequency, 0.01f);
            particle.Position += gust * Strength(particle) * seconds;
        }

        static float Wave(float a, float b) => MathF.Sin(a) * MathF.Cos(b * 0.7f + 1);
    }

    Vector3 Remapped(Vector3 gust, in Particle particle)
    {
        // The curves are read from 0 to 1, so a gust of -0.5 is looked up at 0.25.
        var at = (gust + Vector3.One) / 2;
        var share = particle.Share(ParticleTrait.GustX);
        var x = noise.remapX;
        return new(
            x.Evaluate(at.X, share),
            (noise.separateAxes ? noise.remapY : x).Evaluate(at.Y, share),
            (noise.separateAxes ? noise.remapZ : x).Evaluate(at.Z, share)
        );
    }

    Vector3 Strength(in Particle particle) =>
        noise.separateAxes
            ? particle.Evaluate(noise.strengthX, noise.strengthY, noise.strengthZ, particle.Age, ParticleTrait.GustX)
            : new Vector3(noise.strengthX.Evaluate(particle.Age, particle.Share(ParticleTrait.GustX)));

    void Turn(Span<Particle> live, float seconds)
    {
        for (var i = 0; i < live.Length; i++)
        {
            ref var particle = ref live[i];
            var turn = Vector3.Zero;
            if (rotationOverLifetime.enabled)
                turn += rotationOverLifetime.Turn(particle, particle.Age);
            if (rotationBySpeed.enabled)
                turn += rotationBySpeed.Turn(particle, ShareOfSpeed(particle, rotationBySpeed.range));
            if (particle.Share(ParticleTrait.TurnsBack) < main.randomizeRotationDirection)
                turn = -turn;
            particle.Rotation += turn * seconds;
        }
    }

    void Collide(Span<Particle> live, in ParticleFrame frame)
    {
        foreach (var plane in collision.planes)
        {
            if (!plane.Alive())
                continue;
            var point = frame.PointFromWorld(plane.Position);
            var up = frame.DirectionFromWorld(plane.Up).Normalised();
            for (var i = 0; i < live.Length; i++)
            {
                ref var particle = ref live[i];
                // How far the particle reaches below the plane: with a radius of 0.1 and its
                // middle 0.04 above, 0.06. Planes have no edges here, so a particle anywhere
                // behind one is brought to its front.
                var depth =
                    particle.StartSize.X / 2 * collision.radiusScale - Vector3.Dot(particle.Position - point, up);
                var speed = Vector3.Dot(particle.Velocity, up);
                if (depth <= 0)
                    continue;
                particle.Position += up * depth;
                // A particle already leaving isn't bounced, which would turn it back and cost it
                // lifetime again.
                if (speed < 0)
                    Bounce(ref particle, up, speed);
            }
        }
    }

    void CollideWithWorld(Span<Particle> live, float seconds, in ParticleFrame frame)
    {
        for (var i = 0; i < live.Length; i++)
        {
            ref var particle = ref live[i];
            // Movement has already happened, so the ray starts one step back and reaches half a
            // size past the present place. Moving 0.2 with a radius of 0.05 casts 0.25.
            var way = frame.DirectionToWorld(particle.Velocity) * seconds;
            var half = (frame.Scale * particle.StartSize).X / 2 * collision.radiusScale;
            var now = frame.Origin + frame.DirectionToWorld(particle.Position);
            if (!Physics.RayCast(now - way, way, out var hit, way.Length() + half))
                continue;
            particle.Position = frame.PointFromWorld(hit.Point + hit.Normal * half);
            var up = frame.DirectionFromWorld(hit.Normal).Normalised();
            Bounce(ref particle, up, Vector3.Dot(particle.Velocity, up));
        }
    }

    /// <param name="speed">The speed along the direction that the obstacle faces; negative.</param>
    void Bounce(ref Particle particle, Vector3 up, float speed)
    {
        var bounce = collision.bounce.Evaluate(particle.Age, particle.Share(ParticleTrait.Bounce));
        var dampen = collision.dampen.Evaluate(particle.Age, particle.Share(ParticleTrait.Dampen));
        // Taking away the speed once stops the particle at the surface, and bounce gives back a
        // share: -4 with bounce 0.5 becomes 2. dampen then slows all directions, sliding included.
        particle.Velocity = (particle.Velocity - up * speed * (1 + bounce)) * (1 - dampen);
        var loss = collision.lifetimeLoss.Evaluate(particle.Age, particle.Share(ParticleTrait.LifetimeLoss));
        // This may fall below zero; RemoveOld then removes the particle in the next step, so the
        // span isn't changed while it is walked.
        particle.RemainingLifetime -= loss * particle.StartLifetime;
    }

    /// <summary>Converts directions from a module's space to that of the particles.</summary>
    Matrix4x4 Between(ParticleSpace space, in ParticleFrame frame)
    {
        if (space == main.simulationSpace)
            return Matrix4x4.Identity;
        // Any space but Local counts as the world here. In the product, from is applied first,
        // then back. If the frame can't be inverted, as with a scale of 0, from is used alone.
        var from = space == ParticleSpace.Local ? HomeFrame.ToWorld : Matrix4x4.Identity;
        return Matrix4x4.Invert(frame.ToWorld, out var back) ? from * back : from;
    }

    /// <summary>
    /// With a range of 2 to 6, a speed of 5 gives 0.75. The tiny divisor keeps an empty range from
    /// dividing by zero.
    /// </summary>
    internal static float ShareOfSpeed(in Particle particle, Vector2 range) =>
        Math.Clamp((particle.Velocity.Length() - range.X) / MathF.Max(range.Y - range.X, 1e-6f), 0, 1);
}
