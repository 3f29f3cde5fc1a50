// UNFINISHED: it never opens.
/// <summary>Shows one offer over the whole picture.</summary>
public static class ModalDialog_DynamicOffer
{
    public static bool IsOpen => false;

    public static void Show(Action? onClose, OfferController.ItemData data, bool forcedPopup) => onClose?.Invoke();

    public static void Hide() { }
}
