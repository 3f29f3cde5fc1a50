namespace Vaskel;

/// <summary>One layer of a posted event, from the post to its end. It may carry on unheard, without a voice.</summary>
sealed class PlayingSound
{
    const float Overlap = 0.1f; // seconds in which the steps of a sequence blend
    const float Inaudible = 0.0005f;
    const float SpeedOfSound = 343; // metres a second
    const float CloseBy = 10; // metres up to which a sound arrives at once and undimmed
    const float Haze = 50; // metres after which the air has halved the highest pitch
    const float Spread = 0.85f; // the far ear still hears a little
    const float InHand = 0.5f; // metres within which a sound comes from the middle, like one's own weapon

    readonly int step;
    readonly Sound? sound;
    readonly float volume,
        pitch;
    readonly Vector3? at;
    readonly float fadeIn,
        from;
    float delay;
    float loudness;
    Vector3 place;
    float metres; // from the listener
    bool underWay;
    Voice? voice;
    bool followed;

    /// <param name="at">The place of a sound that is on no object.</param>
    /// <param name="from">Seconds of the recording at which it begins.</param>
    public PlayingSound(SoundEvent posted, int step, SceneObject? on, Vector3? at, float fadeIn, float from)
    {
        Event = posted;
        Layer = posted.layers[step];
        this.step = step;
        On = on;
        this.at = at;
        place = on.Alive() ? on.Transform.Position : at ?? default;
        this.fadeIn = fadeIn;
        this.from = from + Layer.from;
        delay = Layer.delay;
        volume = posted.volume * Layer.volume * (1 - Layer.volumeSpread * Audio.Chance.NextSingle());
        pitch = Layer.pitch * (1 + Layer.pitchSpread * (2 * Audio.Chance.NextSingle() - 1));
        sound = Audio.Chosen(Layer) ? PickSound(Layer) : null;
    }

    public SoundEvent Event { get; }

    public SoundLayer Layer { get; }

    /// <summary>The object that it comes from, if any.</summary>
    public SceneObject? On { get; }

    /// <summary>Paused by itself, whatever its group does.</summary>
    public bool Held { get; set; }

    /// <summary>Overrides the shared number that this sound's curves depend on.</summary>
    public float? Parameter { get; set; }

    public bool Stopping { get; private set; }

    /// <summary>The sound has ended for good.</summary>
    public bool Over { get; private set; }

    public bool HasVoice => voice is { Sounding: true } && voice.Owner == this;

    public float Time => HasVoice ? voice!.Time : from;

    /// <summary>How much the sound would be missed. It counts less and less towards its end.</summary>
    public float Presence => loudness * (Layer.loop ? 1 : 1 - Time / sound!.Seconds);

    /// <summary>A loop on an object that is switched off, as in a pool. It is heard again when the object comes back.</summary>
    bool IsPutAway => Layer.loop && On.Alive() && !On.ActiveInHierarchy;

    bool HasPlace => Event.far > 0 && (On != null || at.HasValue);

    /// <summary>Whether a name means this sound: that of its event, or of a group that it is in.</summary>
    public bool Answers(string name, SceneObject? onObject)
    {
        if (onObject != null && onObject != On)
            return false;
        if (Event.name == name)
            return true;
        foreach (var group in Event.home.family)
        {
            if (group.name == name)
                return true;
        }
        return false;
    }

    public void Stop(float fadeOut)
    {
        Stopping = true;
        if (HasVoice)
            voice!.FadeOut(fadeOut);
    }

    /// <summary>
    /// Gives its voice to a louder sound. A loop comes back when there is room again; a sequence continues with its
    /// next step.
    /// </summary>
    public void LoseVoice()
    {
        voice!.FadeOut(0.01f);
        voice = null;
        if (Layer.loop)
            return;
        Follow();
        Stopping = true;
    }

