public sealed partial class AdManager
{
    /// <summary>The advert for one kind of reward.</summary>
    /// <param name="name">Its name on the server.</param>
    /// <param name="commodity">The card on which the server counts its views.</param>
    /// <param name="id">Its name at the advert network.</param>
    public sealed class ZoneData(string name, string commodity, string id)
    {
        public string ID => id;

        static DateTime Now => ProfileManager.Instance.GetServerTime();

        public static void ShowRewardFailureDialog() =>
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_ADPLAY_RewardFailure_Title",
                "TX_ADPLAY_RewardFailure_Desc",
                "TX_ADPLAY_RewardFailure_ButtonText",
                buttonAction: null
            );

        public bool GetCanView(out Result reason)
        {
            // Without a card there is nothing to count, so viewing is allowed. Otherwise stored
            // and newly produced views are added up: 0 stored and 0.6 produced is below 1 and
            // gives Failure, while 1 stored with none left today gives QuantityBlocked.
            reason = ProfileManager.Instance.FindCard(commodity) is { } card
                ? Advert.MayWatch(card, card.Value + card.ProductionValue(), Now)
                : Result.Success;
            return reason == Result.Success;
        }

        /// <summary>
        /// Asks for the shared zone instead of its own ID, because videos are loaded only there.
        /// </summary>
        public bool GetIsAdCached() => UlvarAdManager.IsVideoAvailable(Instance.GetGenericZoneID());

        /// <returns>Whether the advert has started.</returns>
        public bool Show()
        {
            // Must come before the video starts: the zone shown is the same for all rewards, so
            // only this text tells them apart.
            UlvarAdManager.SetID($"{ProfileManager.Instance.InviteID()}:{name}");
            // True means that there is a provider, even if it had no video ready.
            return UlvarAdManager.ShowVideoAd(Instance.GetGenericZoneID());
        }

        public void RequestReward(Action<RequestHandle> handler) =>
            ProfileManager.Instance.RequestAdvertReward(name, handler);

        public void ShowViewFailureDialog(Result result)
        {
            // The result's name becomes part of the text keys, as in TX_ADPLAY_ViewFailure_Title,
            // so renaming a member of Result changes which texts are looked up.
            if (result != Result.Success)
                ModalDialog_GenericConfirmation.ShowOneButtonNegative(
                    $"TX_ADPLAY_View{result}_Title",
                    $"TX_ADPLAY_View{result}_Desc",
                    $"TX_ADPLAY_View{result}_ButtonText",
                    buttonAction: null,
                    result == Result.QuantityBlocked ? CountDown : null
                );
        }

        void CountDown(ModalDialog_GenericConfirmation dialog)
        {
            // Asks again because the day can turn while the dialog is open. The views are then no
            // longer used up, and the time left is zero.
            GetCanView(out var reason);
            var left =
                reason == Result.QuantityBlocked ? MenuMode_Helpers.QuantiseToDay(Now).AddDays(1) - Now : TimeSpan.Zero;
            dialog.SetPrompt(
                MenuMode_Helpers.WithValue("TX_ADPLAY_ViewQuantityBlocked_Desc", MenuMode_Helpers.FormatTimeShort(left))
            );
        }
    }
}
