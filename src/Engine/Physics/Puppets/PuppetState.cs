namespace Vaskel;

/// <summary>Whether the character of a <see cref="Puppet"/> is alive.</summary>
public enum PuppetState
{
    Alive,
    Dead,

    /// <summary>Dead and at rest.</summary>
    Frozen,
}
