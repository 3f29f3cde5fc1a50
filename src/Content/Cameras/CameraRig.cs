/*
 * Builds the rig as one tree: mounts with cameras on them, the bullet film, and the components
 * that serve them all. Each camera comes from one helper, which leaves it inactive, and is then
 * fitted out for its role. Make joins the parts only once the tree stands, because the camera
 * list, the player's mount and the film's asset are all found by searching it. The names from
 * CameraManager serve both as object names and as keys in the camera list.
 */
namespace Vaskel.Content.Cameras;

/// <summary>A mission's cameras, and all else that every level needs to show shots. Stands at the origin.</summary>
public static class CameraRig
{
    const float Far = 5000;

    /// <summary>
    /// Kept out of the world's layers, so the main camera leaves the weapon to the camera that
    /// draws it on top. The bullet camera has no such partner and takes both masks.
    /// </summary>
    static readonly int own = Layers.Mask("Weapon"); // the player's arms, body and weapon
    static readonly int world = Layers.Mask(
        "Default",
        "Ignore Casts",
        "Water",
        "User_Obstacles",
        "CharHitZone",
        "PuppetCollision",
        "CharacterCapsuleCollision",
        "ExcludeFromNavmesh",
        "VehicleCollision",
        "Enemy"
    );

    public static SceneObject Make()
    {
        var rig = Build.Object(
            "Cameras",
            Build.Object("Player's view", Eyes(), Hands()),
            Build.Object("Bullet's dolly", BulletCamera()),
            Build.Object("Intro's dolly", Camera(CameraManager.cameraMissionIntro, world, near: 0.3f, Ears(5))),
            BulletFilm.Make(),
            Build.With<CharacterShaderController>(),
            Build.With<RagdollManager>(Falls)
        );
        // The cameras are still inactive here, so a search without includeInactive would pass them
        // over and leave the list empty.
        var cameras = rig.GetAllBelow<Camera>(includeInactive: true);
        rig.Add<CameraCollection>().cameraCollection =
        [
            .. cameras.Select(static camera => new CameraKeyValuePair { key = camera.Name, obj = camera }),
        ];
        Mount(rig.Transform.Find("Player's view")!);
        // AssetIn looks for the film by name directly under the rig, so the film must already be a
        // child of it.
        rig.GetBelow<ProjectileCameraTimeline>(includeInactive: true)!.timelineAssets = [BulletFilm.AssetIn(rig)];
        return rig;
    }

    static SceneObject Eyes()
    {
        // Listener priorities rise from 5 for the intro through 10 here to 20 for the bullet. The
        // weapon's camera has no listener, as it shares this mount.
        var eyes = Camera(CameraManager.cameraMainGame, world, near: 0.1f, Ears(10), Build.With<TracerRenderer>());
        eyes.Get<Camera>()!.IsMain = true;
        return eyes;
    }

    /// <summary>Draws over the world, so that the weapon never pokes into a wall, and ignores the zoom.</summary>
    static SceneObject Hands()
    {
        // Starts with the common far plane of 5000, which is then cut to 20. Clearing depth alone
        // keeps the picture already drawn beneath.
        var hands = Camera(CameraManager.cameraMainGameWeapon, own, near: 0.02f);
        var camera = hands.Get<Camera>()!;
        (camera.Clear, camera.Depth, camera.FieldOfView, camera.Far) = (CameraClear.Depth, 1, 50, 20);
        return hands;
    }

    static SceneObject BulletCamera() =>
        Camera(
            CameraManager.cameraProjectile,
            world | own,
            near: 0.05f,
            Ears(20),
            Build.With<ProjectileCameraTimeline>(),
            Build.With<PrePostProcess>(static pass =>
                (pass.preProcessType, pass.renderToTexture) = (PostProcess.PostProcessType.BloomDOF, true)
            ),
            Build.With<PostProcess>(static pass =>
            {
                pass.postProcessType = PostProcess.PostProcessType.BloomDOF;
                (pass.DOFApature, pass.blurSize, pass.bloomCutoff, pass.bloomStrength) = (0.9f, 2, 0.8f, 0.35f);
            })
        );

    static SceneObject Camera(string name, int layers, float near, params Part[] fittings)
    {
        var made = Build.Object(
            name,
            [
                Build.With<Camera>(camera => (camera.CullingMask, camera.Near, camera.Far) = (layers, near, Far)),
                .. fittings,
            ]
        );
        // Whoever searches the rig for cameras must therefore include inactive objects.
        made.Active = false;
        return made;
    }

    static Part Ears(int priority) => Build.With<AudioListenerProxy>(ears => ears.listenerPriority = priority);

    /// <summary>The player and cutscenes move the mount; the cameras on it shake together.</summary>
    static void Mount(Transform mount)
    {
        var shake = mount.SceneObject.Add<CameraShake>();
        foreach (var camera in mount.Children)
        {
            // Each camera follows the mount, while the one shaker on the mount holds them all, so
            // view and weapon can't drift apart.
            camera.SceneObject.Add<CameraTransform>().cameraTransform = mount;
            shake.shakers.Add(new CameraShake.CamShaker { transform = camera });
        }
    }

    /// <summary>In newtons, for people of 75 kilograms: bullets knock them over, blasts throw them metres.</summary>
    static void Falls(RagdollManager falls)
    {
        (falls.forceMagnitude, falls.applyForceDurationMin, falls.applyForceDurationMax) = (1500, 0.1f, 0.14f);
        (falls.forcExplosiveInner, falls.forcExplosiveOuter) = (520, 300);
        (falls.forceExplosive_UpBoostInner, falls.forceExplosive_UpBoostOuter) = (560, 350);
        falls.maxDeepPenetration = 1;
        falls.stateSettingsBullet.killDuration = 0.08f;
        falls.stateSettingsExplosion.killDuration = 0.05f;
    }
}
