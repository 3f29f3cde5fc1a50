/*
 * Sets out the armoury's floating markers in front of a camera. Compose gathers part markers and
 * gear markers under one holder, so that they can be copied together. Populate finds them again by
 * type, and their order decides which place, text and state each one gets. Place ties a marker to
 * a point that hangs from the camera, and only then makes it active.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

/// <summary>
/// The armoury's markers. Above, on a weapon: plain, selected and stepped back. At the left, each kind that a figure
/// has; at the right, selected, half faded and on a bare slot.
/// </summary>
public sealed class MarkerLooks : ScreenExhibit
{
    protected override bool OverWorld => false;

    // Each marker has a root of its own round its dot, so the usual check of where texts lie can't tell.
    public override string? FindFault(Picture picture) =>
        picture.Share(static colour => Vector4.Distance(colour with { A = 1 }, Ink.Paper) < 0.06f) < 0.001f
            ? "Labels are missing"
            : null;

    protected override SceneObject Compose()
    {
        var holder = new SceneObject("Markers", Engine.Current.Scenes.Templates);
        // Three part markers are enough for the three states shown; the slice needs at least that
        // many to exist.
        foreach (
            var marker in (IEnumerable<FloatHUDBase>)
                [.. ArmouryScreen.PartMarkers()[..3], .. ArmouryScreen.GearMarkers()]
        )
            marker.Transform.SetParent(holder.Transform, keepWorldPose: false);
        return holder;
    }

    protected override void Populate(SceneObject copy)
    {
        // The search has to include inactive markers, since it is Place that switches them on.
        var parts = copy.GetAllBelow<WeaponPartMarker>(includeInactive: true);
        foreach (var (i, marker) in parts.Index())
        {
            // The index runs from 0 to 2, so x is -1.3, 0 and 1.3: the middle marker is straight
            // ahead, a little above the centre and 4 units away.
            Place(marker, new Vector3(1.3f * (i - 1), 0.6f, 4));
            var stat = marker.stat;
            (stat.uiTextBlockTitle.Text, stat.uiTextBlockValueLeft.Text) = ("Recoil", "42 %");
            stat.uiTextBlockValueRight.Text = "/ 80 %";
            stat.progressBars.Show(4, highlightNext: false, 0, WeaponPartMarker.State.None, flashCurrentLevel: false);
            stat.uiElementTimer.SetPresent(false);
            stat.uiBuffedIcon.GetUI().SetPresent(false);
            // The third marker is stepped back and the second selected, which leaves the first
            // plain.
            marker.ShowDimmed(i == 2);
            marker.ShowSelected(i == 1);
        }

        var gear = copy.GetAllBelow<GearMarker>(includeInactive: true);
        // The marker's own alignment picks the side, and i % 3 the height: 0, -0.6 and -1.2. Two
        // markers share a place if they are on the same side and their indexes differ by three, so
        // each side needs its three in a row.
        foreach (var (i, marker) in gear.Index())
            Place(marker, new Vector3(marker.isLeftAligned ? -0.8f : 0.8f, -0.6f * (i % 3), 4));
        var (rare, epic) = (MenuMode_Helpers.GetRarityColour(CardRarity.Rare), Ink.Epic);
        // The indexes are fixed, so ArmouryScreen has to supply at least six gear markers.
        gear[0].InitUI(GearMarker.MarkerType.Gear, "Steel helmet", "Rank 3", rare);
        gear[1].InitUI(GearMarker.MarkerType.Perk, "Steady breath", "Rank 2", epic);
        gear[2].InitUI(GearMarker.MarkerType.Weapon, "Heron", "Rifle", null, "Region 2");
        gear[3].InitUI(GearMarker.MarkerType.Gear, "Selected", "Rank 3", rare);
        gear[4].InitUI(GearMarker.MarkerType.Gear, "Half faded", "Rank 1", epic);
        // A null colour and "Nothing chosen" stand for the slot that has no gear in it.
        gear[5].InitUI(GearMarker.MarkerType.Gear, "Trousers", "Nothing chosen", null);
        gear[3].ShowSelected(true);
        gear[4].LabelAlpha = 0.5f;
    }

    static void Place(FloatHUDBase marker, Vector3 place)
    {
        // The camera with the lowest depth is taken, and at least one must be enabled.
        var visitor = Camera.AllEnabled.MinBy(camera => camera.Depth)!;
        var mark = new SceneObject("Mark");
        // The place is local to the camera, so the marker keeps its spot in the picture wherever
        // the camera stands.
        mark.Transform.SetParent(visitor.Transform, keepWorldPose: false);
        mark.Transform.LocalPosition = place;
        (marker.attachTransform, marker.GameCamera) = (mark.Transform, visitor);
        // Comes last, so that the marker already has its transform and camera when it becomes
        // active.
        marker.SceneObject.Active = true;
    }
}
