using System.Collections;

/// <summary>Starts the framework, once in each run, and holds what all its parts share.</summary>
public static class Core
{
    static bool coreInitialized;

    static Core() => Engine.Ended += static () => coreInitialized = false;

    /// <summary>For routines to yield that continue when everything has been drawn.</summary>
    public static object WaitForEndOfFrame => Wait.EndOfFrame;

    /// <summary>For routines to yield that continue after the next fixed step.</summary>
    public static object WaitForFixedUpdate => Wait.FixedStep;

    /// <summary>Creates all managers, in the order in which they are told about events. Only works once.</summary>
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

    /// <summary>Unloads everything that is no longer used.</summary>
    public static IEnumerator UnloadUnusedAssets()
    {
        yield return Resources.ReleaseUnused();
        yield return WaitForEndOfFrame;
        GC.Collect();
        yield return WaitForEndOfFrame;
    }

    /// <summary>Logs every class in all loaded assemblies.</summary>
    public static void DumpClasses()
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            foreach (var type in Helper.GetLoadableTypes(assembly).Where(type => type.IsClass))
                Log.Error($"Assembly : {assembly.FullName} Class : {type.Name}");
        }
    }
}
