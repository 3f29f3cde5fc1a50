/*
 * Writes the menu scenes, and the level that refers to them, into the frontend pack. Fill makes
 * the scenes in named groups, turns each group into a collection of scene paths and hands the
 * collections to FrontEndLevel. PathOf serves both the collections and the stored scenes, so the
 * two agree.
 */
namespace Vaskel.Content.Screens;

/// <summary>The level of the menus, and the scenes of all screens.</summary>
sealed class FrontEndPack() : Pack("frontend")
{
    public override void Fill(PackWriter pack)
    {
        (string ID, SceneObject[] Scenes)[] groups =
        [
            (
                "Main",
                [
                    Overlays.Make(),
                    MainMenuScreen.Make(),
                    StoryBoardScreen.Make(),
                    CartelScreen.Make(),
                    LeaderboardScreen.Make(),
                ]
            ),
            ("Game", [InGameScreen.Make(), ResultsScreen.Make()]),
            ("Mission", [MissionSelectScreen.Make(), ArmouryScreen.Make()]),
            ("PVP", [LobbyScreen.Make(), ArenaScreen.Make()]),
            ("Intro", [NewRegionScreen.Make()]),
        ];
        // This runs lazily, when FrontEndLevel.Make spreads the groups into its tree; a second
        // pass would create the collections again.
        var collections = groups.Select(group =>
            SceneCollection.CreateFromSceneList(group.ID, [.. group.Scenes.Select(PathOf)])
        );
        foreach (var scene in groups.SelectMany(group => group.Scenes).Append(FrontEndLevel.Make(collections)))
            pack.AddScene($"{scene.Name}.bundle", PathOf(scene), scene);
    }

    static string PathOf(SceneObject scene) => $"Assets/Interface/Scenes/{scene.Name}.scene";
}
