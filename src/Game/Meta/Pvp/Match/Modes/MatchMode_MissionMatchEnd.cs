public sealed partial class PVPMatch
{
    /// <summary>The match is decided: shows the last shot, and then ends the mission.</summary>
    public sealed class MatchMode_MissionMatchEnd : MatchLogicMode
    {
        // A film that is broken off doesn't report that it has been seen.
        static readonly TimeSpan LongestFilm = TimeSpan.FromSeconds(15);

        DateTime modeStartTime;

        public override void Begin(int prevMode) => modeStartTime = WallClock.UtcNow;

        public override void Update()
        {
            var isFilmed = pvpMatch.matchReplicaCompletionShot;
            if (isFilmed)
                Hud.HideSnipedHUD();
            if (WallClock.UtcNow - modeStartTime > (isFilmed ? LongestFilm : 2 * PushPeriod))
                pvpMatch.EndMission();
        }
    }
}
