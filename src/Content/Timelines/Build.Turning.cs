using Ulvar;

namespace Vaskel.Content;

public static partial class Build
{
    /// <summary>Turns a child of the object round and round. Put it after the child.</summary>
    /// <param name="axis">One of the child's own axes.</param>
    public static Part Turning(string child, Vector3 axis, float secondsARound)
    {
        const string range = "Turn";
        var round = axis * 360;
        // Of three rounds, the middle one has an even speed from end to end.
        return Timeline(
            secondsARound * 3,
            plays: range,
            Content
                .Timeline.Track(child)
                .Angles(
                    (0, default),
                    (secondsARound, round),
                    (secondsARound * 2, round * 2),
                    (secondsARound * 3, round * 3)
                ),
            Content.Timeline.Range(range, secondsARound, secondsARound * 2, TimelineRange.EndAction.Loop)
        );
    }
}
