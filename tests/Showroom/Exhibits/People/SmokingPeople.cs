/*
 * Chooses two strips of smokers for MovementStrips, which copies each template with all that was
 * put into its hands.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A cigarette, with free hands and with a rifle.</summary>
public sealed class SmokingPeople : MovementStrips
{
    protected override int Count => 2;

    protected override void Choose()
    {
        Show(Harbourfolk.Docker, Smoking.Smoke(), GiveCigarette);
        Show(
            Guards.Private,
            Smoking.Smoke(Armed.CarryLow),
            person =>
            {
                Armed.Equip(person, ServiceRifle.Make(Palette.Wood.Dark));
                GiveCigarette(person);
            }
        );
    }

    /// <summary>
    /// The cigarette goes to a bone of the left hand, so it follows the hand in each pose.
    /// </summary>
    static void GiveCigarette(SceneObject person) => Smoking.Cigarette().Copy(Skeleton.In(person, "L_Hand_Prop"));
}
