/*
 * Builds the forms of the particle modules, which the constructor attaches to the keys of the
 * system. Each property makes a new form whenever it is read. The order of the calls is the order
 * in which keys are written, but reading follows the document, so where two keys set one member,
 * the later one in the document wins. Keys have to be unique within a module, including the "m"
 * keys that Curve adds, because adding a duplicate throws.
 */
namespace Ulvar;

// The keys of each module. If one value applies to all axes, it is written twice: by itself and as its axis.
sealed partial class SerializationType_ParticleSystem
{
    /// <summary>
    /// Each channel is one bit, so the mask 5 is UV0 | UV2. The values have to match the bits of
    /// uvChannelMask, because Sheet casts between the two.
    /// </summary>
    [Flags]
    enum UVChannels
    {
        UV0 = 1,
        UV1 = 2,
        UV2 = 4,
        UV3 = 8,
    }

    /// <summary>
    /// startSizeX is stored as "ssz" without a multiplier key and as "sszx" with "sszxm";
    /// startRotationZ is stored as "sr" and "srz", both with one. The axis key is written last and
    /// so decides when read back, while a document that has only "ssz" still sets X and leaves Y
    /// and Z alone.
    /// </summary>
    static RecordForm<ParticleMain> Main =>
        new RecordForm<ParticleMain>()
            .Key("cs", m => m.customSimulationSpace)
            .Key("du", m => m.duration)
            .Key("lp", m => m.looping)
            .Key("pw", m => m.prewarm)
            .Curve("sd", m => m.startDelay)
            .Curve("sl", m => m.startLifetime)
            .Curve("ss", m => m.startSpeed)
            .Key("ss3d", m => m.startSize3D)
            .Key("ssz", m => m.startSizeX)
            .Curve("sszx", m => m.startSizeX)
            .Curve("sszy", m => m.startSizeY)
            .Curve("sszz", m => m.startSizeZ)
            .Key("sr3d", m => m.startRotation3D)
            .Curve("sr", m => m.startRotationZ)
            .Curve("srx", m => m.startRotationX)
            .Curve("sry", m => m.startRotationY)
            .Curve("srz", m => m.startRotationZ)
            .Key("rrd", m => m.randomizeRotationDirection)
            .Key("sc", m => m.startColor)
            .Curve("gm", m => m.gravityModifier)
            .Key("sspc", m => m.simulationSpace)
            .Key("sspd", m => m.simulationSpeed)
            .Key("sm", m => m.scalingMode)
            .Key("pa", m => m.playOnAwake)
            .Key("mp", m => m.maxParticles);

    static RecordForm<ParticleEmission> Emission =>
        new RecordForm<ParticleEmission>()
            .Switch()
            .Curve("rod", m => m.rateOverDistance)
            .Curve("rot", m => m.rateOverTime);

    static RecordForm<ParticleShape> Shape =>
        new RecordForm<ParticleShape>()
            .Key("atd", m => m.alignToDirection)
            .Key("ang", m => m.angle)
            .Key("arc", m => m.arc)
            .Key("box", m => m.box)
            .Switch()
            .Key("l", m => m.length)
            .Key("r", m => m.radius)
            .Key("st", m => m.shapeType)
            .Key("sda", m => m.sphericalDirectionAmount);

    /// <summary>
    /// Axes also adds "s" for the space, so the keys are e, s, x, xm, y, ym, z and zm, in that
    /// order.
    /// </summary>
    static RecordForm<ParticleDrive> Velocity => new RecordForm<ParticleDrive>().Switch().Axes();

    /// <summary>
    /// "l" and "lx" both set limitX, each with its own multiplier. A document with only "l" doesn't
    /// touch limitY and limitZ.
    /// </summary>
    static RecordForm<ParticleSpeedLimit> SpeedLimit =>
        new RecordForm<ParticleSpeedLimit>()
            .Key("d", m => m.dampen)
            .Switch()
            .Curve("l", m => m.limitX)
            .Curve("lx", m => m.limitX)
            .Curve("ly", m => m.limitY)
            .Curve("lz", m => m.limitZ)
            .Key("s", m => m.space);

    /// <summary>
    /// "m" is the mode here; the multiplier of the curve "c" is "cm".
    /// </summary>
    static RecordForm<ParticleInheritance> Inheritance =>
        new RecordForm<ParticleInheritance>().Curve("c", m => m.curve).Switch().Key("m", m => m.mode);

    static RecordForm<ParticleDrive> Force =>
        new RecordForm<ParticleDrive>().Switch().Key("r", m => m.randomized).Axes();

    static RecordForm<ParticleColour> Tint => new RecordForm<ParticleColour>().Key("c", m => m.color).Switch();

