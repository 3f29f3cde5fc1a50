/*
 * Fills the pack with a rig and a body for each of the cast, then with the player's gear on one
 * shared rig and his arms on another. Wardrobe stores the templates and collects a table row for
 * each rig and skin. AddRig returns the ID that AddSkin needs, and WriteTables must come last,
 * since it writes only the rows collected so far.
 */
using System.Text.Json;

namespace Vaskel.Content.Characters;

/// <summary>Everybody's rig and parts, one bundle each, and the two tables that say which belong together.</summary>
sealed class SkinsPack() : Pack("skins")
{
    /// <summary>
    /// The name goes into IDs and paths, so no two people may share one: Private gives archPrivate,
    /// skPrivate and Rigs/Private.
    /// </summary>
    static readonly (string Name, Person Person)[] cast =
    [
        ("Private", Guards.Private),
        ("Corporal", Guards.Corporal),
        ("Officer", Guards.Officer),
        ("Scout", Guards.Scout),
        ("Marksman", Guards.Marksman),
        ("Sentry", Guards.Sentry),
        ("Mercenary", Guards.Mercenary),
        ("Bomber", Guards.Bomber),
        ("Sergeant", Guards.Sergeant),
        ("Collector", Guards.Collector),
        ("Handler", Agency.Handler),
        ("Spotter", Agency.Spotter),
        .. Bosses.All,
        .. Harbourfolk.All,
        .. Highlanders.All,
        ("Farmer", Townspeople.Farmer),
        ("Baker", Townspeople.Baker),
        ("Trader", Townspeople.Trader),
        ("Grandmother", Townspeople.Grandmother),
        ("Clerk", Townspeople.Clerk),
        ("Student", Townspeople.Student),
        ("Smith", Townspeople.Smith),
        ("Fisher", Townspeople.Fisher),
        ("Teacher", Townspeople.Teacher),
        ("Pensioner", Townspeople.Pensioner),
    ];

    public override void Fill(PackWriter pack)
    {
        var wardrobe = new Wardrobe(pack);
        foreach (var (name, person) in cast)
        {
            // The body comes before the rig, whose colliders are fitted to its mesh.
            var body = SkinParts.Make("Body", person, person.AddTo);
            var rig = Rigs.Whole(name, person, [body]);
            // This compares text, so a name in the cast has to equal the member's name. The laser
            // must be on the rig before AddRig stores it.
            if (name is nameof(Guards.Marksman) or nameof(Highlanders.Ranger))
                Rigs.AddLaserSight(rig);
            wardrobe.AddSkin($"sk{name}", wardrobe.AddRig(name, rig), "Body", body);
        }

        // Skins that are worn together use the rig of the first, and the player's own begin with the arms.
        var gear = PlayerGear.Pieces().ToList();
        // Choices that show nothing have a null part, which OfType drops before the colliders are
        // fitted.
        var whole = wardrobe.AddRig(
            "Player",
            PlayerGear.Marked(
                Rigs.Whole("Player", PlayerGear.Wearer, gear.Select(piece => piece.Part).OfType<SceneObject>())
            )
        );
        foreach (var (skin, slot, part) in gear)
            wardrobe.AddSkin(skin, whole, slot, part);
        var firstPerson = wardrobe.AddRig("PlayerArms", Rigs.FirstPerson("PlayerArms", PlayerGear.Wearer));
        wardrobe.AddSkin("skPLRMArms_1", firstPerson, "BodyFP", PlayerGear.Arms());
        wardrobe.WriteTables();
    }

    sealed class Wardrobe(PackWriter pack)
    {
        /// <summary>
        /// The rows are anonymous objects whose property names become the JSON keys, so renaming a
        /// property changes the tables.
        /// </summary>
        readonly List<object> archetypes = [];
        readonly List<object> skins = [];

        /// <summary>Returns the name of the rig's archetype.</summary>
        public string AddRig(string name, SceneObject rig)
        {
            archetypes.Add(new { friendlyID = $"arch{name}", avatarPrefab = Store($"Rigs/{name}", rig) });
            return $"arch{name}";
        }

        public void AddSkin(string friendlyID, string archetypeID, string slot, SceneObject? part)
        {
            // A null part still gets a row, but with no entries and no bundle. Otherwise an entry
            // reads like Body:Assets/Content/Characters/Parts/skPrivate.prefab.
            string[] entries = part == null ? [] : [$"{slot}:{Store($"Parts/{friendlyID}", part)}"];
            skins.Add(
                new
                {
                    friendlyID,
                    archetypeID,
                    bodyPartAssetMapNew = entries,
                }
            );
        }

        public void WriteTables()
        {
            pack.AddFile("CharacterArchetypes.JSON", JsonSerializer.Serialize(archetypes));
            pack.AddFile("CharacterSkins.JSON", JsonSerializer.Serialize(skins));
        }

        string Store(string name, SceneObject template)
        {
            // The tables refer to a template by the same path under which it is packed, so both
            // take it from here.
            var path = $"Assets/Content/Characters/{name}.prefab";
            pack.Add($"Characters/{name}.bundle", path, template);
            return path;
        }
    }
}
