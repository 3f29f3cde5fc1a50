/*
 * Checks how an asset list answers lookups by path, by guid, by bundle and through fallbacks. List
 * builds a small list, sends it through serialising and back so that the stored form is tested
 * too, and then builds the maps and fallbacks that the lookups use.
 */
using Ulvar;

namespace Vaskel.Tests.Assets;

public class AssetListTests
{
    static AssetList List()
    {
        var stored = new AssetList();
        stored.assetInfo.Add(new("cards/old.bundle", "Cards/Blank.png", "hidden", "common", "AB01", [], true));
        // The same path as the entry above but for its case, so the two compete for one key and
        // the later wins.
        stored.assetInfo.Add(new("cards/new.bundle", "cards/blank.png", "blank", "common", "cd02", [], true));
        stored.assetInfo.Add(new("cards/new.bundle", "Cards/Rifle.png", "rifle", "common", "ef03", [], true));
        var list = AssetList.DeSerialize(AssetList.Serialize(stored))!;
        list.BuildAssetMaps();
        list.BuildAssetFallbacks([
            "before the first set",
            "fallback:Cards/Blank.png",
            "root:Cards/",
            "Pistol",
            "Rifle",
            "fallback:has no root",
            "fallback:Sounds/Lost.wav",
            "root:Sounds/",
            ".wav",
        ]);
        return list;
    }

    [Theory]
    [InlineData("CARDS/RIFLE.PNG", "rifle")] // what is asked for, the name in its bundle
    [InlineData("Cards/Blank.png", "blank")] // the later of two
    [InlineData("ef03", "rifle")]
    [InlineData("AB01", null)] // listed in upper case
    [InlineData("cards/gold_pistol.png", "blank")]
    [InlineData("Icons/Pistol.png", null)] // not below the root of the stand-in
    [InlineData("Cards/Knife.png", null)]
    [InlineData("Sounds/Shot.wav", null)] // its stand-in is missing, and would stand in for itself
    [InlineData("", null)]
    public void An_asset_is_found_by_path_by_guid_or_as_its_stand_in(string asset, string? name) =>
        Assert.Equal(name, List().FindAsset(asset)?.destinationPath);

    [Theory]
    [InlineData("cards/new.bundle")]
    [InlineData("Common/Cards/New.bundle")]
    public void A_bundle_is_found_with_or_without_its_package(string bundle) =>
        Assert.Equal(["blank", "rifle"], List().FindAllAssetInfoByBundle(bundle)!.Select(info => info.destinationPath));
}
