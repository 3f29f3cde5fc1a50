/*
 * Lays out 36 frozen moments of a weapon's handling in one picture. Every cell gets a complete rig
 * of its own, with arms, weapon, animator and camera, and the camera draws only into that cell's
 * part of the screen. Building runs through the motions in order with one running cell number, and
 * the check later goes over the same cells by the same layout. A subclass only chooses the weapon.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What the player sees of his arms, as a sheet of small pictures: each row is one motion from start to end.</summary>
public abstract class ArmsStrips : Exhibit
{
    const int Columns = 6;
    /// <summary>
    /// Must equal the rows used in Build: raising, firing and bolt or inspection take one each,
    /// reloading three.
    /// </summary>
    const int Rows = 6;

    protected abstract WeaponModel Weapon { get; }

    public override void Build()
    {
        Daylight.Afternoon.Make().Copy();
        var (model, cell) = (Weapon, 0);
        var gestures = new Gestures(model.Hold);
        // Raises the weapon in steps of 0.2, from 0 to exactly 1, while the gesture itself stays
        // at its start.
        for (var step = 0; step < Columns; step++)
            Show(model, gestures.Steady(), share: 0, raised: step / (Columns - 1f), cell++);
        Strip(gestures.Fire(), rows: 1);
        Strip(model.Hold.Mechanism == Mechanism.Bolt ? gestures.Bolt() : gestures.Inspect(), rows: 1);
        Strip(gestures.Reload(), rows: 3);

        void Strip(Gesture gesture, int rows)
        {
            // Takes the middle of each step, so six pictures show shares from 0.083 to 0.917 and
            // never the very ends.
            for (var step = 0; step < rows * Columns; step++)
                Show(model, gesture, (step + 0.5f) / (rows * Columns), raised: 0, cell++);
        }
    }

    /// <summary>
    /// Of 400 samples in a cell, fewer than 8 or more than 240 count as a fault.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        Enumerable
            .Range(0, Columns * Rows)
            .Where(cell => Covered(picture, CellAt(cell)) is < 0.02f or > 0.6f)
            .Select(cell => $"In picture {cell}, arms and weapon are out of sight or fill the view")
            .FirstOrDefault();

    /// <summary>
    /// Cells are numbered from the upper left, but the rectangle's Y counts from the bottom: cell 0
    /// starts at 5/6, the last row at 0.
    /// </summary>
    static Rect CellAt(int cell) =>
        new((float)(cell % Columns) / Columns, 1 - (cell / Columns + 1f) / Rows, 1f / Columns, 1f / Rows);

    /// <summary>The share of a cell that is darker or warmer than its pale blue ground.</summary>
    static float Covered(Picture picture, Rect cell)
    {
        const int Samples = 20;
        var covered = 0;
        for (var i = 0; i < Samples * Samples; i++)
        {
            var colour = picture.At(
                cell.X + cell.Width * (i % Samples + 0.5f) / Samples,
                cell.Y + cell.Height * (i / Samples + 0.5f) / Samples
            );
            // The ground has more blue than red and blue above 0.5, so it passes neither test.
            covered += colour.B < 0.5f || colour.R > colour.B ? 1 : 0;
        }
        return (float)covered / (Samples * Samples);
    }

    static void Show(WeaponModel model, Gesture gesture, float share, float raised, int cell)
    {
        var rig = new SceneObject("Marksman");
        // Rigs stand 5 apart and each camera sees no further than 3, which keeps the neighbours
        // out of view.
        rig.Transform.Position = new Vector3(5 * cell, 50, 0);
        var turning = new SceneObject(PlayerController.YawObjectName);
        turning.Transform.SetParent(rig.Transform, keepWorldPose: false);
        var skeleton = new Skeleton(turning, Skeleton.PlannedHeight);
        // Mesh and bones come from the same skeleton, because skin weights refer to bones by their
        // place in the list.
        var arms = turning.Add<SkinnedRenderer>();
        (arms.Mesh, arms.Bones, arms.RootBone) = (GlovedArms.Make(skeleton), [.. skeleton.Bones], skeleton.Bones[1]);
        arms.SharedMaterial = Surfaces.People;

        var weapon = Armourer.Assemble(model, look: 0).Transform;
        weapon.SetParent(Skeleton.In(turning, "R_Hand_Prop"), keepWorldPose: false);
        // Magazine and action are posed by hand here; a gesture without a way for a part uses
        // Way.None.
        Move(weapon.FindBelow("Magazine")!, gesture.MagazineWay);
        Move(weapon.FindBelow("Action")!, gesture.ActionWay);

        var controller = new AnimatorController(gesture.Name);
        controller.Layer("Body").State(gesture.Name, gesture.ToClip(raised));
        var animator = rig.Add<Animator>();
        (animator.Controller, animator.speed) = (controller, 0);
        // With speed 0 the animator holds this share of the clip, however many frames pass before
        // the picture.
        animator.Play(0, 0, share);

        var eyes = Skeleton.In(turning, "Camera_Prop").SceneObject.Add<Camera>();
        (eyes.FieldOfView, eyes.Near, eyes.Far, eyes.Depth) = (ScopePicture.FieldOfView, 0.02f, 3, 1 + cell);
        (eyes.Clear, eyes.BackgroundColour) = (
            CameraClear.Colour,
            new Colour(0.55f, 0.66f, 0.72f).Lit(1 - 0.1f * ((cell + cell / Columns) % 2))
        );
        eyes.Viewport = CellAt(cell);

        void Move(Transform part, Way? way)
        {
            var pose = (way ?? Way.None).At(share * gesture.Length);
            part.SetLocalPose(pose.pos, pose.rot);
        }
    }
}
