/*
 * Checks that reading a curve of a thousand keys in order costs little more than reading one of
 * two keys.
 */
namespace Vaskel.Bench;

public static class Curves
{
    const int Samples = 10_000;

    /// <summary>Read from start to end, against a curve of two keys.</summary>
    public static Result A_thousand_keys()
    {
        // Keys are spread evenly from 0 to 1, and their values climb from 0 to 6 again and again.
        var longCurve = KeyframeCurve.Linear([.. Enumerable.Range(0, 1000).Select(i => (i / 999f, i % 7f))]);
        var shortCurve = KeyframeCurve.Linear((0, 0), (1, 1));
        return Measures.Compare(() => Sample(longCurve), () => Sample(shortCurve), limit: 1.5, runs: 500, repeats: 1);
    }

    static void Sample(KeyframeCurve curve)
    {
        // Times rise from 0 to 0.9999, about ten samples between two neighbouring keys of the long
        // curve.
        for (var i = 0; i < Samples; i++)
            curve.Evaluate(i / (float)Samples);
    }
}
