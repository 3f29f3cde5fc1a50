/*
 * Fills the pack with two resources: the collection of global scenes, and the boot scene with its
 * services, two blank cameras and the boot screen. The boot object is built first, and its
 * GameFlowController is then given references to the collection and to parts of that same object.
 * Only after that is the scene added.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Content.Flow;

/// <summary>The scene that the program starts with. It has to work before anything has been downloaded.</summary>
sealed class BootPack() : Pack("boot")
{
    public override bool ShipsWithProgram => true;

    public override void Fill(PackWriter pack)
    {
        var globalScenes = SceneCollection.CreateFromSceneList("GlobalScenes", [FlowPack.ScenarioScene]);
        // The name has to be set before the next line, which uses it as the resource's key.
        globalScenes.Name = ProjectGlobals.GlobalScenesObjectName();
        pack.AddResource(globalScenes.Name, globalScenes);

        var boot = Build.Object(
            GameFlow.BootScene,
            Build.With<BootSettings>(),
            Build.With<GameFlowController>(),
            Build.Object(
                "Services",
                Build.With<UlvarEngineSocialHelper>(),
                Build.With<UlvarEngineSocialUserMonitor>(),
                Build.With<UlvarNotificationManager>(static manager => manager.smallIcon = "applications-games"),
                Build.With<UlvarNotificationTasks>(),
                Build.With<DRCS>()
            ),
            Blank("Boot camera"),
            Blank("Default camera"),
            BootScreen.Make()
        );
        var flow = boot.Get<GameFlowController>()!;
        flow.globalScenesPrefab = globalScenes;
        // Both cameras are found by the names given to Blank above; a name changed in one place
        // only fails here with a null reference.
        flow.bootCamera = boot.Transform.Find("Boot camera")!.Get<Camera>();
        flow.defaultCamera = boot.Transform.Find("Default camera")!.Get<Camera>();
        // Finds the screen even if it starts out inactive.
        flow.bootUI = boot.GetBelow<BootUI>(includeInactive: true);
        pack.AddResourceScene(GameFlow.BootScene, boot);
    }

    /// <summary>Clears the picture below all other cameras, and sees nothing.</summary>
    static SceneObject Blank(string name) =>
        Build.Object(
            name,
            Build.With<Camera>(static camera =>
            {
                (camera.CullingMask, camera.Depth) = (0, -100);
                (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Colour.Black);
            })
        );
}
