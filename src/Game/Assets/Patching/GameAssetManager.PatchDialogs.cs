using System.Collections;

public sealed partial class GameAssetManager
{
    const string DialogId = "patcherr";
    const int Megabyte = 1 << 20;

    /// <summary>Asks the player before a large download over mobile data. Returns 0 to go on and 1 to stop.</summary>
    public UlvarYieldInstruction<int> CarrierDataSizeCheck(int totalDownloadSize, bool canCancel)
    {
        var answer = new UlvarYieldInstruction<int>("CarrierDataSizeCheck");
        var limit = (int)((MetaConstsManager.metaConsts?.carrierDataCheckLimitMb ?? 0) * Megabyte);
        if (CarrierDataSizeCheck(totalDownloadSize, limit))
            return answer;
        answer.SetWaiting();
        var size = LanguageManager.FormatFPNumber1DPForGameCulture((float)totalDownloadSize / Megabyte);
        var title = TextManager.Msg("PATCHERR_TITLE_SizeCheck");
        var text = TextManager.Msg("PATCHERR_BODY_SizeCheck").Replace("<DATASIZE>", size);
        var goOn = TextManager.Msg("PATCHERR_BTN_SizeCheckContinue");
        var stop = TextManager.Msg("PATCHERR_BTN_SizeCheckCancel");
        var icon = NativeDialog.IconType.Alert;
        if (canCancel)
            NativeDialog.MessageBox2(DialogId, title, text, icon, goOn, stop, _ => Answer(0), _ => Answer(1));
        else
            NativeDialog.MessageBox1(DialogId, title, text, icon, goOn, _ => Answer(0));
        return answer;

        void Answer(int value)
        {
            answer.SetParam(value);
            answer.ClearWaiting();
        }
    }

    /// <summary>Whether a download is small enough to need no question.</summary>
    public static bool CarrierDataSizeCheck(int totalSize, int maximumSize) =>
        totalSize < maximumSize
        || !(SystemFacts.IsOnCarrierNetwork || BootSettings.Instance is { debugForceCarrierDataSizeCheck: true });

    /// <summary>A routine that tells the player of a failed update, and ends when he has closed the message.</summary>
    public static IEnumerator PatchError(Exception? error)
    {
        var texts = ErrorTexts.Patch(error, restart: false);
        var isRead = false;
        NativeDialog.MessageBox1(
            DialogId,
            texts.Title,
            texts.Body,
            NativeDialog.IconType.Alert,
            texts.Button,
            _ => isRead = true
        );
        while (!isRead)
            yield return null;
    }
}
