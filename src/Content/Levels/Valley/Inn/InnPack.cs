namespace Vaskel.Content;

public sealed class InnPack() : Pack("valley-inn")
{
    /// <summary>The last sun shines in over the yard's gate.</summary>
    public static readonly Daylight Dusk = ValleyLights.Evening with { From = (Round: -152, Up: 27) };

    /// <summary>Imitates the lamps and the fire in the rooms, whose walls and ceilings let the light through.</summary>
    public static readonly Daylight Lamps = Dusk with
    {
        From = (Round: 155, Up: 52),
        Sun = new(1, 0.8f, 0.52f),
        Strength = 0.8f,
        Haze = new(0.2f, 0.12f, 0.08f),
        ClearFor = 4,
        Hides = 46,
        Ambient = new(0.56f, 0.47f, 0.42f),
    };

    public override void Fill(PackWriter pack)
    {
        pack.AddScene("Inn.bundle", $"Levels/{InnLevel.Name}", InnLevel.Make(isLit: pack.IsStored));
        Dusk.AddTo(pack, "InnDusk", ValleyLights.Clouds(Dusk));
        Lamps.AddTo(pack, "InnLamps");
    }
}
