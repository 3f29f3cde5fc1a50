using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Vaskel.Content.Tests;

/// <summary>
/// A game and a server of different versions know of each other only by <see cref="ProfileManager.ClientVersion"/>. So it
/// rises with whatever games read from content: the members of what is stored there and of tables, the files' formats,
/// and the names that screens ask for.
/// </summary>
sealed class TheVersionHasRisen : ContentRule
{
    /// <summary>The version, and a digest of what its games read.</summary>
    const string Known = "1.5 82A1B592480C125F";

    public override IEnumerable<string> Check(ShippedContent content)
    {
        string[] read =
        [
            .. MembersOf(
                StoredTypes(content).Concat(TableTypes.All.Values).Concat([typeof(MetaConsts), typeof(MetaMissionData)])
            ),
            .. FormatsOf(SampleOfEachFormat()),
            .. ScreensFindWhatTheyAskFor.AskedFor(content).Select(static asked => $"{asked.Kind} {asked.Name}"),
        ];
        var lines = string.Join('\n', read.Distinct().Order(StringComparer.Ordinal));
        var digest = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(lines)))[..16];
        var present = $"{ProfileManager.ClientVersion} {digest}";
        if (present != Known)
            yield return $"""
                What games read from content has changed since "{Known}".
                If players have that version already, raise ProfileManager.ClientVersion first, and run this again.
                Then write in {nameof(TheVersionHasRisen)}.cs:
                    const string Known = "{present}";
                """;
    }

    static IEnumerable<Type> StoredTypes(ShippedContent content) =>
        content
            .All<Component>()
            .Select(static found => found.Component.GetType())
            .Concat(content.Stored.SelectMany(static things => things).Select(static thing => thing.GetType()));

    /// <summary>A line for each member of these types, of the records in them, and for each value of their enums.</summary>
    static IEnumerable<string> MembersOf(IEnumerable<Type> types)
    {
        var seen = new HashSet<Type>();
        var waiting = new Queue<Type>(types);
        while (waiting.TryDequeue(out var next))
        {
            var type = AuthoredType.ElementType(next) ?? Nullable.GetUnderlyingType(next) ?? next;
            if (!seen.Add(type))
                continue;
            if (type.IsEnum)
                yield return $"{type} {string.Join(' ', Enum.GetNames(type))}";
            else if (type.IsSubclassOf(typeof(EngineObject)) || AuthoredType.IsRecord(type))
            {
                foreach (var member in AuthoredType.Of(type).Members)
                {
                    yield return $"{type} {member.Name} {member.Type}";
                    waiting.Enqueue(member.Type);
                }
            }
            else if (AuthoredType.ElementType(type) != null)
                waiting.Enqueue(type);
        }
    }

    static BundleWriter SampleOfEachFormat()
    {
        var triangle = new Mesh { Vertices = [new(0, 0, 0), new(0, 0, 8), new(8, 0, 0)], Indices = [0, 1, 2] };
        var ground = new NavigationMeshBuilder();
        ground.Add(triangle, Matrix4x4.Identity);
        var writer = new BundleWriter();
        writer.Add("Mesh", triangle);
        writer.Add("Ground", ground.Build());
        writer.Add("Sound", new Sound([.. Enumerable.Range(0, 99).Select(static i => (short)(i * i))], 1));
        writer.Add("Picture", new Texture2D(2, 1));
        writer.Add("Sky", new CubeTexture(1));
        writer.Add("Clip", new ClipBuilder("Clip", length: 0.1f).Turn("Hips", static _ => Quaternion.Identity).Build());
        writer.Add("Template", new SceneObject("Template"));
        return writer;
    }

    /// <summary>Differs if any of the files does.</summary>
    static IEnumerable<string> FormatsOf(BundleWriter sample)
    {
        using var files = new ZipArchive(new MemoryStream(sample.ToBytes()));
        return [.. files.Entries.Select(static file => $"{file.FullName} {file.Crc32}")];
    }
}
