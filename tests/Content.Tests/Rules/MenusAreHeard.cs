namespace Vaskel.Content.Tests;

/// <summary>The sounds that the menus look up in a table, or post without a screen, exist.</summary>
sealed class MenusAreHeard : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var sounds = content.Stored.SelectMany(things => things).OfType<SoundBank>().SelectMany(bank => bank.events);
        return Enum.GetValues<XUIAudioHelper.SFX>()
            .Select(XUIAudioHelper.EventOf)
            .Concat(["Music/Title", "Amb/Frontend"])
            .OfType<string>()
            .Except(sounds.Select(sound => sound.name))
            .Select(name => $"The menus post \"{name}\", which is no sound");
    }
}
