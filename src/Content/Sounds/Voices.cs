namespace Vaskel.Content.Sounds;

/// <summary>Voices without words: the buzz of a throat, shaped by a mouth.</summary>
static class Voices
{
    public static Wave Hurt(int take) => Call(take, 0.28f, from: 190, to: 120, open: 0.7f).Fitted(0.55f);

    public static Wave Die(int take) =>
        (Call(take, 0.75f, from: 175, to: 70, open: 0.9f) + Breath(take, 0.5f).LowPass(2500).At(0.6f) * 0.03f).Fitted(
            0.55f
        );

    /// <summary>Short and sharp, for people far away.</summary>
    public static Wave Shout(int take) =>
        (
            Call(take, 0.2f, from: 210, to: 235, open: 0.9f)
            + Call(take + 1, 0.34f, from: 250, to: 170, open: 0.6f).At(0.24f)
        ).Fitted(0.55f);

    /// <param name="open">From 0 for "oh" to 1 for "ah".</param>
    static Wave Call(int take, float seconds, float from, float to, float open)
    {
        var chance = new Random(take);
        var person = 0.92f + 0.2f * chance.NextSingle();
        var shake = Wave.Slowly(0.03f, take);
        var turn = 0f;
        // A throat opens and snaps shut many times a second, never quite evenly.
        var throat = new float[Wave.Frames(seconds)];
        for (var i = 0; i < throat.Length; i++)
        {
            var share = i / (float)throat.Length;
            turn += (from + (to - from) * share) * person * (0.94f + 0.12f * shake(share * seconds)) / Wave.Rate;
            turn -= MathF.Floor(turn);
            throat[i] = turn < 0.6f ? MathF.Sin(turn / 0.6f * MathF.PI) - 0.4f : -0.4f;
        }
        var buzz = new Wave(throat).HighPass(90) + Breath(take, seconds) * 0.25f;
        return (
            buzz.Band((450 + 330 * open) * person, 6)
            + buzz.Band((850 + 350 * open) * person, 8) * 0.7f
            + buzz.Band(2500 * person, 10) * 0.35f
            + buzz.Band(3400 * person, 10) * 0.2f
        )
            .Driven(1.5f)
            .Swelling(0.025f, seconds * 0.45f);
    }

    static Wave Breath(int take, float seconds) =>
        Wave.Noise(seconds, take + 7).Band(1700, 0.8f).Swelling(seconds * 0.2f, seconds * 0.7f);
}
