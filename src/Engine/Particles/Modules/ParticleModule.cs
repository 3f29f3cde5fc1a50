namespace Vaskel;

/// <summary>A group of settings of a <see cref="ParticleSystem"/> that counts only while it is on.</summary>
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
