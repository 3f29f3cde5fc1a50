namespace Vaskel;

/// <summary>A colour that is laid over a particle's own, by its age or its speed.</summary>
public sealed class ParticleColour : ParticleModule
{
    public MinMaxGradient color = Colour.White;
    public Vector2 range = new(0, 1); // speeds at the two ends of the gradient
}
