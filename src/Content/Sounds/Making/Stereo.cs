namespace Vaskel.Content.Sounds;

/// <summary>Waves that come from different directions.</summary>
sealed record Stereo(Wave Left, Wave Right)
{
    public static Stereo operator +(Stereo a, Stereo b) => new(a.Left + b.Left, a.Right + b.Right);

    public static Stereo operator *(Stereo stereo, float volume) => new(stereo.Left * volume, stereo.Right * volume);

    /// <summary>Adds a room, of which each ear hears a different corner.</summary>
    public Stereo InRoom(float seconds, float share)
    {
        var both = (Left + Right) * 0.5f;
        return this + new Stereo(both.Answer(seconds, 1.6f, 4000), both.Answer(seconds, 1.75f, 4000)) * share;
    }

    /// <summary>Makes it exactly this long. Whatever sounds on after the end is heard at the start.</summary>
    public Stereo Round(float seconds) => new(Left.Round(seconds), Right.Round(seconds));

    /// <summary>The same sound, delayed by some seconds.</summary>
    public Stereo At(float seconds) => new(Left.At(seconds), Right.At(seconds));

    public Stereo Fitted(float height = 0.9f) => this * (height / MathF.Max(Left.Peak, Right.Peak));

    /// <summary>Cuts off whatever can't be heard at the end.</summary>
    public Stereo Trimmed()
    {
        var heard = MathF.Max(Left.Trimmed().Seconds, Right.Trimmed().Seconds);
        return new Stereo(Left.Cut(0, heard), Right.Cut(0, heard));
    }

    public Sound ToSound() => Wave.Store([Left, Right], loops: false);

    public Sound ToLoop() => Wave.Store([Left, Right], loops: true);
}

static class Sides
{
    /// <summary>Puts a wave between the ears: -1 is left, 1 is right.</summary>
    public static Stereo From(this Wave wave, float side)
    {
        var (right, left) = MathF.SinCos((side + 1) * MathF.PI / 4);
        return new Stereo(wave * left, wave * right);
    }
}
