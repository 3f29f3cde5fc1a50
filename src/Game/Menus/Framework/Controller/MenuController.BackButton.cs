// Who gets the back key: whoever asked for it last, else the top strip.
public sealed partial class MenuController
{
    readonly List<(Action Handler, ModalDialogPrefabBase? Dialog)> backButtonDelegateStack = [];

    public bool DialogIsOpen => backButtonDelegateStack.Exists(static entry => entry.Dialog != null);

    /// <param name="dialogBase">The dialog that asks, if any.</param>
    public void PushBackButtonDelegate(Action del, ModalDialogPrefabBase? dialogBase = null) =>
        backButtonDelegateStack.Add((del, dialogBase));

    /// <summary>Removes the handler's topmost entry; those above it stay.</summary>
    public void PopBackButtonDelegate(Action del)
    {
        var index = backButtonDelegateStack.FindLastIndex(entry => entry.Handler == del);
        if (index >= 0)
            backButtonDelegateStack.RemoveAt(index);
    }

    public void InvokeBackButtonOnModalDialogIfTopMost(ModalDialogPrefabBase? dialogBase)
    {
        if (dialogBase != null && backButtonDelegateStack is [.., var top] && top.Dialog == dialogBase)
            dialogBase.DoAndroidBackButton(onClosed: null);
    }

    /// <summary>A screen that begins behind an open dialog must not take the key from it.</summary>
    internal void KeepBackKeyWithDialogs()
    {
        var dialogs = backButtonDelegateStack.FindAll(static entry => entry.Dialog != null);
        backButtonDelegateStack.RemoveAll(dialogs.Contains);
        backButtonDelegateStack.AddRange(dialogs);
    }

    void GoBack()
    {
        if (backButtonDelegateStack is [.., var top])
            top.Handler();
        else
            MenuOverlay_TopStrip.HandleAndroidBackButton();
    }
}
