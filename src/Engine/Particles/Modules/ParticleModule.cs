namespace Vaskel;

/// <summary>A group of settings of a <see cref="ParticleSystem"/> that only applies while it is enabled.</summary>
public abstract class ParticleModule
{
    public bool enabled;
}

/// <summary>The space that positions and directions are measured in.</summary>
public enum ParticleSpace
{
    Local = 0,
    World = 1,
    Custom = 2,
}
