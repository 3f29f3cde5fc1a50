public static partial class InboxHelpers
{
    /// <summary>Words to read, and perhaps a web page.</summary>
    sealed class MessagePanelNewText : MessagePanelBase
    {
        string Address => Message.Text(3);

        protected override void Populate()
        {
            ShowOwnTexts();
            HideTimes();
            var caption = Message.Text(2);
            Offer(View.buttonActionPositive, caption == "" ? "" : TextManager.Msg(caption), Read);
            // Without an address the button works only until the post is opened; with one it can
            // be pressed again and again.
            View.buttonActionPositive?.EnableButton(!Message.IsOpened || Address != "");
        }

        void Read()
        {
            // Goes to the profile directly, not through Send, so the row stays in the list.
            Profile.RequestReadPost([Message.InternalID!], static handle => handle.AckResponse());
            if (Address != "")
                MenuMode_Helpers.ViewWebPage(Address);
            else
                View.buttonActionPositive?.EnableButton(false);
        }
    }
}
