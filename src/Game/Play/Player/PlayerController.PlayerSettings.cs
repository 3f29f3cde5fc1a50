public sealed partial class PlayerController
{
    /// <summary>The settings of aim and scope. Most of them come from the server's constants.</summary>
    public sealed partial class PlayerSettings
    {
        public float baseFOV = 34;
        public float aimTouchDamping = 0.4f; // share of the way to the finger that the aim moves in each frame
        public float aimSensitivityMin = 0.75f; // picture heights that the view moves for a drag over the whole height
        public float aimSensitivityMid = 3.875f;
        public float aimSensitivityMax = 7;
        public float pinchZoomSensitivityMin = 0.16f;
        public float pinchZoomSensitivityMid = 1;
        public float pinchZoomSensitivityMax = 1.5f;
        public float pinchZoomSensitivityPadMin = 0.16f;
        public float pinchZoomSensitivityPadMid = 1;
        public float pinchZoomSensitivityPadMax = 1.5f;
        public float sightsZoomBlendTime = 0.2f; // seconds to raise the weapon from the hip to the eye
        public float sightsZoomTargetBlendTime = 0.1f; // seconds for the scope's whole zoom range
        public float weaponDamageOutOfRangeScalar = 0.5f;
        public float pinchZoomMinScaleThreshold = 0.001f;
        public float pinchZoomOnOffThreshold = 0.35f;
        public float lissAngleA = 5; // up-and-down sways for each <see cref="lissAngleB"/> sideways ones
        public float lissAngleB = 4;
        public float lissDeltaScalar = 0.01f; // how fast the pattern of the sway changes
        public float aimRaycastDistance = 50; // metres to the point that a shot at nothing is aimed at

        /// <summary>Called whenever a player appears, since a restart may have brought other constants.</summary>
        public void Initialise()
        {
            baseFOV = Constants.playerSettings_baseFOV;
            aimTouchDamping = Constants.playerSettings_aimTouchDamping;
            aimSensitivityMin = Constants.playerSettings_aimSensitivityMin;
            aimSensitivityMid = Constants.playerSettings_aimSensitivityMid;
            aimSensitivityMax = Constants.playerSettings_aimSensitivityMax;
            pinchZoomSensitivityMin = Constants.playerSettings_pinchZoomSensitivityMin;
            pinchZoomSensitivityMid = Constants.playerSettings_pinchZoomSensitivityMid;
            pinchZoomSensitivityMax = Constants.playerSettings_pinchZoomSensitivityMax;
            pinchZoomSensitivityPadMin = Constants.playerSettings_pinchZoomSensitivityPadMin;
            pinchZoomSensitivityPadMid = Constants.playerSettings_pinchZoomSensitivityPadMid;
            pinchZoomSensitivityPadMax = Constants.playerSettings_pinchZoomSensitivityPadMax;
            sightsZoomBlendTime = Constants.playerSettings_sightsZoomBlendTime;
            sightsZoomTargetBlendTime = Constants.playerSettings_sightsZoomTargetBlendTime;
            weaponDamageOutOfRangeScalar = Constants.playerSettings_weaponDamageOutOfRangeScalar;
        }

        public float AimGain() => ByOption(aimSensitivityMin, aimSensitivityMid, aimSensitivityMax);

        public float PinchGain(bool phone) =>
            phone
                ? ByOption(pinchZoomSensitivityMin, pinchZoomSensitivityMid, pinchZoomSensitivityMax)
                : ByOption(pinchZoomSensitivityPadMin, pinchZoomSensitivityPadMid, pinchZoomSensitivityPadMax);

        static float ByOption(float min, float mid, float max)
        {
            var option = 2 * SettingsManager.Instance.TouchSensitivity;
            return option < 1 ? Blend.Linear(min, mid, option) : Blend.Linear(mid, max, option - 1);
        }
    }
}
