/// <summary>The experience that an upgrade is about to bring. The top strip waits until it gets there.</summary>
sealed class ExperienceGain
{
    readonly long before = ProfileManager.Instance.XP;

    public ExperienceGain() =>
        Counter?.SetUpdateDelay(MenuMode_Helpers.GetEffectCollectUpdateDelay(Commodities.Experience));

    static XUICommodityXP? Counter => MenuOverlay_TopStrip.GetInstance()?.GetXPUI();

    public void Collect(SceneObject from)
    {
        if (ProfileManager.Instance.XP - before is > 0 and var gained)
            MenuMode_Helpers.PlayEffectCollect(
                gained,
                Commodities.Experience,
                from,
                simpleAttractor: false,
                null,
                MenuLayers.Main
            );
        else
            Cancel();
    }

    public void Cancel() => Counter?.RemoveUpdateDelay();
}
