/// <summary>Draws the particles of its object to a target, where each arrives as its life ends.</summary>
public sealed class ParticlePositionAttractor : ScriptComponent
{
    public SceneObject? targetGO;
    public bool simple; // they arrive a little early
    public bool linear; // each goes straight and evenly from where it appeared

    // By the particles' seeds. The two change places every frame, so that the dead are forgotten.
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
