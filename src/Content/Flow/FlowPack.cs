/*
 * Fills the "flow" pack with a marker prefab, three scenes and the object that holds the shader
 * variants from ShaderForms. Each scene's top object passes through AsRoot, which gives it a
 * SceneRoot bearing its own name. Stage and ScenarioRunners first build a whole tree and then set
 * the references between its parts, since these need objects that exist only once the tree stands.
 */
using Vaskel.Content.Cameras;
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Flow;

/// <summary>The scenes that sessions use, whatever their level. "SceneAssets.JSON" puts them into groups.</summary>
sealed class FlowPack() : Pack("flow")
{
    /// <summary>Stays loaded for the whole run.</summary>
    public const string ScenarioScene = "Levels/Scenarios";

    public override void Fill(PackWriter pack)
    {
        // The same object is packed as the prefab and handed to ScenarioManager.markupPrefab. A
        // second one built for the manager would not be the one added under this path.
        var marker = Build.Object("Marker", Build.With<MarkUp>());
        pack.Add("Scenarios.bundle", "Levels/Marker.prefab", marker);
        pack.AddScene("Scenarios.bundle", ScenarioScene, AsRoot(ScenarioRunners(marker)));
        pack.AddScene("Stage.bundle", "Levels/Stage", Stage());
        pack.AddScene("Cameras.bundle", "Levels/Cameras", AsRoot(CameraRig.Make()));
        pack.Add(
            "GameResources.bundle",
            GameFlowController.GameResourcesPath,
            Build.Object(
                "GameResources",
                Build.With<GameResourceHolder>(static game => game.shaderVariantCollections = ShaderForms.Collections)
            )
        );
    }

    static SceneObject AsRoot(SceneObject root)
    {
        // Copies the name as it is now, so a root must have its final name before it comes here.
        root.GetOrAdd<SceneRoot>().sceneRootName = root.Name;
        return root;
    }

    static SceneObject Stage()
    {
        var stage = AsRoot(Build.Object("Stage", Build.Object("Level controller", Build.With<LevelController>())));
        // Has to follow AsRoot, which adds the SceneRoot that the controller refers to.
        stage.GetBelow<LevelController>(includeInactive: true)!.sceneRoot = stage.Get<SceneRoot>();
        return stage;
    }

    /// <summary>The objects that build a scenario, and those that its scripts talk to.</summary>
    static SceneObject ScenarioRunners(SceneObject marker)
    {
        var scenarios = Build.Object(
            "Scenarios",
            Build.Object(
                "Markers",
                Build.With<MarkUpManager>(),
                Build.With<MarkUpMessager>(),
                Build.Object(ScenarioManager.MiscellaneousSection),
                Build.Object(ScenarioManager.PathsSection),
                Build.Object(ScenarioManager.PlayerSection),
                Build.Object(ScenarioManager.SpawnersSection)
            ),
            Build.Object(
                Scenario.LevelMarker,
                Build.With<MarkUp>(static level => level.persistent = true),
                Build.With<MessagerAction_Level>()
            ),
            Build.Object("Scenario", Build.With<ScenarioManager>(scenario => scenario.markupPrefab = marker)),
            Build.Object("Alarms", Build.With<BeaconManager>()),
            Build.Object("Breaches", Build.With<BreachModeManager>()),
            Build.Object("Cutscenes", Build.With<CutsceneManager>(), Build.Object("Camera"), Build.Object("Target"))
        );
        // Paths start below the root and must match the names given above; a renamed child breaks
        // the lookups that follow.
        SceneObject Below(string path) => scenarios.Transform.Find(path)!.SceneObject;

        // Takes the sections from what stands under "Markers", so they must already be there.
        Below("Scenario").Get<ScenarioManager>()!.markupSections = Helper.FetchChildList(Below("Markers").Transform);
        var cutscenes = Below("Cutscenes").Get<CutsceneManager>()!;
        cutscenes.cutsceneCameraObj = Below("Cutscenes/Camera");
        cutscenes.cutsceneCameraTarget = Below("Cutscenes/Target");
        return scenarios;
    }
}
