/// <summary>A panel that is one large button, and passes its identifier to its owner on a click.</summary>
public abstract class ClickablePanel<TID> : XUIWidget
{
    public XUIButtonHelper? button;

    TID? userDataID;
    Action<TID?>? onClickDel;

    public TID? GetUserDataID() => userDataID;

    public void SetUserDataID(TID? id) => userDataID = id;

    public void SetEventHandler(Action<TID?>? onClick) => onClickDel = onClick;

    public void InstallEventHandlers() => button?.InstallEventHandlers();

    public void RemoveEventHandlers() => button?.RemoveEventHandlers();

    protected override void OnWake()
    {
        base.OnWake();
        button?.SetEventHandler(_ => onClickDel?.Invoke(userDataID));
    }
}
