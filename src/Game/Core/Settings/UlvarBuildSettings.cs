/*
 * Keeps the build settings in one object, loaded from the data asset on first use and shared
 * through Instance. The static members read and change that object. Changing the build type or
 * turning off deployment also rewrites other settings, so code that wants different values must
 * assign them afterwards. The members ending in Selected choose between the plain and China
 * variants when they are read, so they follow later changes to ChinaBuild.
 */
namespace Ulvar;

/// <summary>
/// How this build of the game was made: its names, versions and kind. The settings are stored in a data asset; without
/// one, the values below apply.
/// </summary>
public sealed partial class UlvarBuildSettings : Asset
{
    const string AssetName = "UlvarBuildSettings";
    const string AnyIdentifier = "com.ulvar.*";

    static UlvarBuildSettings? instance;

    public bool isEnabled;
    public bool vrEnable;
    public bool patchBuildDefine;
    /// <summary>
    /// When a define is added or removed here, do the same at that index in projectDefinesProps, or
    /// later defines take a neighbour's platforms.
    /// </summary>
    public List<string> projectDefines = ["YOUR_DEFINE_HERE"];
    public List<DefineFlags> projectDefinesProps = [DefineFlags.AllPlatforms]; // platforms of each define, by index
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
    public bool useAPKExpansionFiles; // the content is in a separate file, which the game waits for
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

    /// <summary>
    /// Write this through BuildTypeIndex, because assigning the field alone leaves the dependent
    /// settings unchanged.
    /// </summary>
    [Authored]
    int buildTypeIndex;

    [Authored]
    bool deployToDevice = true;

    /// <summary>
    /// Drops the cached object when the engine ends, so the next use of Instance loads the asset
    /// again.
    /// </summary>
    static UlvarBuildSettings() => Engine.Ended += static () => instance = null;

    [Flags]
    public enum DefineFlags : byte
    {
        None = 0,
        Enabled = 2,
        Android = 4,
        iPhone = 8,
        Standalone = 16,
        /// <summary>
        /// Combines to 4 + 8 + 16 = 28. The Enabled bit, 2, isn't included and has to be added
        /// separately.
        /// </summary>
        AllPlatforms = Android | iPhone | Standalone,
    }

    /// <summary>
    /// Both the loaded asset and the fallback are cached, so later writes reach the same object.
    /// Changes to the fallback are lost once the instance is cleared.
    /// </summary>
    public static UlvarBuildSettings Instance =>
        instance ??= Resources.Load<UlvarBuildSettings>(AssetName) ?? new UlvarBuildSettings { Name = AssetName };

    /// <summary>Setting a different build type applies that type's usual settings.</summary>
    public static int BuildTypeIndex
    {
        get => Instance.buildTypeIndex;
        set
        {
            // Assigning the current type again keeps settings that were adjusted by hand. Without
            // an asset the index is 0, so assigning 0 first changes nothing.
            if (BuildTypeIndex == value)
                return;
            Instance.buildTypeIndex = value;
            AutoRunPlayer = true;
            DevelopmentBuild = ScriptDebugging = AutoConnectProfiler = false;
            // An index outside 0 to 4 is still stored and gets the two lines above, but keeps the
            // remaining flags of the previous type.
            if (value is < 0 or > 4)
                return;
            // Types 0 and 2 end with only RemoteDebug on among these flags, and types 1 and 3 add
            // FinalBuild. Type 4 turns on FinalBuild, RetailBuild and AnalyticsProduction and
            // turns RemoteDebug off.
            QABuild = false;
            FinalBuild = value is 1 or 3 or 4;
            RetailBuild = AnalyticsProduction = value == 4;
            RemoteDebug = value != 4;
        }
    }

    /// <summary>Builds that stay on this machine aren't compressed.</summary>
    public static bool DeployToDevice
    {
        get => Instance.deployToDevice;
        set
        {
            // Only the change from true to false touches compression, so this must read the old
            // value before the assignment below. Going from true to false and back to true leaves
            // GlobalCompress off.
            if (DeployToDevice && !value)
                GlobalCompress = false;
            Instance.deployToDevice = value;
        }
    }

    /// <summary>
    /// EnterpriseBuild is checked first, so it wins when ChinaBuild is on too.
    /// </summary>
    public static string iOSBundleVersionSelected =>
        EnterpriseBuild ? iOSEnterpriseBundleVersion : Selected(iOSBundleVersion, iOSBundleVersionChina);

    public static string iOSBuildSelected => EnterpriseBuild ? iOSEnterpriseBuild : Selected(iOSBuild, iOSBuildChina);

    public static string iOSProductNameSelected => Selected(iOSProductName, iOSProductNameChina);

    public static string iOSProductNameChinaSelected => iOSProductNameSelected;

    /// <summary>
    /// The plain or China identifier is chosen first, then the suffix is added to either. With the
    /// default, an enterprise build gets "com.ulvar.*C".
    /// </summary>
    public static string iOSBundleIdentifierSelected =>
        Selected(iOSBundleIdentifier, iOSBundleIdentifierChina) + (EnterpriseBuild ? "C" : "");

    /// <summary>
    /// The Android and Amazon choices depend on ChinaBuild alone; EnterpriseBuild has no effect on
    /// them.
    /// </summary>
    public static string AndroidProductNameSelected => Selected(AndroidProductName, AndroidProductNameChina);

    public static string AndroidBundleVersionSelected => Selected(AndroidBundleVersion, AndroidBundleVersionChina);

    public static int AndroidBundleVersionCodeSelected =>
        Selected(AndroidBundleVersionCode, AndroidBundleVersionCodeChina);

    public static string AndroidBundleIdentifierSelected =>
        Selected(AndroidBundleIdentifier, AndroidBundleIdentifierChina);

    /// <summary>
    /// Nothing here checks whether this is an Amazon build, so the caller must pick between the
    /// Android and Amazon members.
    /// </summary>
    public static string AmazonProductNameSelected => Selected(AmazonProductName, AmazonProductNameChina);

    public static string AmazonBundleVersionSelected => Selected(AmazonBundleVersion, AmazonBundleVersionChina);

    public static int AmazonBundleVersionCodeSelected =>
        Selected(AmazonBundleVersionCode, AmazonBundleVersionCodeChina);

    public static string AmazonBundleIdentifierSelected =>
        Selected(AmazonBundleIdentifier, AmazonBundleIdentifierChina);

    /// <summary>
    /// Returns the stored list itself, so a caller that edits it changes the settings.
    /// </summary>
    public static List<string> ContentPackages() => Instance.contentPackages;

    /// <summary>
    /// Removing a package that isn't listed does nothing, and removal takes out only the first
    /// match.
    /// </summary>
    public static void AddOrRemoveContentPackage(bool doAdd, string pkg)
    {
        if (doAdd)
            Instance.contentPackages.AddUnique(pkg);
        else
            Instance.contentPackages.Remove(pkg);
    }

    /// <summary>
    /// Both arguments are evaluated before the choice, so the getter of the unused variant runs
    /// too.
    /// </summary>
    static T Selected<T>(T plain, T china) => ChinaBuild ? china : plain;
}
