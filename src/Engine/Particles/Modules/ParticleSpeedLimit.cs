namespace Vaskel;

/// <summary>Slows down particles that are too fast, as air does.</summary>
public sealed class ParticleSpeedLimit : ParticleModule
{
    public MinMaxCurve limitX = 1; // metres a second; for the speed as a whole unless the axes are separate
    public MinMaxCurve limitY = 1;
    public MinMaxCurve limitZ = 1;
    public bool separateAxes;
    public float dampen; // share of the excess that is lost in a sixtieth of a second
    public ParticleSpace space;
}
