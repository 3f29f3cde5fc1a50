public partial class MetaConsts
{
    public bool pauseMenuSettings_enableBlood = true;
    public bool pauseMenuSettings_forceDisableBlood;
    public string[] pauseMenuSettings_forceDisableBlood_perCountry = [];
    public bool pauseMenuSettings_enablePressureTouchShoot;
    public bool pauseMenuSettings_enablePinchToZoom = true;
    public bool pauseMenuSettings_enableHapticFeedback = true;
    public float pauseMenuSettings_touchSensitivity = 0.5f;
    public float pauseMenuSettings_touchPressureFireSensitivity = 0.7f;
    public float playerSettings_baseFOV = 34; // degrees
    /// <summary>
    /// The limit counts from the middle, so 60 allows a span of 120 degrees.
    /// </summary>
    public float playerSettings_aimPitchAngleLimit = 60; // degrees to either side
    public float playerSettings_aimDirAngleLimit = 95;
    public float playerSettings_aimTouchDamping = 0.4f;
    public float playerSettings_aimSensitivityMin = 0.75f;
    /// <summary>
    /// Halfway between the ends: (0.75 + 7) / 2 = 3.875. A change to either end moves that
    /// midpoint, so this value needs changing too if it is to stay halfway.
    /// </summary>
    public float playerSettings_aimSensitivityMid = 3.875f;
    public float playerSettings_aimSensitivityMax = 7;
    public float playerSettings_padMinDiagonalInches = 7;
    public float playerSettings_pinchZoomSensitivityMin = 0.16f;
    /// <summary>
    /// Not the midpoint of its ends, which would be 0.83: the range below it is 0.84 wide and the
    /// one above it 0.5.
    /// </summary>
    public float playerSettings_pinchZoomSensitivityMid = 1;
    public float playerSettings_pinchZoomSensitivityMax = 1.5f;
    public float playerSettings_pinchZoomSensitivityPadMin = 0.16f;
    public float playerSettings_pinchZoomSensitivityPadMid = 1;
    public float playerSettings_pinchZoomSensitivityPadMax = 1.5f;
    public float playerSettings_sightsZoomBlendTime = 0.2f; // seconds
    public float playerSettings_sightsZoomTargetBlendTime = 0.1f;
    public float playerSettings_weaponDamageOutOfRangeScalar = 0.5f;
    public float playerHealth = 20;
    /// <summary>
    /// At the initial values, regaining all 20 points takes 20 / 5 = 4 seconds once regeneration
    /// has begun.
    /// </summary>
    public float playerHealthRegenRate = 5; // a second
    public float playerHealthTimeBeforeRegen = 2;
    public bool onboardingForceOff;
    public bool onboardingChooseBlood;
    public string onboardingCharSkin = "";
    public string onboardingCharAnim = "";

    public float powerUpSlowMoScale = 0.1f;
    /// <summary>
    /// At 0.75 against 0.1, the player's scale is 7.5 times the general one; for a breach it is
    /// 0.75 / 0.2 = 3.75 times.
    /// </summary>
    public float powerUpSlowMoScalePlayer = 0.75f;
    public float powerUpSlowMoDuration = 5;
    public float powerUpArmorDuration = 5;
    public float breachSlowMoScale = 0.2f;
    public float breachSlowMoScalePlayer = 0.75f;
    public float criticalHitScale = 3;
    public float criticalHitRagdollScale = 1.5f;
    /// <summary>
    /// A ceiling, so a larger value makes the bonus easier to earn.
    /// </summary>
    public float hitBonusFastKillTime = 5; // the most seconds for which the enemy may have lived
    public float hitBonusLongDistanceKillDistance = 50; // metres
    public float pvpQuickKillTime;
}
