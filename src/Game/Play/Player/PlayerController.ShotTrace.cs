public sealed partial class PlayerController
{
    // For developers: shows the paths of the last shot's blasts.
    public sealed partial class PlayerSettings
    {
        readonly List<(Vector3 Start, Vector3 End)> shotTrace = [];
        bool showShotTrace;
        float shotTraceSphereTimer;

        public static bool GetShowShotTrace() => playerSettings.showShotTrace;

        public static void SetShowShotTrace(bool show) => playerSettings.showShotTrace = show;

        /// <summary>The first blast of a shot replaces the previous shot.</summary>
        public static void LogShotTrace(int blastIndex, Vector3 startPos, Vector3 endPos)
        {
            if (!GetShowShotTrace())
                return;
            if (blastIndex == 0)
                playerSettings.shotTrace.Clear();
            playerSettings.shotTrace.Add((startPos, endPos));
        }

        /// <summary>Draws one frame. Once a second, a star as wide as the weapon's cast runs along each line.</summary>
        public static void RenderShotTrace()
        {
            if (!GetShowShotTrace())
                return;
            var green = new Colour(0, 1, 0);
            var radius = GetActivePlayer()?.GetWeapon()?.GetWeaponStats()?.raycastRadius ?? 0;
            var share = playerSettings.shotTraceSphereTimer = (playerSettings.shotTraceSphereTimer + Time.Delta) % 1;
            foreach (var (start, end) in playerSettings.shotTrace)
            {
                DebugLines.Add(start, end, green);
                var centre = Blend.Linear(start, end, share);
                foreach (
                    var axis in radius > 0 ? [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ] : ReadOnlySpan<Vector3>.Empty
                )
                    DebugLines.Add(centre - axis * radius, centre + axis * radius, green);
            }
        }
    }
}
