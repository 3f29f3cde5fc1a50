/*
 * Decides when particles are born and what they start with. Begin resets the debts and the random
 * numbers, then Emit runs once per simulation step and moves the clock, which is negative during
 * the start delay. EmitBetween turns rates and travelled distance into whole particles, EmitBursts
 * adds those with a set time, and both hand over to Add, which fills one slot. Random numbers come
 * from one sequence, so the order of the draws decides what a fixed seed plays.
 */
namespace Vaskel;

// How particles appear.
public sealed partial class ParticleSystem
{
    float owed; // particles, including fractions
    float distanceOwed;
    Vector3 lastPosition;

    /// <summary>The length of one round, in seconds. Content may set 0.</summary>
    float Duration => MathF.Max(main.duration, 0.01f);

    void Begin()
    {
        emitting = true;
        begunFrame = Vaskel.Time.FrameCount;
        chance = new ParticleChance(useAutoRandomSeed ? (uint)++automaticSeed : (uint)randomSeed);
        owed = distanceOwed = gustsMoved = 0;
        lastPosition = Transform.Position;
        // A system stopped in mid-round resumes there. Outside a round, a new one begins with its
        // delay as negative time.
        if (time <= 0 || time >= Duration)
            time = -main.startDelay.Evaluate(0, chance.Next());
        // Simulate multiplies by the speed, so it is divided out here: a 5 s round at speed 2 asks
        // for 2.5 s.
        if (main is { prewarm: true, looping: true } && count == 0)
            Simulate(Duration / MathF.Max(main.simulationSpeed, 0.001f));
    }

    /// <summary>Emits the particles due in a step of time, each where and when its turn comes.</summary>
    void Emit(float seconds)
    {
        var from = time;
        time += seconds;
        if (time <= 0)
            return;
        if (emission.enabled)
            EmitBetween(from, MathF.Min(time, Duration), seconds);
        if (time < Duration)
            return;
        if (!main.looping)
        {
            // The clock stays past the end, so that the next Begin starts a new round.
            emitting = false;
            return;
        }
        // A 5 s round going from 4.98 to 5.02 continues at 0.02. Only bursts remain to be done
        // there, as EmitBetween has counted the rates for the full step.
        time %= Duration;
        if (emission.enabled)
            EmitBursts(0, time);
    }

    void EmitBetween(float from, float to, float seconds)
    {
        var share = MathF.Max(from, 0) / Duration;
        // Excludes the delay before the first round, and any time after the last one.
        var running = seconds + MathF.Min(from, 0) - (main.looping ? 0 : time - to);
        owed += emission.rateOverTime.Evaluate(share, chance.Next()) * running;
        distanceOwed +=
            emission.rateOverDistance.Evaluate(share, chance.Next())
            * Vector3.Distance(Transform.Position, lastPosition);
        // Fractions carry over: 10 per second in steps of 0.04 s owes 0.4, 0.8, then 1.2, which
        // emits one and keeps 0.2. What maxParticles turns away isn't made up for later.
        var due = (int)owed + (int)distanceOwed;
        owed -= (int)owed;
        distanceOwed -= (int)distanceOwed;
        for (var i = 0; i < due && count < main.maxParticles; i++)
            Add(seconds, late: (i + 0.5f) / due);
        EmitBursts(from, to);
    }

    /// <summary>
    /// The start counts and the end doesn't, so a burst on the border of two steps fires once.
    /// </summary>
    void EmitBursts(float from, float to)
    {
        foreach (var burst in emission.bursts)
        {
            if (burst.time < from || burst.time >= to)
                continue;
            var due = chance.Between(burst.minCount, burst.maxCount);
            for (var i = 0; i < due && count < main.maxParticles; i++)
                Add(0, late: 1);
        }
    }

    /// <param name="late">When it appears within the step, from 0 to 1; it has lived for the rest.</param>
    void Add(float seconds, float late)
    {
        // Resizing replaces the array, so it must come before the reference to the slot is taken.
        if (count == particles.Length)
            Array.Resize(ref particles, Math.Max(16, count * 2));
        ref var particle = ref particles[count++];
        var share = Time / Duration;
        var (place, direction) = shape.enabled ? shape.Pick(ref chance) : (Vector3.Zero, Vector3.UnitZ);
        particle = default;
        particle.Seed = chance.NextSeed();
        particle.StartLifetime = MathF.Max(0.001f, main.startLifetime.Evaluate(share, chance.Next()));
        particle.RemainingLifetime = particle.StartLifetime;
        particle.StartColour = main.startColor.Evaluate(share, chance.Next());
        particle.StartSize = StartSize(share);
        particle.Rotation = StartRotation(share);
        if (shape is { enabled: true, alignToDirection: true })
            particle.Rotation += Rotation.Looking(direction).ToEulerAngles();
        var speed = main.startSpeed.Evaluate(share, chance.Next());

        var frame = Frame;
        var home = HomeFrame;
        var shapeScale = main.scalingMode == ParticleScaling.Shape ? Transform.WorldScale : home.Scale;
        var world = home.Origin + Vector3.Transform(place * shapeScale, home.Turn);
        if (main.simulationSpace != ParticleSpace.Local)
            world += (lastPosition - home.Origin) * (1 - late); // where the object was at that time
        particle.Position = frame.PointFromWorld(world);
        particle.Velocity = frame.DirectionFromWorld(home.DirectionToWorld(direction * speed));
        // WorldSize multiplies by the frame's scale again, so it is divided out here.
        particle.StartSize = ParticleFrame.Divide(particle.StartSize * home.Scale, frame.Scale);
        if (inheritVelocity is { enabled: true, mode: ParticleInheritanceMode.Initial })
            particle.Velocity +=
                ObjectVelocity(frame) * inheritVelocity.curve.Evaluate(0, particle.Share(ParticleTrait.Inheritance));

        var lived = seconds * (1 - late);
        particle.Position += particle.Velocity * lived;
        // Capped at half the lifetime, so that a short-lived particle isn't used up at birth.
        particle.RemainingLifetime -= MathF.Min(lived, particle.StartLifetime / 2);
    }

    Vector3 StartSize(float share)
    {
        var x = main.startSizeX.Evaluate(share, chance.Next());
        return main.startSize3D
            ? new Vector3(
                x,
                main.startSizeY.Evaluate(share, chance.Next()),
                main.startSizeZ.Evaluate(share, chance.Next())
            )
            : new Vector3(x);
    }

    Vector3 StartRotation(float share)
    {
        // Z is drawn first, then X and Y; another order would change what a seed plays.
        var z = main.startRotationZ.Evaluate(share, chance.Next());
        return main.startRotation3D
            ? new Vector3(
                main.startRotationX.Evaluate(share, chance.Next()),
                main.startRotationY.Evaluate(share, chance.Next()),
                z
            )
            : new Vector3(0, 0, z);
    }
}
