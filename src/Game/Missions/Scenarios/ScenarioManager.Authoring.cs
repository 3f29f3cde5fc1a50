// For tools that build a scenario inside its level from markers.
public sealed partial class ScenarioManager
{
    const float FarthestFloor = 100; // metres below a camera

    /// <summary>Swaps a message, spawn or controller with another in its list.</summary>
    /// <returns>The record's new index; -1 if that would be outside the list, which then doesn't change.</returns>
    public static int Move<T>(List<T> records, int index, int moveby)
        where T : SMk_Base
    {
        var target = index + moveby;
        if (target < 0 || target >= records.Count)
            return -1;
        records.Swap(index, target);
        return target;
    }

    /// <summary>The name of a group of messages, or its number if it has none.</summary>
    public string GetGroupName(int index) =>
        header.groupNames.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(index)
        ?? $"GROUP:{index}";

    public List<string> GetPathNames() =>
        [.. pathList.Select(static path => path.pathID).Order(StringComparer.Ordinal)];

    /// <summary>The path names that a spawn can use; null if there are no paths.</summary>
    public List<string>? GetSortedPathListNames() => Choices(GetPathNames(), "*AUTOPATH");

    /// <summary>The cover names that a spawn can use; null if there are none.</summary>
    public List<string>? GetSortedCoverListNames() =>
        Choices(coverList.ConvertAll(static cover => cover.markupID), "*AUTOCOVER", "*WILDCARD", "*NONE");

    public void AddMessage(MarkUp from, MarkUp to, SMk_Message.MessageType messageType, string message) =>
        messageList.Add(new SMk_Message(from, to, message) { messageType = messageType });

    public SMk_Cover AddCoverPoint(MarkUp marker) => Add(coverList, marker);

    public SMk_SpawnController AddSpawnControllerObject(MarkUp marker) => Add(spawnControllerList, marker);

    public SMk_Interact AddInteractObject(MarkUp marker)
    {
        var interaction = Add(interactList, marker);
        interaction.markUpRotY = interaction.markupRot.Y;
        return interaction;
    }

    public SMk_Empty AddEmptyMarkupObject(MarkUp marker)
    {
        var empty = Add(emptyMarkupList, marker);
        (empty.markUpRotY, marker.markupObject) = (empty.markupRot.Y, marker.SceneObject);
        return empty;
    }

    public SMk_Spawn AddSpawnPoint(MarkUp marker) => spawnDictionary[marker.Name] = Add(spawnList, marker);

    public void RemoveSpawnNode(SMk_Spawn spawn)
    {
        spawnList.Remove(spawn);
        if (spawnList.FindLast(other => other.markupID == spawn.markupID) is { } namesake)
            spawnDictionary[spawn.markupID] = namesake;
        else
            spawnDictionary.Remove(spawn.markupID);
    }

    public void RemovePlayerByName(string name) => playerSpawners.RemoveAll(player => player.markupID == name);

    /// <summary>A path needs at least one stop.</summary>
    public void AddPath(MarkUp marker, List<MarkUp> stops)
    {
        if (stops.Count == 0)
            return;
        var (kind, number) = (stops.Count > 1 ? "PATH" : "DESTINATION", pathList.Count);
        while (pathList.Exists(other => other.pathID == $"{kind}{number}"))
            number++;
        var path = new WayPointPath { pathID = $"{kind}{number}" };
        foreach (var stop in stops)
            Add(path.waypointList, stop).markupYRot = stop.Transform.EulerAngles.Y;
        (path.markUpVal, path.markUpPos, path.markupRot) = (
            marker,
            path.waypointList[0].markUpPos,
            path.waypointList[0].markupRot
        );
        pathList.Add(path);
    }

    /// <summary>Deletes the markers of the path's stops, but not the path's own marker.</summary>
    public void EditorRemovePath(int index)
    {
        foreach (var marker in pathList.Pop(index).waypointList.Select(static stop => stop.markUpVal).OfType<MarkUp>())
        {
            Registry.RemoveMarkup(marker);
            marker.SceneObject.DestroyNow();
        }
    }

