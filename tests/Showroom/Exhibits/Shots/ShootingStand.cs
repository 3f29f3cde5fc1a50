using System.Collections;
using System.Text;
using Vaskel.Content;
using Vaskel.Content.Cameras;

namespace Vaskel.Showroom;

/// <summary>
/// Level ground with the game's cameras, skins and effects, and a rifle on a stand: everything that a shot needs, without a
/// mission round it. Exhibits, tests and measures shoot here.
/// </summary>
public sealed class ShootingStand
{
    /// <summary>Somebody who stands there and can be killed by a hundred points of damage.</summary>
    public const string Victim = "PRESET:body brain:hud=false hit";

    const string Package = "stand";

    static readonly string[] packs = ["skins", "effects", "vehicles"];
    static readonly string folder = Directory.CreateTempSubdirectory("vaskel-stand").FullName;
    static IReadOnlyDictionary<string, byte[]>? tables;

    static ShootingStand() =>
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);

    public ShootingStand(string projectile = "attributeProjVaskel")
    {
        MetaConstsManager.metaConsts = new MetaConsts
        {
            criticalHitScale = 2,
            hitBonusLongDistanceKillDistance = 100,
            playerSettings_weaponDamageOutOfRangeScalar = 0.25f,
        };
        PlayerController.GetPlayerSettings().Initialise();
        Install();
        CameraRig.Make().Copy();
        new SceneObject("Animators").Add<AnimResourceHolder>();
        _ = AnimResourceHolder.Instance;
        Solid(Build.Box(600, 1, 600, Palette.Earth.Road).At(0, -1, 100));
        Stats.SetProjectileInfo(null, projectile, null);
        Finish(ProjectileManager.Instance.LoadKinds([ProjectileManager.Instance.GetProjectileDef(projectile)!]));
        Rifle = new SceneObject("Rifle").Add<WeaponController>();
        Rifle.weaponTipLocator = Rifle.Transform;
        Rifle.Transform.Position = new Vector3(0, 1.5f, 0);
        Rifle.SetOwnerType(WeaponController.OwnerType.Player);
        Rifle.SetWeaponStats(Stats);
    }

    public WeaponStats Stats { get; } =
        new()
        {
            bulletSpeed = 400,
            bulletLifetime = 2,
            weaponType = WeaponStats.WeaponType.Rifle,
        };

    public WeaponController Rifle { get; }

    public static void Step(float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Engine.Current.Step();
    }

    /// <summary>Steps the engine until some work is done.</summary>
    public static void Finish(IEnumerator work)
    {
        var routine = CharacterManager.Instance.StartCoroutine(work);
        for (var frame = 0; !routine.Finished; frame++)
        {
            if (frame == 1000)
                throw new TimeoutException($"{work} does not end");
            Engine.Current.Step();
        }
    }

    /// <param name="id">Such as "SK:skClerk".</param>
    public static IGameAssetFactory Load(string id)
    {
        var factory = GameAssetManager.Instance.GetAssetFactory(id, Package)!;
        if (factory.Prefab == null)
            Finish(factory.Load());
        return factory;
    }

    /// <summary>Something that stops bullets and takes their holes.</summary>
    public static SceneObject Solid(Part shape)
    {
        var solid = Build.Object("Solid", shape, Build.Solid()).Copy();
        DecalManager.Instance.CollectLevelRenderers();
        return solid;
    }

    /// <summary>Puts somebody or something with a brain there, facing the stand.</summary>
    public static AIBrain Spawn(string id, Vector3 at, string behaviour = Victim)
    {
        var body = Load(id).Instantiate()!.GameObject;
        body.Transform.SetPose(at, Rotation.About(Vector3.UnitY, 180));
        var brain = AIBrainManager.Instance.CreateBrain(null, body, behaviour);
        Helper.SetLayer(body, brain.LayerHint(), RagdollDeath2.PuppetLayer, includeChildren: true);
        brain.ownerChar?.PostSpawn();
        brain.PostCharacterSetup();
        Engine.Current.Step();
        return brain;
    }

    public static Vector3 Bone(AIBrain of, string name) => of.Transform.FindBelow(name)!.Position;

    /// <summary>Fires through the weapon's own bullets, and answers the shot's shell.</summary>
    public ProjectileShell Fire(Vector3 at, HitInfo.HitTestType kind = HitInfo.HitTestType.Normal)
    {
        var (from, shell) = (Rifle.Transform.Position, ProjectileCore.CreateShell(Stats));
        var way = (at - from).Normalised();
        for (var blast = 0; blast < Stats.blastCount; blast++)
            Rifle.CreateProjectile(from, Rotation.Looking(way), way, blast, shell, Stats, kind, at, null, null);
        return shell;
    }

    /// <summary>Fires as the player does when a test has found that the shot kills: with the bullet camera.</summary>
    public ProjectileShell FireKillShot(Vector3 at)
    {
        var test = new ProjectileCore
        {
            pos = Rifle.Transform.Position,
            dir = (at - Rifle.Transform.Position).Normalised(),
        };
        test.shell = ProjectileCore.CreateShell(Stats);
        test.Initialise(Rifle, 0, Stats, HitInfo.HitTestType.KillShotTest, critical: false, noFriendlyFire: false);
        test.SetFlag(ProjectileCore.Flags.InstantHit);
        test.UpdateForTimeStep(
            0,
            (hit, kills, _) =>
            {
                if (kills)
                    Rifle.SetObjectiveInfo(killShot: true, objectiveCompletionShot: false, showCamera: true, hit);
            }
        );
        test.Release();
        var shell = Fire(at);
        Rifle.SetObjectiveInfo(false, false, false, default);
        return shell;
    }

    /// <summary>Keeps a kill shot from ending, and so its camera up, as the end of a mission does.</summary>
    public static ProjectileShell HoldCamera(ProjectileShell shell)
    {
        shell.blastCountMax++;
        return shell;
    }

    /// <summary>The packs are made once for the process, and bound for each engine.</summary>
    static void Install()
    {
        var former = Folders.Persistent;
        Folders.Persistent = folder;
        Engine.Ended += Restore;
        var platform = AssetManager.ResolveContentPlatform();
        if (tables == null)
        {
            var writer = new PackWriter(Package);
            foreach (var pack in Pack.All.Where(static pack => packs.Contains(pack.Id)))
                pack.Fill(writer);
            writer.Save(AssetManager.PackageBundlePathRoot(isRemote: true), platform);
            tables = writer.Files;
        }
        Finish(AssetManager.Instance.BindContent(null, [Package], platform, local: false, static _ => { }));
        CharacterManager.Instance.ReadArchetypes(Rows<CharacterArchetypeDefinition>("CharacterArchetypes.JSON"));
        CharacterManager.Instance.ReadSkins(Rows<CharacterSkinDefinition>("CharacterSkins.JSON"));
        ProjectileManager.Instance.ReadTable(DataTable.Read<ProjectileDef>(TableFiles.Read("ProjectileDefs.JSON")));
        AIBrainManager.Instance.SetPresets([
            new() { aiKey = "body", aiString = "addcomponent_charcontroller sethealth" },
        ]);

        void Restore()
        {
            Engine.Ended -= Restore;
            Folders.Persistent = former;
        }

        static List<T> Rows<T>(string name) => DataTable.Read<T>(Encoding.UTF8.GetString(tables![name]));
    }
}
