/*
 * Maps a light's settings to short keys, written in this order and without conditions, so values
 * equal to a new light's are written too. Reading fills the light that it is given, and a missing
 * key leaves its setting alone.
 */
namespace Ulvar;

/// <summary>The settings of a light.</summary>
sealed class SerializationType_Light : RecordForm<Light>
{
    public SerializationType_Light()
    {
        Key("ty", light => light.Type);
        Key("r", light => light.Range);
        Key("sa", light => light.SpotAngle);
        Key("c", light => light.Colour);
        Key("i", light => light.Intensity);
        Key("bi", light => light.BounceIntensity);
        Key("st", light => light.Shadows);
        Key("ss", light => light.ShadowStrength);
        Key("sr", light => light.ShadowResolution);
        Key("sb", light => light.ShadowBias);
        Key("snb", light => light.ShadowNormalBias);
        Key("snp", light => light.ShadowNearPlane);
        Key("rm", light => light.RenderMode);
        Key("cm", light => light.CullingMask);
    }
}
