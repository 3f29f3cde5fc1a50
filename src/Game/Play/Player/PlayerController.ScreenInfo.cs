public sealed partial class PlayerController
{
    /// <summary>The size of the picture, and whether it is phone-sized.</summary>
    public sealed class ScreenInfo
    {
        const float UnknownDiagonal = 4;

        public Vector2 size; // pixels
        public float diagonalInches;
        public bool sizePhone = true;

        public void Update()
        {
            var now = new Vector2(Screen.Width, Screen.Height);
            // An empty picture keeps the last good values, and an unchanged one skips the work, so
            // a change of Dpi alone goes unnoticed.
            if (now.Equals(size) || now.X == 0 || now.Y == 0)
                return;
            size = now;
            // With a scalar of 1, 1600 by 1200 pixels at 400 dpi give 2000 / 400 = 5 inches.
            diagonalInches =
                Screen.Dpi > 0 ? size.Length() * DeviceSettings.screenResolutionScalar / Screen.Dpi : UnknownDiagonal;
            sizePhone = diagonalInches < Constants.playerSettings_padMinDiagonalInches;
        }
    }
}
