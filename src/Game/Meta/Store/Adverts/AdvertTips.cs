/// <summary>What is shown in place of adverts: tips from the text tables, numbered from 1.</summary>
static class AdvertTips
{
    const string Key = "TX_ADPLAY_Tip_";

    public static LocalAdvertNetwork.Card Draw()
    {
        var count = 1;
        while (TextManager.GetHasMessage($"{Key}{count + 1}"))
            count++;
        return new(
            TextManager.Msg("TX_ADPLAY_StandIn_Title"),
            TextManager.Msg($"{Key}{GlobalRandom.Range(0, count) + 1}"),
            TextManager.Msg("TX_ADPLAY_StandIn_Footer")
        );
    }
}
