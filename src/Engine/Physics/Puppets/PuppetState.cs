namespace Vaskel;

/// <summary>Whether the character of a <see cref="Puppet"/> lives.</summary>
public enum PuppetState
{
    Alive,
    Dead,

    /// <summary>Dead, and come to rest.</summary>
    Frozen,
}
