/// <summary>A figure that mirrors somebody controlled elsewhere. The player's own takes the others' shots.</summary>
public interface IPVPReplica
{
    AIBrain? AIBrain();

    /// <summary>Fires the deciding shot for the bullet camera.</summary>
    bool TakeKillShot(Vector3 source, Vector3 target);

    /// <param name="look">Pitch and yaw in degrees.</param>
    void OnDeserializeLook(Vector2 look);

    void OnDeserializeRenderState(bool state);

    /// <summary>Called when others have fired at the one whom this figure mirrors.</summary>
    void OnDeserializeShotsReceived(List<MetaPvPShot> shots);

    /// <summary>Called when somebody has him in his scope.</summary>
    /// <param name="source">That person's index in the match's record.</param>
    /// <param name="distance">From the head to the line of aim.</param>
    void OnDeserializeScopeOver(int source, Vector3 distance, PVPMatch pvpMatch);

    void OnDeserializeScopeZoomed(bool state);
}
