namespace Vaskel;

/// <summary>What the bodies of a <see cref="Puppet"/> do.</summary>
public enum PuppetMode
{
    /// <summary>They follow the animation while the character lives, and fall when it dies.</summary>
    Active = 0,

    /// <summary>They follow the animation.</summary>
    Kinematic = 1,

    /// <summary>They are gone, and cost nothing.</summary>
    Disabled = 2,
}
