using System.Collections;

/// <summary>Brings the framework up, once in a run, and holds what all of it shares.</summary>
public static class Core
{
    static bool coreInitialized;

    static Core() => Engine.Ended += static () => coreInitialized = false;

    /// <summary>Yielded by routines that go on when everything is drawn.</summary>
    public static object WaitForEndOfFrame => Wait.EndOfFrame;

    /// <summary>Yielded by routines that go on after the next fixed step.</summary>
    public static object WaitForFixedUpdate => Wait.FixedStep;

    /// <summary>Makes all managers, in the order in which they will hear of what happens. Only the first call counts.</summary>
    public static void Init()
    {
        if (coreInitialized)
            return;
        DeviceSettings.baseMemoryAllocation = UlvarNativePlugin.MemStats(UlvarNativePlugin.MemStat.Allocated);
        SingletonGlobals.Init();
        ProjectGlobals.EarlyInit();
        DeviceSettings.Create();
        TimeManager.Create();
        UIManager.Create();
        ProjectGlobals.CreateManagers();
        coreInitialized = true;
    }

    /// <summary>Lets go of everything that was loaded and that nobody uses any more.</summary>
    public static IEnumerator UnloadUnusedAssets()
    {
        yield return Resources.ReleaseUnused();
        yield return WaitForEndOfFrame;
        GC.Collect();
        yield return WaitForEndOfFrame;
    }

    /// <summary>Logs every class of every loaded assembly.</summary>
    public static void DumpClasses()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            foreach (var type in Helper.GetLoadableTypes(assembly).Where(type => type.IsClass))
                Log.Error($"Assembly : {assembly.FullName} Class : {type.Name}");
        }
    }
}
