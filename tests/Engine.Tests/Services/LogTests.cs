namespace Vaskel.Tests;

/// <summary>
/// Checks that a listener which throws neither silences the listeners after it nor goes unreported.
/// </summary>
public class LogTests
{
    [Fact]
    public void A_listener_that_fails_keeps_the_line_from_nobody()
    {
        var heard = new List<string>();
        // Fail is attached before Note, so Note hears a line only if the log carries on past the
        // exception.
        Log.Written += Fail;
        Log.Written += Note;

        Log.Info("Rain begins");
        Log.Info("Rain ends");
        Log.Written -= Fail;
        Log.Written -= Note;

        Assert.Equal(["Rain begins", "Rain ends"], heard.Where(text => text.StartsWith("Rain")));
        Assert.Contains(heard, text => text.Contains("no paper"));

        static void Fail(LogLine line) => throw new IOException("no paper");
        void Note(LogLine line) => heard.Add(line.Text);
    }
}
