/*
 * Checks that PatientFile.Read waits for a file another handle holds, and throws an exception
 * naming it once its patience is over.
 */
namespace Vaskel.Tests.Files;

public sealed class PatientFileTests : IDisposable
{
    /// <summary>
    /// Patience is static, so Dispose puts this value back for other tests.
    /// </summary>
    readonly TimeSpan patience = PatientFile.Patience;
    readonly string file = Path.GetTempFileName();

    public void Dispose()
    {
        PatientFile.Patience = patience;
        File.Delete(file);
    }

    [Fact]
    public async Task A_file_that_is_held_for_a_moment_is_read_then_and_one_that_stays_held_is_named()
    {
        File.WriteAllText(file, "text");
        var holder = Hold();
        var reading = Task.Run(() => PatientFile.Read(file), TestContext.Current.CancellationToken);
        // The delay has to finish first, which shows that the read is still waiting after 100 ms.
        Assert.NotSame(reading, await Task.WhenAny(reading, Task.Delay(100, TestContext.Current.CancellationToken)));
        holder.Dispose();
        Assert.Equal("text"u8.ToArray(), await reading);

        PatientFile.Patience = TimeSpan.Zero;
        using (Hold())
            Assert.Equal(file, Assert.Throws<HeldFileException>(() => PatientFile.Read(file)).File);
    }

    /// <summary>
    /// FileShare.None makes other attempts to open the file fail until the stream is disposed.
    /// </summary>
    FileStream Hold() => File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
}
