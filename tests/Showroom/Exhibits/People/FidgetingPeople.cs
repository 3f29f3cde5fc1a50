using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What people do when they have stood about for a while.</summary>
public sealed class FidgetingPeople : MovementStrips
{
    protected override int Count => 5;

    protected override void Choose()
    {
        foreach (var fidget in Fidgets.Of(null, false).Skip(1))
            Show(Townspeople.Clerk, fidget);
        foreach (var fidget in Fidgets.Of(null, true).Skip(2))
            Show(Highlanders.Engineer, fidget);
    }
}
