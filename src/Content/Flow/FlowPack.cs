using Vaskel.Content.Cameras;

namespace Vaskel.Content.Flow;

/// <summary>The scenes that sessions are played with, whatever their level. "SceneAssets.JSON" puts them into groups.</summary>
sealed class FlowPack() : Pack("flow")
{
    /// <summary>Stays loaded for the whole run.</summary>
    public const string ScenarioScene = "Levels/Scenarios";

    public override void Fill(PackWriter pack)
    {
        pack.AddScene("Scenarios.bundle", ScenarioScene, AsRoot(Scenarios()));
        pack.AddScene("Stage.bundle", "Levels/Stage", Stage());
        pack.AddScene("Cameras.bundle", "Levels/Cameras", AsRoot(CameraRig.Make()));
        pack.Add(
            "GameResources.bundle",
            GameFlowController.GameResourcesPath,
            Build.Object("GameResources", Build.With<GameResourceHolder>())
        );
    }

    static SceneObject AsRoot(SceneObject root)
    {
        root.GetOrAdd<SceneRoot>().sceneRootName = root.Name;
        return root;
    }

    static SceneObject Stage()
    {
        var stage = AsRoot(new SceneObject("Stage"));
        stage.Add<LevelController>().sceneRoot = stage.Get<SceneRoot>();
        return stage;
    }

    /// <summary>What builds a scenario and what its scripts talk to.</summary>
    static SceneObject Scenarios()
    {
        SceneObject[] sections =
        [
            new(ScenarioManager.MiscellaneousSection),
            new(ScenarioManager.PathsSection),
            new(ScenarioManager.PlayerSection),
            new(ScenarioManager.SpawnersSection),
        ];
        var (camera, target) = (new SceneObject("Cutscene's camera"), new SceneObject("Cutscene's target"));
        return Build.Object(
            "Scenarios",
            Build.Object("Markers", [Build.With<MarkUpManager>(), Build.With<MarkUpMessager>(), .. sections]),
            Build.Object(
                "Level",
                Build.With<MarkUp>(static marker => marker.persistent = true),
                Build.With<MessagerAction_Level>()
            ),
            Build.Object(
                "Scenario",
                Build.With<ScenarioManager>(scenario =>
                {
                    scenario.markupPrefab = Build.Object("Marker", Build.With<MarkUp>());
                    scenario.markupSections = [.. sections];
                })
            ),
            Build.Object("Alarms", Build.With<BeaconManager>()),
            Build.Object("Breaches", Build.With<BreachModeManager>()),
            Build.Object(
                "Cutscenes",
                camera,
                target,
                Build.With<CutsceneManager>(cutscenes =>
                    (cutscenes.cutsceneCameraObj, cutscenes.cutsceneCameraTarget) = (camera, target)
                )
            )
        );
    }
}
