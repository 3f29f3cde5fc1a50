using Ulvar;

namespace Vaskel.Content;

public static partial class Build
{
    /// <summary>
    /// Gives the object a timeline. Put it after the parts that it animates; all its times are seconds from its start.
    /// </summary>
    public static Part Timeline(float seconds, params TimelinePart[] parts) => Timeline(seconds, plays: null, parts);

    /// <param name="plays">The range that begins when the object is switched on; null to play everything.</param>
    public static Part Timeline(float seconds, string? plays, params TimelinePart[] parts) =>
        new TimelineFitting(seconds, plays, parts);

    sealed class TimelineFitting(float seconds, string? plays, TimelinePart[] parts) : Part
    {
        internal override void AddTo(Assembly assembly, in Matrix4x4 place) =>
            Content.Timeline.AddTo(assembly.Object, seconds, plays, parts);
    }
}
