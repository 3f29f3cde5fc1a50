using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Those who speak to the player between missions, each in his stance.</summary>
public sealed class SpeakingPeople : MovementStrips
{
    protected override int Count => 7;

    protected override void Choose()
    {
        Show(Agency.Handler, Speaking.Ponder());
        Show(Agency.Spotter, Speaking.In(Stance.HoldsStraps));
        Show(Guards.Sergeant, Speaking.In(Stance.FistsOnHips));
        Show(Bosses.Voss, Speaking.In(Stance.JoinsFingertips));
        Show(Townspeople.Clerk, Speaking.In(Stance.ClaspsHands));
        Show(Bosses.Skarn, Speaking.In(Stance.FoldsArms));
        Show(Bosses.Holm, Speaking.In(Stance.HandsBehindBack));
    }
}
