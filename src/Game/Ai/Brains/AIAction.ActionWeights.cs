public abstract partial class AIAction
{
    /// <summary>The weights of actions. An action that weighs 0 or less is never active.</summary>
    public static class ActionWeights
    {
        public const int FORCE_REMOVE = -99999;
        public const int DEBUG_OFF = -999;
        public const int NEVER = -1;
        public const int INACTIVE = 0;

        /// <summary>Runs alongside the groups' winners, without competing.</summary>
        public const int BACKGROUND = 999;
        public const int BASE = 1000;

        /// <summary>While this is the highest weight, lighter actions get no updates.</summary>
        public const int INTRO = 1450;
        public const int PATROL = 1600;
        public const int PATROLPAUSE = 1601;
        public const int FIRE = 1650;
        public const int RELOAD = 1660;
        public const int SEEKCOVER = 1700;
        public const int INCOVER = 1701;
        public const int STATICFIRE = 1800;
        public const int PASSENGERPAUSE = 1900;
        public const int IMPENDINGDEATH = 2000;
        public const int DEATH = 2001;
        public const int DEATH_FLEE = 2002;

        /// <summary>From this weight on, lighter actions get no updates.</summary>
        public const int FORCE_ACTIVE = 99999;

        /// <summary>Also shuts out lighter actions, and makes the brain forget its background actions.</summary>
        public const int FORCE_ACTIVE_NO_OTHERS = 999999;
    }
}
