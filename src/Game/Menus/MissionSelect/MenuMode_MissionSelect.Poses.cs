/*
 * Dresses the loading card of a mission with characters in poses that suit their weapons.
 * PoseCharacters allocates the spawn viewers, fills them from the scenario or with the player, and
 * asks PosesFor which poses each may take. The pick comes from a random generator seeded by the
 * mission, and the camera is switched on last.
 */
using Ulvar;
using WeaponType = WeaponStats.WeaponType;

// The poses of the people on the card of a mission that is loading.
public sealed partial class MenuMode_MissionSelect
{
    // Machine gun, handgun, bystander, knife, radio, rocket launcher, unarmed. Animators know them by these numbers.
    public const int poseMG0 = 1,
        poseMG1 = 2,
        poseHG0 = 4,
        poseNPC0 = 7,
        poseNPC1 = 8,
        poseKM0 = 10,
        poseRM0 = 13,
        poseRL0 = 14,
        poseUA0 = 15;

    /// <summary>
    /// The order of the cases matters: a null or unarmed weapon fails the first four and is then
    /// judged by asset name before allegiance, so a radio carrier who is no enemy still gets the
    /// radio pose. Any other weapon, such as a rifle, gets pose 1 or 2.
    /// </summary>
    static int[] PosesFor(SpawnViewer viewer) =>
        viewer.Brain()?.Weapon?.GetWeaponStats()?.weaponType switch
        {
            WeaponType.Pistol => [poseHG0],
            WeaponType.Homing => [poseRL0],
            WeaponType.Other => [poseKM0],
            not (null or WeaponType.Unarmed) => [poseMG0, poseMG1],
            _ when viewer.AssetID().Contains("Radio") => [poseRM0],
            _ when viewer.OriginalBrainProperties() is { isEnemy: false } => [poseNPC0, poseNPC1],
            _ => [poseUA0],
        };

    /// <summary>Puts the player and the scenario's people on the card, the same way at every visit.</summary>
    void PoseCharacters(GameSession preview)
    {
        var (panel, mission) = (elements.loadingMissionPanel, preview.ReferenceMissionInstance!);
        // Seeding with the mission's own hashes repeats the same draws at each visit. Each
        // character with an animator takes one draw in slot order, so an extra draw would change
        // the poses after it.
        var poseRandom = new Rand.RandClass(
            (ulong)Animator.Hash(mission.regionHash + mission.missionHash + mission.stageHash)
        );
        var collection = Controller.AllocateSpawnViewerCollection();
        if (Controller.SpawnViewerCollection(collection) is not [var first, ..] viewers)
            return;
        Controller.captureRoot?.Active = true;
        panel.SetSpawnViewerCollection(collection);
        panel.ClearShaderSwapper();
        foreach (var (slot, viewer) in viewers.Index())
        {
            var modeID = $"{nameof(MenuMode_MissionSelect)}_{slot}";
            // A slot without a spawner in the scenario stays unfilled, except slot 0, which falls
            // back to the player.
            if (preview.ScenarioInstance!.ScenarioUIData().GetSpawnerForMode(modeID) != "")
                Controller.SpawnUICharacter(viewer, modeID);
            else if (slot == 0)
                Controller.SpawnUIPlayer(viewer, preview, ["playerUI"]);
            if (viewer.Brain()?.ownerAnim is not { } animator)
                continue;
            var poses = PosesFor(viewer);
            animator.SetInt(AnimationConstants.animVAR_poseSelect, poses[poseRandom.RandomInt(poses.Length)]);
            animator.SetTrigger(AnimationConstants.animTR_SetState);
            viewer.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            panel.AddShaderSwapperObjectRoot(viewer.objectRoot);
        }
        // Inactive objects are searched too, because the camera may be off until the last line
        // here turns it on.
        var camera = first.SceneObject.GetBelow<Camera>(includeInactive: true);
        panel.SetParallaxViewportCamera(camera);
        panel.SwapShadersForTransparency(camera);
        camera?.SceneObject.Active = true;
    }
}
