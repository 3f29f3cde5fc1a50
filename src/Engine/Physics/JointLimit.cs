namespace Vaskel;

/// <summary>How far a joint turns in one direction.</summary>
public struct JointLimit
{
    public float limit; // degrees
    public float bounciness; // kept for content; joints stop softly here and don't bounce
    public float contactDistance; // kept for content as well

    public JointLimit(float limit) => this.limit = limit;
}
