namespace Vaskel;

/// <summary>What a layer plays of one clip in one frame.</summary>
/// <param name="Before">The normalised time at the start of the frame.</param>
/// <param name="Leads">Whether no other clip of the same state weighs more.</param>
readonly record struct PlayedClip(ClipLinks Links, double Before, double Time, float Weight, bool Leads)
{
    public AnimationClip Clip => Links.Clip;

    public float Phase => Clip.PhaseAt(Time);

    /// <summary>Whether the clip got to a share of its length in this frame.</summary>
    public bool Reached(float phase)
    {
        var loop = Clip.Loops ? Math.Max(0, Math.Ceiling(Before - phase)) : 0;
        return loop + phase >= Before && loop + phase < Time;
    }
}
