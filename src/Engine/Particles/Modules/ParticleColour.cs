namespace Vaskel;

/// <summary>A colour that multiplies a particle's own, by its age or speed.</summary>
public sealed class ParticleColour : ParticleModule
{
    public MinMaxGradient color = Colour.White;
    public Vector2 range = new(0, 1); // speeds at the two ends of the gradient
}