    /// <returns>False if a player's spawn point already has that name.</returns>
    public bool ConvertSpawnToPlayerSpawn(SMk_Spawn spawn, string cameraName)
    {
        if (FindPlayerSpawnByMarkupID(spawn.markupID) != null)
            return false;
        var player = Convert<SMk_Player>(spawn);
        (player.isPlayer, player.editorCameraID) = (true, cameraName);
        playerSpawners.Add(player);
        return true;
    }

    /// <returns>False if no player's spawn point has that name.</returns>
    public bool ConvertPlayerSpawnToSpawn(SMk_Player player)
    {
        if (FindPlayerSpawnByMarkupID(player.markupID) == null)
            return false;
        playerSpawners.Remove(player);
        Convert<SMk_Spawn>(player).isPlayer = false;
        return true;
    }

    public void AddPlayerPointFromCamera(Camera camera, int teamID)
    {
        var number = playerSpawners.Count;
        var player = Add(playerSpawners, MakeMarker($"Player : {number}", PlayerSection, Vector3.Zero, Vector3.Zero));
        (player.markupPointID, player.teamID) = (number, teamID);
        AssignPlayerPointFromCamera(player, camera);
        spawnList.Add(spawnDictionary[player.markupID] = player);
    }

    /// <summary>Puts the player on the floor below the camera, looking in its direction.</summary>
    public static void AssignPlayerPointFromCamera(SMk_Player player, Camera camera)
    {
        var eyes = camera.Transform;
        var floors = new List<RayHit>();
        Physics.RayCastAll(eyes.Position, -Vector3.UnitY, floors, FarthestFloor);
        var feet = floors.Count > 0 ? floors.MinBy(static floor => floor.Distance).Point : eyes.Position;
        player.markupID = player.editorCameraID = camera.Name;
        player.Place?.SetPose(feet, eyes.Rotation);
        player.UpdateMarkupTransforms();
    }

    /// <summary>The end points of the lines that show a path; false if the path has none.</summary>
    public bool GetDebugPathLines(int pathIndex, List<Vector3> dbgPointList, Vector3 vOffset)
    {
        if (pathIndex >= pathList.Count)
            return false;
        pathList[pathIndex].GetDebugPointList(dbgPointList, vOffset);
        return dbgPointList.Count > 0;
    }

    /// <summary>The scenario's current state in its level, for its file.</summary>
    public ScenarioData ToData()
    {
        var data = new ScenarioData(header);
        data.SetPlayers(playerSpawners);
        data.SetCoverPoints(coverList);
        data.SetPaths(pathList);
        data.SetSpawnPoints(spawnList);
        data.SetMessages(messageList);
        data.SetInteracts(interactList);
        data.SetEmpties(emptyMarkupList);
        data.SetSpawnControllers(spawnControllerList);
        return data;
    }

    /// <summary>Updates the records with their markers' current positions.</summary>
    public void UpdateMarkupTransforms()
    {
        SMk_Base[] records =
        [
            .. coverList,
            .. interactList,
            .. spawnControllerList,
            .. emptyMarkupList,
            .. playerSpawners,
            .. spawnList,
            .. pathList.SelectMany(static path => path.waypointList),
        ];
        Array.ForEach(records, static record => record.UpdateMarkupTransforms());
    }

    static List<string>? Choices(List<string> names, params string[] rules) =>
        names.Count == 0 ? null : [.. names.Concat([" ", .. rules]).Order(StringComparer.Ordinal)];

    static T Add<T>(List<T> records, MarkUp marker)
        where T : SMk_Base, new()
    {
        var record = new T();
        record.AssignMarkup(marker);
        records.Add(record);
        return record;
    }

    /// <summary>Replaces a spawn with another kind of record, copying everything that both kinds have.</summary>
    T Convert<T>(SMk_Spawn spawn)
        where T : SMk_Spawn, new()
    {
        var converted = Json.Read<T>(Json.Write<object>(spawn));
        spawn.DestroySpawnNode();
        spawnList.Remove(spawn);
        converted.markUpVal = spawn.markUpVal;
        spawnList.Add(spawnDictionary[converted.markupID] = converted);
        return converted;
    }
}
