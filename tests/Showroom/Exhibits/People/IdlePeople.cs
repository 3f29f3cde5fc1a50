/*
 * Chooses four strips of people who stay where they are; MovementStrips builds them in the order
 * of the Show calls.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Standing, looking, talking.</summary>
public sealed class IdlePeople : MovementStrips
{
    protected override int Count => 4;

    protected override void Choose()
    {
        Show(Townspeople.Clerk, Standing.AtEase());
        Show(Townspeople.Smith, Standing.LookRound());
        Show(Townspeople.Trader, Talking.Explain());
        Show(Townspeople.Teacher, Talking.Listen());
    }
}
