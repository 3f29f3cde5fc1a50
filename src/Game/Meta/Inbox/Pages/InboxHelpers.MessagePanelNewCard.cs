/*
 * Fills the inbox row of a post that brings a card, and lets the player collect it. Populate
 * writes the texts, adds a small card and sets up the button; after that Update, which the row
 * calls when the server's second changes, keeps the times, the countdown and the button's state
 * current. A press sends the request, and success leads to ShowRewards, whose dialog removes the
 * row when it completes.
 */
using static MenuMode_Helpers;

public static partial class InboxHelpers
{
    /// <summary>A present to collect, perhaps only from a certain time on.</summary>
    sealed class MessagePanelNewCard : MessagePanelBase
    {
        const float CardHeight = 112;

        public override void Update()
        {
            ShowTimes();
            // Stands before the next check, so that an expired post without a claim date loses its
            // button too.
            if (Message.HasExpired)
                View.buttonActionPositive?.DisableButton();
            if (Message.ClaimDate is not { } start || Message.HasExpired)
                return;
            var wait = start.SpanToServer;
            // Zero still counts as waiting. With 90 seconds to go the button is off and the text
            // counts down; one second past the start, wait is negative, the button is on and the
            // time shown is zero.
            var isWaiting = wait >= TimeSpan.Zero;
            View.buttonActionPositive?.EnableButton(!isWaiting);
            var key = Message.Text(1);
            // The text for a present that is ready is optional; without it the usual text stays,
            // with a time of zero.
            if (!isWaiting && TextManager.GetHasMessage($"{key}_ZeroTime"))
                key += "_ZeroTime";
            View.uiTextBlockInfo.ShowText(
                BodyText(key).Replace("<VALUE>", FormatTimeShort(isWaiting ? wait : TimeSpan.Zero))
            );
        }

        protected override void Populate()
        {
            ShowOwnTexts();
            ShowCard();
            Offer(
                View.buttonActionPositive,
                TextManager.Msg("TX_INBOXMESSAGE_ButtonText_Collect"),
                () =>
                {
                    CardUIStateManager.Instance.PrepareForCardRewards();
                    Send(Profile.RequestActionPost, ShowRewards);
                }
            );
        }

        void ShowCard()
        {
            // Without a card the row still works, as Populate goes on to set up the button.
            if (XUIMiniCard.Create(autoLoadImage: true) is not { } card)
                return;
            View.uiElementMiniCardParent!.AddChild(card.GetUIElement());
            card.SetSizeFromHeight(CardHeight);
            Helper.SetLayer(card.SceneObject, MenuLayers.Overlay, recursive: true);
            View.uiElementMiniCardParent.SetPresent(true);
            if (CardDefinitionManager.Instance.DummyCardFromFriendlyID(Message.PreviewCard) is { } known)
            {
                card.Populate(known);
                card.HideNew();
                card.HideFooter();
                card.EnablePreviewOnClick(ModalDialog_FullScreenCard.DisplayFlags.None);
            }
            else
            {
                // Reached when the post names no card or one that the definitions don't know;
                // there is nothing to preview, so clicks are turned off.
                card.PopulateAsMystery();
                card.DisableClick();
            }
        }

        void ShowRewards(Action removeRow)
        {
            var table = ReceiveRewards(
                flattenToSingleChest: false,
                AnalyticsDataManager.BuildContextInformation(View.buttonActionPositive?.Transform)
            );
            // The row's removal is handed on as the completion step, so the row stays until the
            // dialog is done. Only posts in the Rewards group offer a message to the cartel.
            ModalDialog_CardReward.Show(
                table,
                ModalDialog_CardReward.ChestType.Standard,
                onVisible: null,
                onComplete: removeRow,
                Page.group == MetaMessage.InBoxGroup.Rewards
                    ? static card => ["TX_CARTELMESSAGE_Brag_InboxGift", card]
                    : null
            );
        }
    }
}
