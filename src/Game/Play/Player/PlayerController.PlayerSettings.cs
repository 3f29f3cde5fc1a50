public sealed partial class PlayerController
{
    /// <summary>The tuning of aim and scope. Most of it comes from the server's constants.</summary>
    public sealed partial class PlayerSettings
    {
        public float baseFOV = 34;
        public float aimTouchDamping = 0.4f; // share of the way to the finger that the aim goes in a frame
        public float aimSensitivityMin = 0.75f; // pictures that the view moves for a drag over the whole height
        public float aimSensitivityMid = 3.875f;
        public float aimSensitivityMax = 7;
        public float pinchZoomSensitivityMin = 0.16f;
        public float pinchZoomSensitivityMid = 1;
        public float pinchZoomSensitivityMax = 1.5f;
        public float pinchZoomSensitivityPadMin = 0.16f;
        public float pinchZoomSensitivityPadMid = 1;
        public float pinchZoomSensitivityPadMax = 1.5f;
        public float sightsZoomBlendTime = 0.2f; // seconds from the hip to the eye
        public float sightsZoomTargetBlendTime = 0.1f; // seconds through the whole range of the scope
        public float weaponDamageOutOfRangeScalar = 0.5f;
        public float pinchZoomMinScaleThreshold = 0.001f;
        public float pinchZoomOnOffThreshold = 0.35f;
        public float lissAngleA = 5; // rounds of the sway up and down, for so many from side to side
        public float lissAngleB = 4;
        public float lissDeltaScalar = 0.01f; // how fast the figure of the sway changes
        public float aimRaycastDistance = 50; // metres to where a shot into the blue is aimed

        /// <summary>Whenever a player appears, since a boot may have brought other constants.</summary>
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
