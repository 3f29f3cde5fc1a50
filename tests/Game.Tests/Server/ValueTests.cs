/*
 * Checks the small conversions that client and server must agree on: Base85 text, LZ4 frames, the
 * padding of the cipher, timestamps, the price of skipping a wait, and the weighted progress of
 * loading. The tests are independent of each other, and only the last needs an engine, whose
 * frames it steps by hand.
 */
using System.Security.Cryptography;
using System.Text;
using Ulvar;

namespace Vaskel.Tests.Server;

public class ValueTests
{
    [Fact]
    public void Packed_bytes_come_back_whatever_their_length_and_value()
    {
        // The fixed seed gives the same bytes on each run. For each length there is a block of
        // zeros and a mix of values around the edges 0, 85 and 255.
        var random = new Random(4);
        for (var length = 0; length < 40; length++)
        {
            foreach (var bytes in (byte[][])[new byte[length], random.GetItems<byte>([0, 1, 84, 85, 255], length)])
            {
                Assert.Equal(bytes, Base85V2.Decode(Base85V2.Encode(bytes)));
                Assert.Equal(bytes, LZ4Ash.Unpack(LZ4Ash.Pack(bytes)));
            }
        }
        // A round trip wouldn't notice if both directions changed together, so the exact text is
        // pinned for a few zeros.
        Assert.Equal(
            ("!>>>", "!>>", "!!!!!!!!!!"),
            (Base85V2.Encode([0]), Base85V2.Encode([0, 0]), MetaID.EmptySlot.ID)
        );
    }

    [Theory]
    [InlineData("0100")] // no size
    [InlineData("FFFFFF7D1041")] // more than so few bytes can hold
    [InlineData("050000001041")] // the block holds less than the size says
    [InlineData("05000000FFFF")]
    public void A_damaged_frame_is_refused(string frame) =>
        Assert.Throws<InvalidDataException>(() => LZ4Ash.Unpack(Convert.FromHexString(frame)));

    [Fact]
    public void The_cipher_pads_with_zeros_and_a_count()
    {
        var (key, iv) = (RandomNumberGenerator.GetBytes(32), RandomNumberGenerator.GetBytes(16));
        using var aes = Aes.Create();
        aes.Key = key;

        // Without padding mode the filler stays in the result. Thirteen bytes are 3 short of a
        // block of 16, so two zeros and then the count 3 follow.
        var plain = aes.DecryptCbc(new Cipher(key, iv).Encrypt("thirteen byte"u8), iv, PaddingMode.None);

        Assert.Equal("thirteen byte\0\0\u0003", Encoding.ASCII.GetString(plain));
    }

    /// <summary>
    /// The dial shows midnight as 00 AM but noon as 12 PM. The second time ends in 0.9 seconds,
    /// which the shown text drops and TextOf must keep. Empty stands for the default time in both
    /// directions.
    /// </summary>
    [Theory]
    [InlineData("Empty", "0001-01-01 00:00:00", "1-01-01 00:00 AM")]
    [InlineData("1709769900000000000", "2024-03-07 00:05:00", "2024-03-07 00:05 AM")]
    [InlineData("1709814600900000000", "2024-03-07 12:30:00", "2024-03-07 12:30 PM")]
    [InlineData("1709855940000000000", "2024-03-07 23:59:00", "2024-03-07 11:59 PM")]
    public void Times_are_nanoseconds(string sent, string shown, string onDial)
    {
        var time = new ServerTime(sent);

        Assert.Equal((shown, onDial, sent), (time.ToString(), time.SendString(), ServerTime.TextOf(time.Time)));
    }

    [Theory]
    [InlineData(20, 0)]
    [InlineData(45, 8)]
    [InlineData(60, 10)]
    [InlineData(3599.5, -1)]
    public void Skipping_a_wait_costs_by_the_table(double seconds, int price)
    {
        // The table holds pairs of seconds and price. 45 seconds lie three quarters of the way
        // from 0 to 60, which makes 7.5 and is charged as 8; 20 seconds are below the free 30.
        // Half a second before the last entry the answer is already -1 and not a price.
        var consts = new MetaConsts { timeToHard = [0, 0, 60, 10, 3600, 100], freeUpgradeTime = 30 };

        Assert.Equal(price, Prices.ForTime(consts, TimeSpan.FromSeconds(seconds)));
    }

    [Fact]
    public void Progress_weighs_its_contexts_and_never_goes_back()
    {
        using var engine = new Engine();
        var progress = new ProgressData();
        progress.SetContextWeight("server", 0.4f);
        progress.SetContextWeight("content", 0.6f);
        foreach (
            var (context, group, done) in ((string, string, float)[])
                [("server", "a", 1), ("server", "b", float.NaN), ("content", "c", 0.5f)]
        )
        {
            progress.AddProgressGroup(context, group);
            progress.SetProgress(group, done);
        }
        // Both calls must change nothing: c stays at the 0.5 it had reached, and a group that was
        // never added is ignored.
        progress.SetProgress("c", 0.3f);
        progress.SetProgress("unknown", 1);

        for (var frame = 0; frame < 100; frame++)
        {
            engine.Step();
            progress.Update(0.5f);
            // The shown progress may climb by about a sixtieth per step, however far ahead the
            // real one is, and mustn't overshoot 0.5.
            Assert.InRange(progress.ProgressCurrent(), 0, Math.Min(0.5001f, (frame + 1.01f) / 60));
        }

        // The server's groups average (1 + 0) / 2, as NaN counts for nothing, and weigh 0.4;
        // content has 0.5 and weighs 0.6. That makes 0.2 + 0.3.
        Assert.Equal(0.5f, progress.ProgressCurrent(), 1e-4f);
    }
}
