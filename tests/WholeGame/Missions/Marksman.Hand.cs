using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

// Firing as most people do: at the body, and again until they see the man fall.
sealed partial class Marksman
{
    const float AverageReaction = 1.4f;
    const float SecondsToSee = 0.25f; // what a shot has done
    const float LongestBurst = 0.8f; // seconds, after which he lets the weapon settle
    const float Settling = 0.3f;
    const float BodySize = 0.22f; // metres off its middle that still hit
    const float Pair = 0.9f; // metres between two whom one load of shot can hit

    // What his hand does in a frame. Lengths are in heights of the picture, so a stronger sight makes him steady, but slow.
    const float Correction = 0.25f; // share of what is left to the mark
    const float LongestMove = 0.08f;
    const float LongestStray = 0.025f;
    const int FramesOfOneStray = 8;

    bool pulls; // the trigger

    /// <summary>
    /// Makes him an average player, with whom a weapon's kick, rhythm, spread and sights count. It decides how his hand strays.
    /// </summary>
    public Random? Hand
    {
        get;
        init => (field, Reaction) = (value, value == null ? Reaction : AverageReaction);
    }

    static bool FiresShot => Weapon.GetWeaponStats()!.blastCount > 1;

    /// <summary>Goes on until the man is seen to fall, or out of sight.</summary>
    void ShootDown(AIBrain person)
    {
        Find(person);
        var (mark, stray) = (Vector3.Zero, Vector2.Zero);
        var (burst, settling, fallen) = (0f, 0f, 0f);
        for (var left = LongestAim; left > 0 && fallen < SecondsToSee && !IsOver && IsInControl; Step())
        {
            if (person.IsDead())
                fallen += Frame;
            else if (MarkOn(person) is { } seen)
                mark = FiresShot ? BetweenTwo(person, seen) : seen;
            else
                break;
            if (Time.FrameCount % FramesOfOneStray == 0)
                stray = new Vector2(Hand!.NextSingle() - 0.5f, Hand.NextSingle() - 0.5f) * 2 * LongestStray;
            var isInReach = IsInReach(person);
            var isOn = Steer(mark, stray) && isInReach && !IsOnFriend();
            left -= isInReach ? Frame : 0;
            (burst, settling) = pulls ? (burst + Frame, Settling) : (0, settling - Frame);
            if (pulls && (!Weapon.IsAutomatic() || !isOn || burst > LongestBurst || !Weapon.IsBulletInChamber()))
                Release();
            else if (!pulls && isOn && IsReady && (settling <= 0 || !Weapon.IsAutomatic()))
                Pull(person);
            else if (!pulls)
                Ready();
        }
        Release();
        Until(() => !PlayerController.IsProjectileCameraActive(), LongestWait, "the bullet has arrived");
    }

    /// <summary>Where a load of shot also hits somebody beside him.</summary>
    static Vector3 BetweenTwo(AIBrain person, Vector3 mark)
    {
        var way = (mark - Eyes.Position).Normalised();
        foreach (var other in Enemies())
        {
            if (
                other != person
                && MarkOn(other, chestFirst) is { } next
                && Vector3.Cross(next - mark, way).Length() < Pair
            )
                return (mark + next) / 2;
        }
        return mark;
    }

    /// <summary>Moves the mouse some of the way. True if the sight is on its mark; once he fires, nearly on it is enough.</summary>
    bool Steer(Vector3 mark, Vector2 stray)
    {
        var away = Vector3.Distance(mark, Eyes.Position);
        var picture = 2 * away * MathF.Tan(float.DegreesToRadians(PlayerController.GetMainCamera()!.FieldOfView) / 2);
        var sight = Eyes.Position + Eyes.Forward * away;
        var way = mark + (Eyes.Right * stray.X + Eyes.Up * stray.Y) * picture - sight;
        game.TurnTo(sight + way * MathF.Min(Correction, LongestMove * picture / MathF.Max(way.Length(), BodySize)));
        return Vector3.Distance(sight, mark) < (AimsAtHeads ? HeadSize : BodySize) * (pulls ? 2 : 1);
    }

    static bool IsOnFriend()
    {
        Weapon.TestFire(Eyes.Position, Eyes.Forward, out var hit);
        return hit.aiBrain is { } brain && !brain.IsEnemy() && brain.ownerChar.Alive();
    }

    void Pull(AIBrain person)
    {
        Tells?.Invoke($"fires at {Describe(person)}");
        game.Hands.PressButton();
        pulls = true;
    }

    void Release()
    {
        if (pulls)
            game.Hands.ReleaseButton();
        pulls = false;
    }
}
