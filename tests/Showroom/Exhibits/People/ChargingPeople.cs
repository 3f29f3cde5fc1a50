using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A bomber's run and his halt, and a knife man who lurks and stabs.</summary>
public sealed class ChargingPeople : MovementStrips
{
    protected override int Count => 4;

    protected override void Choose()
    {
        Show(Guards.Bomber, Gaits.Run.Walk().Do(Gaits.Run.SwingArms));
        Show(Guards.Bomber, Turning.Halt());
        Show(Guards.Scout, Fighting.Ready());
        Show(Guards.Scout, Fighting.Stab());
    }
}
