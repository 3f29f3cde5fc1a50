/*
 * Stands five figures in a row, one for each outfit. An outfit has one digit for each slot, in the
 * order of the slots, and FindFault looks for a figure whose chest is missing.
 */
namespace Vaskel.Showroom;

/// <summary>The player without gear, in each of the three makes, and in a mixture.</summary>
public sealed class GearOfThePlayer : Exhibit
{
    static readonly string[] slots = ["Head", "Vest", "Suit", "Pads", "Helmet", "Face"];
    static readonly string[] outfits = ["000000", "111111", "222222", "333333", "421302"];

    public override float Distance => 3.6f;

    public override float FieldOfView => 34;

    public override (float Up, float Round) Angle => (4, 8);

    public override void Build()
    {
        _ = new ShootingStand();
        foreach (var (i, outfit) in outfits.Index())
        {
            // For "421302" this gives skPLRMHead_4, skPLRMVest_2 and so on, joined by plus signs
            // into one id.
            var skins = slots.Zip(outfit, static (slot, number) => $"skPLRM{slot}_{number}");
            ShootingStand.Spawn($"SK:{string.Join('+', skins)}", new Vector3((i - 2) * 0.72f, 0, 0));
        }
    }

    /// <summary>
    /// Samples lie 0.185 of the picture's width apart, to match the 0.72 metres between figures.
    /// The default of -1 tells "none missing" from figure 0.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        Enumerable
            .Range(0, outfits.Length)
            .FirstOrDefault(i => picture.At(0.5f + (i - 2) * 0.185f, 0.62f) is { B: > 0.7f, R: < 0.8f }, -1)
            is >= 0
                and var missing
            ? $"The sky shows where figure {missing} should have a chest"
            : null;
}
