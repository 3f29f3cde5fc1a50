/*
 * Checks that two UlvarNetPeer objects with the same match key find each other and pass messages
 * between them. The first test links two Talkers, the second links a Talker with a whole game in
 * place of its rival. Messages move only while Update is called, so each waiting loop has to do
 * that as well as look for the result.
 */
using LiteNetLib.Utils;

namespace Vaskel.Tests.Meta;

public class PeerLinkTests
{
    [Fact]
    public void Two_games_in_one_network_find_each_other_and_talk()
    {
        // The two pitches differ, so hearing the other's number proves that a message came across
        // and is not one's own.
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

    [Fact]
    public void Two_games_of_one_duel_tell_each_other_directly_where_their_players_look_and_shoot()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.MeetRival();
        game.StartDuel("lake");
        game.LoseRival();
        var duel = WholeGame.Duel;
        NetPeerManager.Instance.CreatePeer(duel.CommonMatchKey, 0, duel);
        // The scripted rival has been lost above, and this Talker steps in for him. His Place must
        // be the opponent's index, so that the game turns that figure and not the player's.
        var rival = new Talker(40) { Place = (byte)duel.OpponentProfileIndex1v1 }; // he looks down
        using var link = new UlvarNetPeer(duel.CommonMatchKey, 1, rival);

        game.TurnTo(WholeGame.HeadOf(WholeGame.DuelOpponent!));
        game.Wait(1);
        game.AimAt(static () => WholeGame.HeadOf(WholeGame.DuelOpponent!));

        Until(() => rival.Heard == WholeGame.Player!.GetAimAngles().X);
        // The opponent's weapon tips down like this only if the pitch of 40 has reached the game
        // and moved his figure.
        Until(static () => WholeGame.DuelOpponent!.Weapon!.weaponTipLocator!.Forward.Y < -0.4f);
        game.Fire();
        Until(() => rival.Shots > 0);

        // The game runs by itself while it waits, but the test's own end of the link needs its
        // Update at each look.
        void Until(Func<bool> holds) =>
            game.WaitUntil(() =>
            {
                link.Update();
                return holds();
            });
    }

    sealed class Talker(float pitch) : INetPeer
    {
        public byte Place { get; init; }

        public float Heard { get; private set; }

        public int Shots { get; private set; }

        public void Register(NetPacketProcessor serializer)
        {
            // The processor uses one packet object again and again, so only the value is kept and
            // not the packet.
            serializer.SubscribeReusable<PeerMatchLook>(look => Heard = look.X);
            serializer.SubscribeReusable<PeerMatchShot>(_ => Shots++);
        }

        public void Write(int peerID, NetPacketProcessor serializer, NetDataWriter writer) =>
            serializer.Write(writer, new PeerMatchLook { Peer = Place, X = pitch });
    }
}
