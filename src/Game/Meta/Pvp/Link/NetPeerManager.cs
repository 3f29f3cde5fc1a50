/// <summary>Runs the direct links to games in the same local network.</summary>
public sealed class NetPeerManager : MonoSingletonAuto<NetPeerManager>
{
    readonly List<UlvarNetPeer> peers = [];

    /// <param name="key">Games find each other only if they use the same key.</param>
    /// <param name="id">0 for one of the two games, and 1 for the other.</param>
    public UlvarNetPeer CreatePeer(string key, int id, INetPeer owner)
    {
        var peer = new UlvarNetPeer(key, id, owner);
        peers.Add(peer);
        return peer;
    }

    protected override void OnFrame()
    {
        foreach (var peer in peers)
            peer.Update();
    }

    protected override void OnDestroyed()
    {
        peers.ForEach(static peer => peer.Dispose());
        base.OnDestroyed();
    }
}
