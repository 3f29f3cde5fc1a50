/// <summary>Drives one advert network. An empty zone stands for the usual one.</summary>
public interface UlvarAdProvider
{
    void Initialize();

    void CacheVideoAd(string zone);

    void ShowVideoAd(string zone);

    bool IsVideoAvailable(string zone);

    void CacheInterstitialAd(string zone);

    void ShowInterstitialAd(string zone);
}
