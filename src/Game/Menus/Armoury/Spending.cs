/// <summary>A request that costs the player something. He waits for its answer, and it counts only if the server agrees.</summary>
static class Spending
{
    /// <param name="name">For the log.</param>
    /// <param name="send">Sends the request, with the callback that it is given.</param>
    public static void Send(string name, Action<Action<RequestHandle>> send, Action onSuccess, Action? onFailure = null)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        AnalyticsDataManager.PrepareForPurchase();
        send(reply =>
        {
            UIHelper.DismissServerWaitDialog();
            if (!reply.AckResponse())
            {
                onSuccess();
                return;
            }
            Log.Error($"{name} : True");
            onFailure?.Invoke();
        });
    }
}
