namespace Vaskel;

/// <summary>How far a falling body is kept from passing through things within a single step.</summary>
public enum CollisionDetection
{
    /// <summary>Only detects what the body overlaps after a step: enough for slow or thick things.</summary>
    Discrete,

    /// <summary>The body's centre never passes a surface that doesn't fall itself, however fast the body is.</summary>
    Continuous,
}
