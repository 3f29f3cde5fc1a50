/// <summary>A request that costs the player something. He waits for its answer, and it counts only if the server agrees.</summary>
static class Spending
{
    /// <param name="name">For the log.</param>
    /// <param name="send">Sends the request, with the callback that it is given.</param>
    public static void Send(
        string name,
        Func<Action<RequestHandle>, RequestHandle> send,
        Action onSuccess,
        Action? onFailure = null
    )
    {
        AnalyticsDataManager.PrepareForPurchase();
        UIHelper.AskServer(
            send,
            _ => onSuccess(),
            () =>
            {
                Log.Error($"{name} : True");
                onFailure?.Invoke();
            }
        );
    }
}
