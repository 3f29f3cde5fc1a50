/*
 * Finds the other game over UDP and keeps a LiteNetLib connection to it. Everything is driven by
 * Update, which must be called again and again: it polls the library, which calls the listener
 * methods from there, and then either announces this end or sends what the owner writes. A
 * broadcast that is heard gets a direct reply from Answer; a direct message leads to ConnectTo,
 * and the receiving end accepts the connection if the keys agree. When the connection is lost,
 * FirstPeer becomes null and the announcing resumes by itself.
 */
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Utils;

/// <summary>
/// One end of a direct link between two games in the same network. Calls the other end until it answers, and then
/// carries what both owners have to send.
/// </summary>
public sealed class UlvarNetPeer : INetEventListener, IDisposable
{
    const int MostConnections = 16;
    const int UpdateTime = 60; // milliseconds

    static readonly int[] PortIDs = [5000, 5001]; // by number

    readonly NetManager netClientServer;
    /// <summary>
    /// Shared by Update and Answer, so each resets it before writing.
    /// </summary>
    readonly NetDataWriter netDataWriter = new(autoResize: true, initialSize: 512);
    readonly NetPacketProcessor netSerializer = new();
    readonly INetPeer peerInterface;
    readonly IPEndPoint otherEnd; // if it runs on this machine
    readonly string sessionKey;
    readonly int peerID;

    public UlvarNetPeer(string key, int id, INetPeer owner)
    {
        (sessionKey, peerID, peerInterface) = (key, id, owner);
        // The exclusive or swaps the two numbers: 0 becomes 1 and 1 becomes 0. Any other id lies
        // outside the table of ports and throws here.
        otherEnd = new IPEndPoint(IPAddress.Loopback, PortIDs[id ^ 1]);
        // Comes before the start, so that the packets are known to the serializer by the time data
        // can arrive.
        owner.Register(netSerializer);
        // The two Enabled settings are needed for the search, as OnNetworkReceiveUnconnected would
        // otherwise not be called. AutoRecycle takes each reader back after its callback, so
        // nobody may keep one.
        netClientServer = new NetManager(this)
        {
            AutoRecycle = true,
            BroadcastReceiveEnabled = true,
            UnconnectedMessagesEnabled = true,
            UpdateTime = UpdateTime,
        };
        // After a failed start the object still exists, but IsRunning is false and Update sends
        // nothing.
        if (!netClientServer.Start(PortIDs[id]))
            WriteLog($"Port {PortIDs[id]} is taken, so nobody will find this game");
    }

    public void Update()
    {
        // Must come before the writer is filled, because polling can call Answer, which overwrites
        // the same writer.
        netClientServer.PollEvents();
        if (!netClientServer.IsRunning)
            return;
        netDataWriter.Reset();
        // While a connection is being made there is a peer that is not yet Connected. Neither
        // branch applies then, and this end is silent for that frame.
        if (netClientServer.FirstPeer is not { } other)
        {
            netDataWriter.Put(peerID);
            // Each end listens on the port of its own number, so the call goes to the port of the
            // other number.
            netClientServer.SendBroadcast(netDataWriter, otherEnd.Port);
            netClientServer.SendUnconnectedMessage(netDataWriter, otherEnd); // which no broadcast reaches without a network
        }
        else if (other.ConnectionState == ConnectionState.Connected)
        {
            peerInterface.Write(peerID, netSerializer, netDataWriter);
            other.Send(netDataWriter, DeliveryMethod.ReliableOrdered);
        }
    }

    public void Dispose() => netClientServer.Stop();

    public void OnConnectionRequest(ConnectionRequest request)
    {
        if (netClientServer.ConnectedPeersCount < MostConnections)
            request.AcceptIfKey(sessionKey);
        else
            request.Reject();
    }

    /// <summary>A broadcast asks whether this end is there; a direct message says that the other end is.</summary>
    public void OnNetworkReceiveUnconnected(
        IPEndPoint remoteEndPoint,
        NetPacketReader reader,
        UnconnectedMessageType messageType
    )
    {
        // Drops messages too short to hold a number, and those bearing this end's own number, such
        // as an echo of its own broadcast.
        if (!reader.TryGetInt(out var sender) || sender == peerID)
            return;
        if (messageType == UnconnectedMessageType.Broadcast)
            Answer(remoteEndPoint);
        else
            ConnectTo(remoteEndPoint);
    }

    public void OnNetworkReceive(
        NetPeer peer,
        NetPacketReader reader,
        byte channelNumber,
        DeliveryMethod deliveryMethod
    )
    {
        // Bytes from the network can name an unknown packet or end too early. The rest of such a
        // message is lost, but the connection stays and the frame goes on.
        try
        {
            netSerializer.ReadAllPackets(reader, peer);
        }
        catch (Exception error) when (error is ParseException or ArgumentException or IndexOutOfRangeException)
        {
            WriteLog($"{peer} has sent something that makes no sense, which is ignored: {error.Message}");
        }
    }

    public void OnPeerConnected(NetPeer peer) => WriteLog($"Connected to {peer}");

    public void OnPeerDisconnected(NetPeer peer, DisconnectInfo disconnectInfo) =>
        WriteLog($"Disconnected from {peer} ({disconnectInfo.Reason}); looking for it again");

    public void OnNetworkError(IPEndPoint endPoint, SocketError socketError) =>
        WriteLog($"Network error with {endPoint}: {socketError}");

    public void OnNetworkLatencyUpdate(NetPeer peer, int latency) { }

    void Answer(IPEndPoint caller)
    {
        netDataWriter.Reset();
        netDataWriter.Put(peerID);
        netClientServer.SendUnconnectedMessage(netDataWriter, caller);
    }

    void ConnectTo(IPEndPoint other)
    {
        // The other end repeats its messages until it is connected, so several can arrive.
        // FirstPeer is already set while connecting, which lets only the first one through.
        if (netClientServer.FirstPeer != null)
            return;
        WriteLog($"Connecting to {other}");
        netClientServer.Connect(other, sessionKey);
    }

    void WriteLog(string text) => Log.Info($"[NETPEER] [{peerID}] {text}");
}
