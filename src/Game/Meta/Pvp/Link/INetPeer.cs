using LiteNetLib.Utils;

/// <summary>Somebody with something to send over a direct link.</summary>
public interface INetPeer
{
    /// <summary>Names the packets that this peer understands. Called once, when the link is made.</summary>
    void Register(NetPacketProcessor serializer);

    /// <summary>Adds what this peer has to send. Called in every frame while the link is up.</summary>
    void Write(int peerID, NetPacketProcessor serializer, NetDataWriter writer);
}
