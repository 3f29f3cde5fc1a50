/*
 * Sends the look and new shots of everybody this machine reports for over a direct link, and shows
 * what the peer sends on the replicas, while rounds are still decided from the server's record.
 */
using LiteNetLib.Utils;

// What the players can tell each other directly, faster than the server does.
public sealed partial class PVPMatch : INetPeer
{
    readonly PeerMatchLook outgoingLook = new();
    readonly List<MetaPvPShot> peerShotProcessScratchPad = new(1);

    public void Register(NetPacketProcessor serializer)
    {
        // The processor refills one packet object per type, so handlers must not keep it.
        serializer.SubscribeReusable<PeerMatchLook>(OnReceivePeerMatchLook);
        serializer.SubscribeReusable<PeerMatchShot>(OnReceivePeerMatchShot);
    }

    public void Write(int peerID, NetPacketProcessor serializer, NetDataWriter writer)
    {
        foreach (var (key, report) in reports)
        {
            var place = (byte)FindProfileIndex(key);
            (outgoingLook.Peer, outgoingLook.X, outgoingLook.Y) = (place, report.Look.X, report.Look.Y);
            serializer.Write(writer, outgoingLook);
            foreach (var shot in report.PeerShots)
                serializer.Write(writer, new PeerMatchShot(place, shot));
            // Shots go out once, unlike the look; the server's push draws on its own list, Shots.
            report.PeerShots.Clear();
        }
    }

    public void OnReceivePeerMatchLook(PeerMatchLook look)
    {
        // With two profiles, a place of 2 or more is dropped.
        if (look.Peer < pvpSearch.Profiles.Count && !Profile(look.Peer).IsMe())
            ReplicaOf(Profile(look.Peer))?.OnDeserializeLook(look.Rot());
    }

    public void OnReceivePeerMatchShot(PeerMatchShot shot)
    {
        if (shot.From >= pvpSearch.Profiles.Count || shot.Target >= pvpSearch.Profiles.Count)
            return;
        peerShotProcessScratchPad.Clear();
        try
        {
            peerShotProcessScratchPad.Add(shot.PVPShot());
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            return;
        }
        // Leaves shotsTaken alone, so the shot still counts towards the round when the record
        // brings it.
        ReplicaOf(Profile(shot.Target))?.OnDeserializeShotsReceived(peerShotProcessScratchPad);
    }
}
