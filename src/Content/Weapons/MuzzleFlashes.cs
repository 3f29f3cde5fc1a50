using Vaskel.Content.Effects;

namespace Vaskel.Content.Weapons;

/// <summary>The fire at a muzzle: a star of flames, turned a little for each shot, over sparks and smoke.</summary>
public static class MuzzleFlashes
{
    const float Ahead = 0.03f; // metres; else a film, which sees it from the front, shows the muzzle's rim inside the fire

    public static IEnumerable<SceneObject> All() =>
        [
            Flash("Rifle", size: 1, points: 5, PlayerController.WeaponLayer),
            Flash("Auto", size: 0.7f, points: 6, PlayerController.WeaponLayer),
            Flash("Shotgun", size: 1.4f, points: 7, PlayerController.WeaponLayer),
            Flash("Enemy", size: 3, points: 4, layer: 0), // has to give him away from two hundred metres
        ];

    static SceneObject Flash(string name, float size, int points, int layer)
    {
        var flash = Build.Object(
            $"PF_MuzzleFlash_{name}",
            Star(points, layer == PlayerController.WeaponLayer).Scaled(size).At(z: Ahead),
            Shots.MuzzleFlash().At(z: Ahead),
            Build.With<MuzzleFlashController>(controller =>
            {
                controller.muzzleFlashTime = 0.05f;
                controller.muzzleRotateObjList = [controller.Transform.Find("Star")!.SceneObject];
            })
        );
        // The smoke has to outlast the flash, whose end switches off everything without particles of its own.
        var holder = flash.Transform.Find("Muzzle flash")!;
        foreach (var particles in holder.Children.ToArray())
            particles.SetParent(flash.Transform, keepWorldPose: true);
        holder.SceneObject.DestroyNow();
        foreach (var particles in flash.GetAllBelow<ParticleSystem>(includeInactive: true))
            particles.main.scalingMode = ParticleScaling.Hierarchy; // a weapon at the eye shows a smaller flash
        foreach (var renderer in flash.GetAllBelow<Renderer>(includeInactive: true))
            renderer.ReceiveShadows = false; // under a roof, the smoke would be a dark blot in the scope
        Helper.SetLayer(flash, layer, recursive: true);
        return flash;
    }

    /// <summary>Flames that lean forward from the muzzle, white at their roots and gone at their edges.</summary>
    /// <param name="own">The player's own fire glows behind his sights. An enemy's shows on pale walls too.</param>
    static SceneObject Star(int points, bool own)
    {
        var (root, heart, tip) = (
            new Colour(1, 0.96f, 0.8f),
            new Colour(1, 0.8f, 0.36f, 0.95f),
            new Colour(1, 0.35f, 0.05f, 0)
        );
        List<Corner> corners = [];
        for (var i = 0; i < points; i++)
        {
            var reach = i % 2 == 0 ? 0.15f : 0.1f;
            var turn = Rotation.About(Vector3.UnitZ, 360f * i / points);
            Corner[] flame =
            [
                At(0, 0, 0, root),
                At(-0.034f, reach * 0.3f, 0.04f, tip),
                At(0, reach, 0.13f, tip),
                At(0.034f, reach * 0.3f, 0.04f, tip),
                At(0, reach * 0.3f, 0.04f, heart),
            ];
            int[] front = [0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4];
            corners.AddRange(front.Concat(Enumerable.Reverse(front)).Select(corner => flame[corner]));

            Corner At(float x, float y, float z, Colour colour) =>
                new(Vector3.Transform(new Vector3(x, y, z), turn), -Vector3.UnitZ, colour);
        }
        var fire = new Material(Shader.Find(own ? "Ulvar/Particles/Fire" : "Ulvar/Unlit/VertexColourAlpha"))
        {
            Name = "Flame",
        };
        return Build.Object("Star", new Shape(corners, fire), Build.Shadowless());
    }
}
