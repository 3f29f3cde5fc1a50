/// <summary>A figure that mirrors somebody who is steered elsewhere. The player has one too, which takes the others' shots.</summary>
public interface IPVPReplica
{
    AIBrain? AIBrain();

    /// <summary>Fires the deciding shot in his place, for the bullet camera.</summary>
    bool TakeKillShot(Vector3 source, Vector3 target);

    /// <param name="look">Pitch and yaw in degrees.</param>
    void OnDeserializeLook(Vector2 look);

    void OnDeserializeRenderState(bool state);

    /// <summary>Somebody has fired at the one whom it mirrors.</summary>
    void OnDeserializeShotsReceived(List<MetaPvPShot> shots);

    /// <summary>Somebody has him under his scope.</summary>
    /// <param name="source">That one's place in the match's record.</param>
    /// <param name="distance">From the head to the line of aim.</param>
    void OnDeserializeScopeOver(int source, Vector3 distance, PVPMatch pvpMatch);

    void OnDeserializeScopeZoomed(bool state);
}
