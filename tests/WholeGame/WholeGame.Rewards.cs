namespace Vaskel.Tests;

// Chests, and what comes out of them.
sealed partial class WholeGame
{
    static Vector2 BesideTheCards => new Vector2(0.88f, 0.9f) * new Vector2(Screen.Width, Screen.Height);

    public static bool RewardsAreShown =>
        Find.Active<ModalDialog_CardReward>() != null || Find.Active<ModalDialog_NewItem>() != null;

    /// <summary>Waits for a reward, and clicks as fast as can be until all of it has been shown.</summary>
    /// <param name="look">Runs before each click.</param>
    public void TakeRewards(Action? look = null)
    {
        WaitUntil(() => RewardsAreShown);
        for (var clicks = 0; RewardsAreShown; clicks++)
        {
            if (clicks == 1000)
                throw Failure("The reward doesn't end");
            look?.Invoke();
            input.MovePointer(BesideTheCards);
            Click(Input.LeftButton, static () => RewardsAreShown); // or it would reach what lies behind them
        }
    }

    /// <summary>Has the server give all of it at once, as a chest does.</summary>
    public void GrantTogether(params string[] rewards)
    {
        CardUIStateManager.Instance.PrepareForCardRewards();
        Await(ProfileManager.Instance.DebugRequestAddReward(rewards));
    }
}
