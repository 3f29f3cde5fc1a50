namespace Vaskel;

/// <summary>The part of one clip that a layer plays in one frame.</summary>
/// <param name="Before">The normalised time at the start of the frame.</param>
/// <param name="Leads">Whether no other clip of the same state weighs more.</param>
readonly record struct PlayedClip(ClipLinks Links, double Before, double Time, float Weight, bool Leads)
{
    public AnimationClip Clip => Links.Clip;

    public float Phase => Clip.PhaseAt(Time);

    /// <summary>Whether the clip passed a phase in this frame.</summary>
    public bool Reached(float phase)
    {
        var loop = Clip.Loops ? Math.Max(0, Math.Ceiling(Before - phase)) : 0;
        return loop + phase >= Before && loop + phase < Time;
    }
}
