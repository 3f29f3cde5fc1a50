/*
 * Turns loaded scenario data into markers in the scene and fills the lists that the rest of the
 * manager searches. BuildScenario goes through the data one kind of record at a time; each Place
 * method creates a marker from the prefab, registers it, binds it to its record through markUpVal
 * and lists the record. The records are those of the ScenarioData itself, not copies, so preparing
 * or snapping one changes the data. BuildScenario only adds to the lists: whatever should be gone
 * must be cleared before it runs. A merge load adds to the scenario already there and keeps its
 * header, players and camera.
 */
using MarkUpType = MarkUp.MarkUpType;

// Creates a marker for each record. The order matters: preparing a record looks up the records that it names.
public sealed partial class ScenarioManager
{
    /// <summary>
    /// These section names must equal the names of the roots in markupSections. A marker whose
    /// section isn't found is put directly below the manager.
    /// </summary>
    public const string MiscellaneousSection = "Miscellaneous";
    public const string PathsSection = "PathsAndCover";
    public const string PlayerSection = "Player";
    public const string SpawnersSection = "Spawners";

    /// <summary>
    /// The manager owns this mesh and destroys it when new bytes arrive. It is null until a mesh
    /// has been read, and again after one that can't be read.
    /// </summary>
    NavigationMesh? navigation;

    static MarkUpManager Registry => MarkUpManager.Instance!;

    /// <param name="navData">The mesh on which the scenario's people walk; null keeps the last one.</param>
    public void BuildScenario(ScenarioData data, byte[]? navData)
    {
        loadedScenarioData = data;
        // The data is stored before this check, so look-ups that read only the data, such as
        // AllEnemyIDs, work even where no markers can be made.
        if (markupPrefab == null)
            return;
        // This comes before the navigation, which takes the file name for its status from the
        // header.
        if (!mergeLoad)
            (header, alertTimer) = (data, data.alertTimer);
        if (navData != null)
            LoadNavigation(navData);
        // The search starts at the manager's parent, so it also finds a receiver that sits beside
        // the manager.
        levelMessageReceiver = (Transform.Parent ?? Transform).SceneObject.GetBelow<MessagerAction_Level>(true);
        if (levelMessageReceiver?.Get<MarkUp>() is { } levelMarker)
            Registry.RegisterMarkup(levelMarker);

        data.emptyMarkUps.ForEach(PlaceEmpty);
        data.coverpoints.ForEach(PlaceCover);
        data.interacts.ForEach(PlaceInteraction);
        // Paths come after interactions because PlaceWaypoint searches interactList for a spot to
        // snap to. In the other order no waypoint would find this scenario's interactions.
        data.paths.ForEach(PlacePath);
        if (!mergeLoad)
        {
            // Without a player the build ends here, with no spawns, controllers or messages. A
            // merge load skips the check, since it brings no players of its own.
            if (data.playerMarkups.Count == 0)
                return;
            data.playerMarkups.ForEach(PlacePlayer);
            PlaceVantageCamera();
        }
        data.spawnPoints.ForEach(PlaceSpawn);
        data.spawnControllers.ForEach(PlaceSpawnController);
        ConnectMessages(data);
        // The markers are evaluated again only now, when all of this load's records have been
        // placed.
        Registry.ReEvaluateMarkUps("Scenario Load");
        CheckUIStatus(data.scenarioUIData);
    }

    /// <summary>The section's root; the manager itself if the scene has none.</summary>
    public Transform GetParentNodeForMarkup(string section) =>
        markupSections.Find(root => root.Alive() && root.Name == section)?.Transform ?? Transform;

    static Vector3 Yaw(float degrees) => new(0, degrees, 0);

    void LoadNavigation(byte[] navData)
    {
        // The old mesh is destroyed and forgotten before the new one is read, so a failed read
        // leaves null behind and not a destroyed mesh.
        navigation?.DestroyNow();
        navigation = null;
        AddLoadStatus(header.NavMeshFileName());
        try
        {
            navigation = NavigationMesh.FromBytes(navData);
            AddLoadStatusSuccessful();
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            AddScenarioError($"{header.NavMeshFileName()} can't be read, so nobody finds his way: {error.Message}");
        }
        // This also runs after a failed read, and then clears the shared mesh. Exceptions of other
        // kinds than the two caught above pass through to the caller.
        Navigation.Mesh = navigation;
    }

