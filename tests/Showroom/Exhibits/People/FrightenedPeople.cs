using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What shots do to people: a start, cowering, flight, a hit.</summary>
public sealed class FrightenedPeople : MovementStrips
{
    protected override int Count => 4;

    protected override void Choose()
    {
        Show(Townspeople.Clerk, Frightened.Start());
        Show(Townspeople.Trader, Frightened.Cower());
        Show(Townspeople.Student, Gaits.Run.Walk().Do(Frightened.CoverHead));
        Show(Townspeople.Fisher, Frightened.TakeHit());
    }
}
