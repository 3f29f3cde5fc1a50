namespace Vaskel;

/// <summary>Whether a falling body is kept from passing through things in a single step.</summary>
public enum CollisionDetection
{
    /// <summary>It only meets what it stands in after a step: enough for what is slow or thick.</summary>
    Discrete,

    /// <summary>Its middle never gets through a surface that doesn't fall itself, however fast it is.</summary>
    Continuous,
}