    void CheckUIStatus(ScenarioUIData seen)
    {
        // The list of menu modes sets the length. With three modes and one spawn ID, entries 1 and
        // 2 read as null and each gets a warning; nothing is corrected or stopped.
        for (var i = 0; i < seen.menuModes.Count; i++)
        {
            if (string.IsNullOrEmpty(seen.aiOverrides.ElementAtOrDefault(i)))
                AddLoadStatus("WARNING! uiData has ai Overrides set to '-NONE-'");
            if (string.IsNullOrEmpty(seen.spawnIDs.ElementAtOrDefault(i)))
                AddLoadStatus("WARNING! uiData has SpawnID set to '-NONE-'");
            if (seen.menuModes[i] == "")
                AddLoadStatus("WARNING! uiData has menuModes set to '-NONE-'");
        }
    }

    /// <summary>
    /// Needs markupPrefab to be set. The marker isn't registered or bound to a record here; that is
    /// left to the caller.
    /// </summary>
    MarkUp MakeMarker(string name, string section, Vector3 position, Vector3 eulerAngles)
    {
        var made = markupPrefab!.Copy(position, Rotation.FromEulerAngles(eulerAngles));
        // The marker was created at its place in the world, so a section root with an offset or a
        // turn of its own must not shift it.
        made.Transform.SetParent(GetParentNodeForMarkup(section), keepWorldPose: true);
        // FindSpawn looks a spawn up by its marker's name, so this name has to stay equal to the
        // record's markupID.
        made.Name = name;
        return made.Get<MarkUp>()!;
    }

    /// <param name="type">Set this for records that brains search for by type.</param>
    MarkUp Place(SMk_Base record, string section, Vector3 eulerAngles, MarkUpType? type = null)
    {
        var marker = MakeMarker(record.markupID, section, record.markUpPos, eulerAngles);
        if (type != null)
            marker.markupTypeMask = type.Value;
        // The mask is set before registering, so the registry gets the marker with its final type.
        // Without a type the marker keeps the prefab's mask.
        Registry.RegisterMarkup(marker);
        return marker;
    }

    void PlaceEmpty(SMk_Empty empty)
    {
        empty.PrepFromLoad();
        var marker = Place(empty, MiscellaneousSection, Yaw(empty.markUpRotY));
        marker.markupObject = marker.SceneObject;
        empty.markUpVal = marker;
        emptyMarkupList.Add(empty);
    }

    void PlaceCover(SMk_Cover cover)
    {
        cover.PrepFromLoad();
        cover.markUpVal = Place(cover, PathsSection, cover.markupRot, MarkUpType.CoverPoint);
        coverList.Add(cover);
    }

    void PlaceInteraction(SMk_Interact interaction)
    {
        interaction.PrepFromLoad();
        interaction.markUpVal = Place(interaction, MiscellaneousSection, Yaw(interaction.markUpRotY));
        interactList.Add(interaction);
    }

    void PlacePath(WayPointPath path)
    {
        // A path is named by its pathID, so it can't go through Place, which names markers by
        // markupID.
        var marker = MakeMarker(path.pathID, PathsSection, path.markUpPos, path.markupRot);
        marker.markupTypeMask = MarkUpType.Path;
        path.markUpVal = marker;
        Registry.RegisterMarkup(marker);
        path.waypointList.ForEach(PlaceWaypoint);
        pathList.Add(path);
        // The curve is set up last because placing a waypoint can move it onto an interaction.
        // Paths of other types need no such step.
        if (path.pathType is WayPointPath.PathType.Spline or WayPointPath.PathType.SplineLoop)
            path.SetupSplinePath(path.pathType == WayPointPath.PathType.SplineLoop);
    }

    void PlaceWaypoint(SMk_Waypoint waypoint)
    {
        var eulerAngles = waypoint.markupRot;
        // A snapped waypoint takes over the spot's position and turn in its record too. That has
        // to happen before Place, which reads the position from the record.
        if (SnapToInteraction(waypoint) is { } spot)
        {
            eulerAngles = spot.EulerAngles;
            (waypoint.markUpPos, waypoint.markupYRot) = (spot.Position, eulerAngles.Y);
        }
        var marker = Place(waypoint, PathsSection, eulerAngles, MarkUpType.WayPoint);
        marker.markupObject = marker.SceneObject;
        waypoint.markUpVal = marker;
    }

