/// <summary>Draws its object's particles to a target, where each arrives at the end of its life.</summary>
public sealed class ParticlePositionAttractor : ScriptComponent
{
    public SceneObject? targetGO;
    public bool simple; // particles arrive a little early
    public bool linear; // each particle moves evenly along a straight line from where it appeared

    // Keyed by the particles' seeds. The two maps swap in every frame, which drops the dead particles.
    Dictionary<uint, Vector3> particleInitialPositionMap = [];
    Dictionary<uint, Vector3> stillAlive = [];

    protected override void OnFrame()
    {
        if (Get<ParticleSystem>() is not { } ps || !targetGO.Alive())
            return;
        var target = targetGO.Transform.Position - Transform.Position;
        foreach (ref var particle in ps.Particles)
        {
            particle.Position = linear
                ? Blend.Linear(target, Birthplace(particle), particle.RemainingLifetime / particle.StartLifetime)
                : Blend.Linear(target, particle.Position, particle.RemainingLifetime + (simple ? -0.1f : 0.2f));
        }
        (particleInitialPositionMap, stillAlive) = (stillAlive, particleInitialPositionMap);
        stillAlive.Clear();
    }

    Vector3 Birthplace(in Particle particle) =>
        stillAlive[particle.Seed] = particleInitialPositionMap.GetValueOrDefault(particle.Seed, particle.Position);
}
