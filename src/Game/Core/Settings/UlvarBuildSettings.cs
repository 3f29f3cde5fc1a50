namespace Ulvar;

/// <summary>
/// How a build of the game was made: its names, versions and kind. It comes with the game as a data asset; without one,
/// the values below hold.
/// </summary>
public sealed partial class UlvarBuildSettings : Asset
{
    const string AssetName = "UlvarBuildSettings";
    const string AnyIdentifier = "com.ulvar.*";

    static UlvarBuildSettings? instance;

    public bool isEnabled;
    public bool vrEnable;
    public bool patchBuildDefine;
    public List<string> projectDefines = ["YOUR_DEFINE_HERE"];
    public List<DefineFlags> projectDefinesProps = [DefineFlags.AllPlatforms]; // where the define at the same place counts
    public List<string> projectLanguages = [];
    public List<string> projectNames = [];
    public List<string> contentPackages = [];

    public bool finalBuild;
    public bool retailBuild;
    public bool remoteDebug;
    public bool qaBuild;
    public bool debugDefine;
    public bool chinaBuild;
    public bool enterpriseBuild;
    public bool analyticsProduction;
    public bool autoRunPlayer = true;
    public bool developmentBuild;
    public bool scriptDebugging;
    public bool autoConnectProfiler;
    public bool deletePreviousAPK;
    public bool ignoreDependencies;
    public bool cleanData = true;
    public bool createBuildReport = true;
    public bool globalCompress = true;

    public string iosProductName = "Game";
    public string iosProductNameChina = "Game";
    public string iosBundleIdentifier = AnyIdentifier;
    public string iosBundleIdentifierChina = AnyIdentifier;
    public string iosBundleVersion = "0.0";
    public string iosBundleVersionChina = "0.0";
    public string iosEnterpriseBundleVersion = "0.0";
    public string iosBuild = "0.0";
    public string iosBuildChina = "0.0";
    public string iosEnterpriseBuild = "0.0";
    public string appleDeveloperTeamID = "";
    public string enterpriseAppleDeveloperTeamID = "";
    public bool enableBitcode;
    public bool enableXcodeCompressPNGFiles;

    public string androidProductName = "Game";
    public string androidProductNameChina = "Game";
    public string androidBundleIdentifier = AnyIdentifier;
    public string androidBundleIdentifierChina = AnyIdentifier;
    public string androidBundleVersion = "0.0";
    public string androidBundleVersionChina = "0.0";
    public int androidBundleVersionCode = 1;
    public int androidBundleVersionCodeChina = 1;
    public bool useAPKExpansionFiles; // the content comes in a file of its own, which the game waits for
    public bool gradleBuild;
    public bool amazonBuild;
    public bool androidRelease;
    public string androidKeystore = "";
    public string androidKeystorePassword = "";
    public string androidAlias = "";
    public string androidAliasPassword = "";

    public string amazonProductName = "Game";
    public string amazonProductNameChina = "Game";
    public string amazonBundleIdentifier = AnyIdentifier;
    public string amazonBundleIdentifierChina = AnyIdentifier;
    public string amazonBundleVersion = "0.0";
    public string amazonBundleVersionChina = "0.0";
    public int amazonBundleVersionCode = 1;
    public int amazonBundleVersionCodeChina = 1;

    [Authored]
    int buildTypeIndex;

    [Authored]
    bool deployToDevice = true;

    static UlvarBuildSettings() => Engine.Ended += static () => instance = null;

    [Flags]
    public enum DefineFlags : byte
    {
        None = 0,
        Enabled = 2,
        Android = 4,
        iPhone = 8,
        Standalone = 16,
        AllPlatforms = Android | iPhone | Standalone,
    }

    public static UlvarBuildSettings Instance =>
        instance ??= Resources.Load<UlvarBuildSettings>(AssetName) ?? new UlvarBuildSettings { Name = AssetName };

    public static bool UseAPKExpansionFiles => Instance.useAPKExpansionFiles;

    /// <summary>Another kind of build switches on what that kind usually has.</summary>
    public int BuildTypeIndex
    {
        get => buildTypeIndex;
        set
        {
            if (buildTypeIndex == value)
                return;
            buildTypeIndex = value;
            autoRunPlayer = true;
            developmentBuild = scriptDebugging = autoConnectProfiler = false;
            if (value is < 0 or > 4)
                return;
            qaBuild = false;
            finalBuild = value is 1 or 3 or 4;
            retailBuild = analyticsProduction = value == 4;
            remoteDebug = value != 4;
        }
    }

    /// <summary>A build that stays on this machine needs no compression.</summary>
    public bool DeployToDevice
    {
        get => deployToDevice;
        set
        {
            if (deployToDevice && !value)
                globalCompress = false;
            deployToDevice = value;
        }
    }

    public string iOSBundleVersionSelected =>
        enterpriseBuild ? iosEnterpriseBundleVersion : Selected(iosBundleVersion, iosBundleVersionChina);

    public string iOSBuildSelected => enterpriseBuild ? iosEnterpriseBuild : Selected(iosBuild, iosBuildChina);

    public string iOSProductNameSelected => Selected(iosProductName, iosProductNameChina);

    public string iOSProductNameChinaSelected => iOSProductNameSelected;

    public string iOSBundleIdentifierSelected =>
        Selected(iosBundleIdentifier, iosBundleIdentifierChina) + (enterpriseBuild ? "C" : "");

    public string AndroidProductNameSelected => Selected(androidProductName, androidProductNameChina);

    public string AndroidBundleVersionSelected => Selected(androidBundleVersion, androidBundleVersionChina);

    public int AndroidBundleVersionCodeSelected => Selected(androidBundleVersionCode, androidBundleVersionCodeChina);

    public string AndroidBundleIdentifierSelected => Selected(androidBundleIdentifier, androidBundleIdentifierChina);

    public string AmazonProductNameSelected => Selected(amazonProductName, amazonProductNameChina);

    public string AmazonBundleVersionSelected => Selected(amazonBundleVersion, amazonBundleVersionChina);

    public int AmazonBundleVersionCodeSelected => Selected(amazonBundleVersionCode, amazonBundleVersionCodeChina);

    public string AmazonBundleIdentifierSelected => Selected(amazonBundleIdentifier, amazonBundleIdentifierChina);

    public List<string> ContentPackages() => contentPackages;

    public void AddOrRemoveContentPackage(bool doAdd, string pkg)
    {
        if (doAdd)
            contentPackages.AddUnique(pkg);
        else
            contentPackages.Remove(pkg);
    }

    T Selected<T>(T plain, T china) => chinaBuild ? china : plain;
}
