/// <summary>Writes the local date and time into the text beside it.</summary>
public sealed class UITextBlockTime : ScriptComponent
{
    public string dateFormat = "dd/MM/yy HH:mm:ss.ff";
    public bool updateDate = true; // whether the time keeps updating

    protected override void OnStart() => SetTime();

    protected override void OnEnabled() => SetTime();

    protected override void OnFrame()
    {
        if (updateDate)
            SetTime();
    }

    void SetTime() => Get<UITextBlock>()?.Text = WallClock.Provider.GetLocalNow().ToString(dateFormat);
}
