namespace Vaskel;

/// <summary>What the bodies of a <see cref="Puppet"/> do.</summary>
public enum PuppetMode
{
    /// <summary>The bodies follow the animation while the character lives, and fall when it dies.</summary>
    Active = 0,

    /// <summary>The bodies always follow the animation.</summary>
    Kinematic = 1,

    /// <summary>The bodies are switched off, and cost nothing.</summary>
    Disabled = 2,
}
