namespace Vaskel.Content;

/// <summary>The outline of a body that lies along z, at one place.</summary>
/// <param name="At">The section's place along z, in metres.</param>
/// <param name="Middle">How far to the right the section's middle lies.</param>
/// <param name="Square">0 for an oval, 1 for a rectangle.</param>
public readonly record struct Section(
    float At,
    float Width,
    float Low,
    float High,
    float Middle = 0,
    float Square = 0.35f
);
