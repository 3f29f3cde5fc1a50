/*
 * Sends a boast about the card on show through a BragTimer, which also runs the button's
 * countdown. UpdateBragButton creates the timer, so a click before its first run posts nothing.
 */
using System.Globalization;

// Telling the cartel about a card, which may be done only so often.
public sealed partial class ModalDialog_CardReward
{
    const string LastBragKey = "UICardRewardLastBrag_Generic";

    public XUIButtonHelper? buttonBrag;

    BragTimer? bragTimer;
    bool bragEnabled;

    void UpdateBragButton()
    {
        if (payloadData.delBragText == null)
            return;
        bragTimer ??= new BragTimer(LastBragKey);
        bragTimer.Show(buttonBrag, "TX_DIALOG_CardReward_Brag_ButtonText", bragEnabled);
    }

    void OnClickBrag()
    {
        if (cardShown?.card is not { FID: { } id } card)
            return;
        // A commodity's ID doesn't tell the amount, so it is added: ID x with value 50 gives
        // "x:50".
        var subject = card.IsCommodityCard ? string.Create(CultureInfo.InvariantCulture, $"{id}:{card.Value}") : id;
        // MoveOn runs only once the post has succeeded.
        bragTimer?.Post(payloadData.delBragText?.Invoke(subject), MoveOn);
    }

    void OnClickBragDisabled(UIControl button)
    {
        if (!CartelHelpers.GetIsPlayerCartelValid())
            ModalDialog_ToolTip.Show(
                button,
                [TextManager.Msg("TX_DIALOG_CardReward_Brag_ToolTip_NoCartel")],
                null,
                ModalDialog_ToolTip.Layout.RightItem
            );
    }
}