    static RecordForm<ParticleColour> TintBySpeed =>
        new RecordForm<ParticleColour>().Key("c", m => m.color).Switch().Key("r", m => m.range);

    /// <summary>
    /// Used for size over lifetime and by speed. "s" and "x" set the same curve, and "x" is written
    /// later, so it decides.
    /// </summary>
    static RecordForm<ParticleAxes> Size =>
        new RecordForm<ParticleAxes>().Switch().Key("sa", m => m.separateAxes).Curve("s", m => m.x).Axes();

    static RecordForm<ParticleAxes> Turn =>
        new RecordForm<ParticleAxes>().Switch().Key("sa", m => m.separateAxes).Axes();

    static RecordForm<ParticleAxes> TurnBySpeed =>
        new RecordForm<ParticleAxes>().Switch().Key("r", m => m.range).Key("sa", m => m.separateAxes).Axes();

    static RecordForm<ParticleWind> Wind => new RecordForm<ParticleWind>().Switch().Key("m", m => m.multiplier);

    /// <summary>
    /// remapX is stored as "r" and "rx", strengthX as "s" and "sx". "om" is a plain value, so no
    /// curve can be added as "o": its multiplier would need the same key.
    /// </summary>
    static RecordForm<ParticleNoise> Noise =>
        new RecordForm<ParticleNoise>()
            .Key("d", m => m.damping)
            .Switch()
            .Key("f", m => m.frequency)
            .Key("oc", m => m.octaveCount)
            .Key("om", m => m.octaveMultiplier)
            .Key("os", m => m.octaveScale)
            .Key("q", m => m.quality)
            .Curve("r", m => m.remapX)
            .Key("re", m => m.remapEnabled)
            .Curve("rx", m => m.remapX)
            .Curve("ry", m => m.remapY)
            .Curve("rz", m => m.remapZ)
            .Curve("ss", m => m.scrollSpeed)
            .Key("sa", m => m.separateAxes)
            .Curve("s", m => m.strengthX)
            .Curve("sx", m => m.strengthX)
            .Curve("sy", m => m.strengthY)
            .Curve("sz", m => m.strengthZ);

    /// <summary>
    /// The module holds the mask as an int, but the key "uvcm" is declared as UVChannels, so the
    /// writer and the reader are handed the enum's type. The setter casts the result back.
    /// </summary>
    static RecordForm<ParticleSheet> Sheet =>
        new RecordForm<ParticleSheet>()
            .Key("at", m => m.animation)
            .Key("cc", m => m.cycleCount)
            .Switch()
            .Key("fu", m => m.flipU)
            .Key("fv", m => m.flipV)
            .Curve("fot", m => m.frameOverTime)
            .Key("ntx", m => m.numTilesX)
            .Key("nty", m => m.numTilesY)
            .Key("ri", m => m.rowIndex)
            .Curve("sf", m => m.startFrame)
            .Key("urr", m => m.useRandomRow)
            .Derived("uvcm", static m => (UVChannels)m.uvChannelMask, static (m, mask) => m.uvChannelMask = (int)mask);

    static RecordForm<ParticleLights> Lights =>
        new RecordForm<ParticleLights>()
            .Key("aai", m => m.alphaAffectsIntensity)
            .Switch()
            .Curve("i", m => m.intensity)
            .Key("l", m => m.light)
            .Key("ml", m => m.maxLights)
            .Curve("r", m => m.range)
            .Key("ra", m => m.ratio)
            .Key("sar", m => m.sizeAffectsRange)
            .Key("upc", m => m.useParticleColor)
            .Key("urd", m => m.useRandomDistribution);

    /// <summary>
    /// "i" is read but never written: its condition is false for every module, and Deserialize
    /// doesn't ask for conditions. It sets the same member as "ipc", so documents may use either
    /// key.
    /// </summary>
    static RecordForm<ParticleTrails> Trails =>
        new RecordForm<ParticleTrails>()
            .Key("col", m => m.colorOverLifetime)
            .Key("cot", m => m.colorOverTrail)
            .Key("d", m => m.dieWithParticles)
            .Switch()
            .Key("ipc", m => m.inheritParticleColor)
            .Key("i", m => m.inheritParticleColor, when: static _ => false)
            .Curve("l", m => m.lifetime)
            .Key("mvd", m => m.minVertexDistance)
            .Key("ra", m => m.ratio)
            .Key("sal", m => m.sizeAffectsLifetime)
            .Key("saw", m => m.sizeAffectsWidth)
            .Key("tm", m => m.textureMode)
            .Curve("wot", m => m.widthOverTrail)
            .Key("ws", m => m.worldSpace);
}