    /// <summary>Continues with the step after the next loop of the sequence.</summary>
    public void LeaveLoop()
    {
        var loop = Array.FindIndex(Event.layers, step, layer => layer.loop);
        if (!Event.sequence || followed || loop < 0)
            return;
        Stop(Overlap);
        if (loop + 1 < Event.layers.Length)
            Audio.Begin(Event, loop + 1, On, at, Overlap);
    }

    /// <summary>Brings the voice up to date.</summary>
    public void Update(float seconds)
    {
        if (On.Alive())
            place = On.Transform.Position;
        else if (On != null && Layer.loop && !Stopping)
            Stop(Event.fadeOut);
        if (sound == null || (voice == null ? Stopping : !HasVoice))
        {
            End();
            return;
        }
        metres = HasPlace ? Vector3.Distance(place, Audio.EarPosition) : 0;
        if (!underWay && !Layer.loop && !Event.sequence && metres > CloseBy)
            delay += metres / SpeedOfSound;
        underWay = true;
        var paused = Held || Event.home.silent;
        if (delay > 0 || (voice == null && paused))
        {
            delay -= paused ? 0 : seconds;
            return;
        }
        var parameter = Parameter ?? Audio.ParameterFor(Layer);
        var (left, right) = Volumes(volume * (Layer.volumeBy?.Evaluate(parameter) ?? 1));
        var speed = pitch * Event.gamePitch * Event.home.pitch * (Layer.pitchBy?.Evaluate(parameter) ?? 1);
        loudness = MathF.Max(left, right);
        var begins = voice == null;
        if (begins)
            voice = loudness < Inaudible ? null : Audio.FindVoice(loudness);
        if (voice == null)
        {
            if (!Layer.loop)
                End();
            return;
        }
        voice.Set(left, right, speed, paused);
        voice.Dull(metres > CloseBy ? SoundBus.Highest / (1 + metres / Haze) : SoundBus.Highest);
        if (begins)
            voice.Start(this, sound, Event.home.bus, Layer.loop, from, fadeIn);
        if (!Layer.loop && !paused && voice.TimeLeft < Overlap)
            Follow();
    }

    void End()
    {
        Over = true;
        Follow();
    }

    /// <summary>Begins the next step of a sequence, once.</summary>
    void Follow()
    {
        if (!Event.sequence || followed || Stopping || step + 1 == Event.layers.Length)
            return;
        followed = true;
        Audio.Begin(Event, step + 1, On, at, Overlap);
    }

    (float Left, float Right) Volumes(float own)
    {
        if (Audio.Muted || IsPutAway)
            return (0, 0);
        own *= Event.gameVolume * Event.home.volume;
        if (!HasPlace)
            return sound!.Channels == 2 ? (own, own) : Between(own, Layer.side);
        var way = Vector3.Transform(place - Audio.EarPosition, Quaternion.Conjugate(Audio.EarRotation));
        var side = way.X / MathF.Max(metres, InHand);
        return Between(own * Falloff(metres), side * Spread);
    }

    /// <summary>Equally loud at any side from -1, the left, to 1, the right.</summary>
    static (float Left, float Right) Between(float volume, float side)
    {
        var (right, left) = MathF.SinCos((1 + side) * MathF.PI / 4);
        return (volume * left, volume * right);
    }

    /// <summary>Halves with each doubling of the distance, and fades out over the last quarter of the reach.</summary>
    float Falloff(float distance)
    {
        var near = Layer.near > 0 ? Layer.near : Event.near;
        return distance <= near ? 1 : near / distance * Math.Clamp(4 * (Event.far - distance) / Event.far, 0, 1);
    }

    static Sound? PickSound(SoundLayer layer)
    {
        var count = layer.sounds.Length;
        if (count == 0)
            return null;
        var pick = Audio.Chance.Next(count);
        if (pick == layer.lastSound && count > 1)
            pick = (pick + 1) % count;
        layer.lastSound = pick;
        return layer.sounds[pick];
    }
}
