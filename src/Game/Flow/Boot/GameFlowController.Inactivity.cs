/*
 * Compares the time since the last recorded activity with a limit given by the caller, and says
 * whether the game should restart; acting on the answer is left to the caller. A limit below one
 * second switches the test off.
 */
using Ulvar;

// Notices when the player has walked away from the menus.
public sealed partial class GameFlowController
{
    public enum InactivityTimeOutResult
    {
        noRestart,
        notifyRestart,
        silentRestart,
    }

    public static bool enableInactivityTimeOut;

    DateTime lastActivityTimeStamp;

    /// <summary>For developers: overrides the result of the test.</summary>
    public InactivityTimeOutResult ForceTimeoutResult { get; set; }

    public static void InitInactivityTimeOut()
    {
        ResetInactivityTimeOut();
        Present?.ForceTimeoutResult = InactivityTimeOutResult.noRestart;
    }

    public static void ResetInactivityTimeOut() => Present?.lastActivityTimeStamp = WallClock.UtcNow;

    public static InactivityTimeOutResult TestInactivityTimeOut(int seconds)
    {
        if (seconds < 1 || !enableInactivityTimeOut || Present is not { } flow)
            return InactivityTimeOutResult.noRestart;
        if (flow.ForceTimeoutResult != InactivityTimeOutResult.noRestart)
            return flow.ForceTimeoutResult;
        // Measured before a touch resets the time, so the touch that ends a long pause still gets
        // notifyRestart. With a limit of 300, exactly 300 seconds are not yet too long.
        var idle = WallClock.UtcNow - flow.lastActivityTimeStamp;
        if (InputManager.TouchCount > 0)
            ResetInactivityTimeOut();
        return idle.TotalSeconds > seconds ? InactivityTimeOutResult.notifyRestart : InactivityTimeOutResult.noRestart;
    }
}