    /// <returns>Where to stand for the first interaction near enough; null if the waypoint isn't for one.</returns>
    Transform? SnapToInteraction(SMk_Waypoint waypoint)
    {
        if (waypoint.navigateType != SMk_Waypoint.SMk_WayPointType.Interact)
            return null;
        var forPlayer = waypoint.behaviourFlags.HasFlag(SMk_Waypoint.WPBehaviourFlags.PlayerInteract);
        foreach (var interaction in interactList)
        {
            var spot = forPlayer ? interaction.interactPointPlayer : interaction.interactPoint;
            // The plain distance is compared with radius2, and must be smaller. With a radius2 of
            // 2 and spots 1.5 and 0.5 away, the one listed first wins, not the nearer one.
            if (spot != null && Vector3.Distance(spot.Position, waypoint.markUpPos) < waypoint.radius2)
            {
                // Finding a spot also ties the interaction to the waypoint, so this method does
                // more than search.
                waypoint.smkWaypointInteract = interaction;
                return spot;
            }
        }
        return null;
    }

    void PlacePlayer(SMk_Player player)
    {
        player.markUpVal = Place(player, PlayerSection, player.markupRot);
        player.PrepFromLoad();
        player.isPlayer = true;
        // Players go only into this list. Names in spawnDictionary come from PlaceSpawn during a
        // load.
        playerSpawners.Add(player);
    }

    void PlaceVantageCamera()
    {
        if (!CameraManager.ValidInstance() || PlayerController.GetMainCamera() is not { } camera)
            return;
        // BuildScenario has already returned if there are no players, so the first entry exists.
        var place = playerSpawners[0];
        // The camera's parent is moved, not the camera, which keeps its own offset. A camera
        // without a parent stays where it is.
        camera.Transform.Parent?.SetPose(place.markUpPos, Rotation.FromEulerAngles(place.markupRot));
        camera.SceneObject.Active = true;
    }

    void PlaceSpawn(SMk_Spawn spawn)
    {
        spawn.PrepFromLoad();
        spawn.markUpVal = Place(spawn, SpawnersSection, spawn.markupRot);
        spawnList.Add(spawn);
        // Of two spawns with the same name both are in spawnList, but the name leads to the first.
        // After a merge load that is the one from the earlier scenario.
        spawnDictionary.TryAdd(spawn.markupID, spawn);
    }

    void PlaceSpawnController(SMk_SpawnController controller)
    {
        controller.markUpVal = Place(controller, SpawnersSection, controller.markupRot);
        // The first controller of a name counts. A later one, for instance from a merged scenario,
        // is neither prepared nor listed.
        if (GetSpawnControllerByName(controller.markupID) != null)
            return;
        controller.PrepFromLoad();
        spawnControllerList.Add(controller);
    }

    void ConnectMessages(ScenarioData data)
    {
        DebugMessagerManager.Instance.AddMessageMarker(header.scenarioID);
        if (levelMessageReceiver is { } level)
        {
            level.InitialiseLevelMessager();
            // A header that asks for no completion messages still counts as one objective: 0
            // becomes 1, while 3 stays 3.
            level.SetObjectiveCount(Math.Max(header.completeLevelMessageCount, 1));
            AddLevelStartupMusicMessage(level.Get<MarkUp>()!, "MissionStart");
        }
        foreach (var message in data.messages)
        {
            message.PrepFromLoad();
            messageList.Add(message);
        }
    }

    /// <summary>
    /// The level sends this message to itself. For "MissionStart" the text is
    /// "ON:STARTUP-&gt;LEVEL_LEVELAUDIO:MissionStart", and the flag tells it apart from messages
    /// that come from the file.
    /// </summary>
    void AddLevelStartupMusicMessage(MarkUp level, string audioName) =>
        messageList.Add(
            new SMk_Message(level, level, $"ON:STARTUP->LEVEL_LEVELAUDIO:{audioName}") { autoAddedMessage = true }
        );
}
