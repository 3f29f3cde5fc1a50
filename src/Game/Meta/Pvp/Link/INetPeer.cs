using LiteNetLib.Utils;

/// <summary>Whoever has something to say over a direct link.</summary>
public interface INetPeer
{
    /// <summary>Names the packets that he understands. Called once, as the link is made.</summary>
    void Register(NetPacketProcessor serializer);

    /// <summary>Adds what he has to say. Called in every frame while the link is up.</summary>
    void Write(int peerID, NetPacketProcessor serializer, NetDataWriter writer);
}
