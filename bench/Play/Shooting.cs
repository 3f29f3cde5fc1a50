using Vaskel.Showroom;

namespace Vaskel.Bench;

/// <summary>What happens in the frame of a shot, and in that of a new wave.</summary>
public static class Shooting
{
    /// <summary>The test and then the shot itself, through a row of twenty who have moved since the last one.</summary>
    public static Result A_shot_through_twenty()
    {
        using var engine = new Engine();
        var stand = new ShootingStand();
        var row = Enumerable
            .Range(0, 20)
            .Select(i => ShootingStand.Spawn(i < 10 ? "SK:skPrivate" : "SK:skCorporal", new Vector3(0, 0, 50 + i)))
            .ToList();
        // Between their legs: each is tried triangle by triangle, and none ends the shot.
        var line = ShootingStand.Bone(row[0], "Root") - Vector3.UnitY * 0.3f;
        stand.Rifle.Transform.Position = line with { Z = 0 };
        var best = double.MaxValue;
        for (var run = 0; run < 600; run++)
        {
            engine.Step();
            best = Math.Min(
                best,
                Measures.Best(
                    () =>
                    {
                        stand.Fire(line, HitInfo.HitTestType.KillShotTest);
                        stand.Fire(line);
                    },
                    runs: 1
                )
            );
        }
        return new Result(best, 0.001, 1);
    }

    /// <summary>Of the player's six parts, and with an empty pool.</summary>
    public static Result A_character_from_a_loaded_skin()
    {
        using var engine = new Engine();
        _ = new ShootingStand();
        var factory = ShootingStand.Load(
            "SK:skPLRMHead_1+skPLRMVest_1+skPLRMSuit_1+skPLRMPads_1+skPLRMHelmet_1+skPLRMFace_1"
        );
        return new Result(Measures.Best(() => factory.Instantiate()!.GameObject.DestroyNow(), runs: 300), 0.002, 1);
    }

    /// <summary>Holds for as long as a scope without an effect draws straight to the screen.</summary>
    public static Result The_scoped_view() => Scoped(PostProcess.PostProcessType.None);

    public static Result The_thermal_view() => Scoped(PostProcess.PostProcessType.Thermal);

    /// <summary>Ten people through a scope, with the passes that it switches on, against the same drawn plainly.</summary>
    static Result Scoped(PostProcess.PostProcessType effect)
    {
        using var gallery = new Gallery(new ScopedView());
        var (scoped, plain) = (double.MaxValue, double.MaxValue);
        for (var turn = 0; turn < 4; turn++)
            (scoped, plain) = (
                Math.Min(scoped, Frame(effect, throughTexture: true)),
                Math.Min(plain, Frame(PostProcess.PostProcessType.None, throughTexture: false))
            );
        return new Result(scoped, plain, 1.3);

        double Frame(PostProcess.PostProcessType shown, bool throughTexture)
        {
            CameraManager.Instance.CapturePlayersView(shown, throughTexture);
            return gallery.TimeFrame(20).Wall / 1000;
        }
    }
}
