namespace Vaskel.Content.Sounds;

/// <summary>The sounds of menus and of the display over the game: short, dry and never tiring.</summary>
static class Interface
{
    /// <summary>A small, clean tick. Its pitch says what kind of button it was.</summary>
    public static Wave Tick(float hertz) =>
        (
            Wave.Glide(hertz * 1.4f, hertz, 0.05f).Dying(0.045f)
            + Wave.Tone(hertz * 2.01f, 0.03f).Dying(0.025f) * 0.4f
            + Wave.Noise(0.004f).HighPass(3000).Dying(0.004f) * 0.5f
        ).Fitted(0.35f);

    /// <summary>Ticks that go up or down, for something that opens, closes or changes.</summary>
    public static Wave Steps(params ReadOnlySpan<float> hertz)
    {
        var result = Wave.Silence(0);
        for (var i = 0; i < hertz.Length; i++)
            result += Tick(hertz[i]).At(0.06f * i);
        return result.Fitted(0.35f);
    }

    /// <summary>Good news: a series of bells.</summary>
    public static Wave Chime(string notes)
    {
        var bells = Notes.Play(notes, 0.11f, (hertz, _, take) => Instruments.Bell(hertz, 1.1f, take), byHand: false);
        return (bells + bells.Answer(0.9f, 1, 5000) * 0.3f).Fitted(0.4f);
    }

    /// <summary>A refusal: two low, rough tones.</summary>
    public static Wave Refusal()
    {
        var buzz = (Wave.Saw(110, 0.12f) + Wave.Saw(220, 0.12f)).LowPass(1400).Swelling(0.005f, 0.03f);
        return (buzz + buzz.Faster(0.94f).At(0.14f)).Fitted(0.35f);
    }

    /// <summary>Something that rushes by, from dull to bright or back.</summary>
    public static Wave Rush(float seconds, float from, float to) =>
        Wave.Noise(seconds, 3)
            .Band(time => from * MathF.Pow(to / from, time / seconds), 1.8f)
            .Swelling(seconds * 0.55f, seconds * 0.4f)
            .Fitted(0.35f);

    public static Wave Coins(int count, float hertz) =>
        Wave.Scatter(
                0.05f * count,
                count,
                count,
                chance => Wave.Struck(hertz * (0.9f + 0.25f * chance.NextSingle()), 0.3f, 1, 1.47f, 2.63f, 3.9f)
            )
            .Fitted(0.4f);

    /// <summary>Stiff paper that slides, and snaps down where it ends.</summary>
    public static Wave Card(bool placed) =>
        (
            Wave.Noise(0.09f, 5).Band(time => 1800 + 20000 * time, 1.2f).Swelling(0.05f, 0.03f)
            + (placed ? Wave.Noise(0.05f, 6).Band(700, 0.8f).Fitted().Dying(0.04f).At(0.08f) : Wave.Silence(0))
        ).Fitted(0.35f);

    /// <summary>A chest lands, rattles and bursts open.</summary>
    public static Wave ChestOpening()
    {
        var rattle = Wave.Scatter(0.6f, 11, 3, chance => Impacts.Wood(chance.Next(9)).Faster(1.3f))
            .Shaped(time => 0.2f + time);
        return (
            (Blow() * 0.7f + Impacts.Wood(3).Faster(0.6f)).At(0.33f)
            + rattle.At(0.7f) * 0.5f
            + Rush(0.7f, 300, 5000).At(0.7f)
            + (Impacts.Wood(4).Faster(0.8f) + Handling.Click(4, 2400, 0.02f) + Coins(9, 3100)).At(1.35f)
        ).Fitted(0.6f);
    }

    /// <summary>A device that switches on or off.</summary>
    public static Wave Device(bool on) =>
        (
            (on ? Wave.Glide(300, 2400, 0.25f) : Wave.Glide(2400, 260, 0.25f)).Swelling(0.01f, 0.15f) * 0.5f
            + Wave.Saw(on ? 1200 : 500, 0.25f).Band(on ? 2400 : 900, 8).Swelling(0.05f, 0.15f)
            + Handling.Click(4, 2400, 0.02f) * 0.4f
        )
            .Swelling(0.001f, 0.02f)
            .Fitted(0.25f);

    public static Wave Radio() =>
        (
            Wave.Noise(0.35f, 8).Band(1900, 1.2f).Gusty(0.02f, 0.8f, 8).Swelling(0.01f, 0.05f) * 0.5f
            + Wave.Tone(1350, 0.07f).Swelling(0.004f, 0.01f).At(0.1f) * 0.4f
            + Wave.Tone(1800, 0.07f).Swelling(0.004f, 0.01f).At(0.2f) * 0.4f
        ).Fitted(0.3f);

    /// <summary>A typewriter far away. Loops.</summary>
    public static Wave Typing()
    {
        var result = Wave.Silence(1.2f);
        for (var i = 0; i < 16; i++)
            result += Tick(1500 + 260 * (i * 5 % 4)).At(0.075f * i) * (0.6f + 0.1f * (i * 3 % 5));
        return result.Cut(0, 1.2f).Fitted(0.16f);
    }

    /// <summary>Time that hardly moves: a deep, turning hum with a slow heartbeat. Loops.</summary>
    public static Wave SlowTime(float beatsASecond)
    {
        const float seconds = 4;
        // The octaves are for speakers that can't play the lowest tones.
        var hum =
            (Wave.Saw(55, seconds + 1) + Wave.Saw(55.5f, seconds + 1)).LowPass(260).Cut(1, seconds)
            + (Wave.Tone(110, seconds) + Wave.Tone(220.5f, seconds) + Wave.Tone(330.5f, seconds) * 0.6f) * 0.5f;
        var air = Wave.Noise(seconds + 1, 4).Band(520, 4).Gusty(0.7f, 0.8f, 4) * 0.8f;
        var heart = Wave.Silence(seconds);
        for (var time = 0f; time < seconds - 0.01f; time += 1 / beatsASecond)
        {
            var beat = Wave.Glide(95, 44, 0.22f).Dying(0.2f) + Wave.Glide(190, 110, 0.12f).Dying(0.1f) * 0.4f;
            heart += beat.At(time) + beat.At(time + 0.19f) * 0.6f;
        }
        return (hum * 0.3f + air.Looped(1) + heart.Cut(0, seconds)).Fitted(0.4f);
    }

    /// <summary>Air that a bullet leaves behind. Loops.</summary>
    public static Wave Slipstream() => Wave.Noise(7, 12).Band(900, 1).Gusty(0.2f, 0.6f, 12).Looped(1).Fitted(0.3f);

    /// <summary>The world comes back up to speed.</summary>
    public static Wave Release() =>
        (
            Wave.Noise(0.9f, 9).Band(time => 180 + 5200 * time * time, 1.2f).Swelling(0.75f, 0.12f)
            + Wave.Glide(110, 50, 0.3f).Dying(0.28f).At(0.8f) * 0.8f
        ).Fitted(0.45f);

    /// <summary>A single heavy blow that hangs in the air.</summary>
    public static Wave Blow()
    {
        var hit =
            Instruments.Drum(70, 1, 0) * 0.6f
            + Wave.Noise(0.5f, 11).Band(260, 0.6f).Fitted(1.2f).Dying(0.45f)
            + Wave.Noise(0.2f, 12).Band(1400, 0.7f).Fitted(0.6f).Dying(0.12f);
        return (hit + hit.Answer(2.2f, 2.4f, 1500) * 0.8f).Fitted(0.6f);
    }
}
