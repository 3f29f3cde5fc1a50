using LiteNetLib.Utils;

namespace Vaskel.Tests.Meta;

public class PeerLinkTests
{
    [Fact]
    public void Two_games_in_one_network_find_each_other_and_talk()
    {
        var (heron, magpie) = (new Talker(1), new Talker(2));
        using var first = new UlvarNetPeer("match", 0, heron);
        using var second = new UlvarNetPeer("match", 1, magpie);

        var talked = SpinWait.SpinUntil(
            () =>
            {
                first.Update();
                second.Update();
                return heron.Heard == 2 && magpie.Heard == 1;
            },
            TimeSpan.FromSeconds(20)
        );

        Assert.True(talked);
    }

    sealed class Talker(float word) : INetPeer
    {
        public float Heard { get; private set; }

        public void Register(NetPacketProcessor serializer) =>
            serializer.SubscribeReusable<PeerMatchLook>(look => Heard = look.X);

        public void Write(int peerID, NetPacketProcessor serializer, NetDataWriter writer) =>
            serializer.Write(writer, new PeerMatchLook { X = word });
    }
}
