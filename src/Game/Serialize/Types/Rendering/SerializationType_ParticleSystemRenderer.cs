/*
 * Stores the settings under short keys without conditions, and reading fills the renderer that it
 * is given, so a missing key leaves its setting alone.
 */
namespace Ulvar;

/// <summary>How the particles of a system are drawn.</summary>
sealed class SerializationType_ParticleSystemRenderer : RecordForm<ParticleRenderer>
{
    public SerializationType_ParticleSystemRenderer()
    {
        Key("al", renderer => renderer.alignment);
        Key("cvs", renderer => renderer.cameraVelocityScale);
        Key("ls", renderer => renderer.lengthScale);
        Key("maxps", renderer => renderer.maxParticleSize);
        // One material without slots, unlike the list that a mesh renderer has under the same key.
        Key("mat", renderer => renderer.SharedMaterial);
        Key("minps", renderer => renderer.minParticleSize);
        Key("nd", renderer => renderer.normalDirection);
        Key("p", renderer => renderer.pivot);
        Key("rm", renderer => renderer.renderMode);
        Key("sf", renderer => renderer.sortingFudge);
        Key("sm", renderer => renderer.sortMode);
        Key("tm", renderer => renderer.trailMaterial);
        Key("vs", renderer => renderer.velocityScale);
    }
}
