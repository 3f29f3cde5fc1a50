using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vaskel.Tests.Menus;

/// <summary>What the static fields of engine and game hold when a game starts.</summary>
sealed class StaticFields
{
    /// <summary>Outlive a game and do the next one no harm. All others have to be reset when the engine ends.</summary>
    static readonly HashSet<string> lasting =
    [
        // What is known of types and names
        .. "AuthoredType.known ComponentType.known MemberFormats.known ScriptComponent.receivers TypeNames.byName".Split(),
        .. "DelegateSupport.handlers DelegateSupport.invokers EnumHelper.known ShaderNames.ids ShaderNames.names".Split(),
        // Numbers that are only to differ from the one before
        .. "EngineObject.lastInstanceId PathSeeker.searches ProjectileShell.nextAvailableID Item.sIDBase".Split(),
        .. "Transform.HierarchyVersion ShaderGlobals.Version ShaderGlobals.KeywordVersion UIRoot.LayoutVersion".Split(),
        .. "UIFontManager.AtlasGeneration ChatPoll.hurries".Split(),
        // What the log tells of the whole run of the program
        .. "Base85V2.encodingTicks Base85V2.decodingTicks Base85V2.encoded Base85V2.decoded".Split(),
        // What is filled anew before anybody reads it
        .. "ShaderGlobals.numbers ShaderGlobals.textures SkinnedRenderer.pose LoadedAssets.purgeAt".Split(),
        .. "TextShaper.codePoints TextShaper.glyphs UITextBlock.readUnits UITextBlock.shownQuads RichText.outerFormats".Split(),
        .. "ObjectPool.spareLists UIFontManager.shelf Overlay.Matrix Overlay.Colour Messager.commandsRun".Split(),
        // What the program sets at every start, or reports if it dies on its way out
        .. "ServerDataManager.settings UlvarKeyChain.GameName DeviceSettings.baseMemoryAllocation".Split(),
        .. "CrashReporter.lines CrashReporter.UserID Rehearsal.done".Split(),
    ];

    readonly Dictionary<FieldInfo, object?> contents;

    public StaticFields()
    {
        Read(); // sets up the classes, so that they hear of an engine's end
        contents = Read();
    }

    /// <summary>The fields with which the next game would start differently.</summary>
    public IEnumerable<string> Changes()
    {
        foreach (var (field, now) in Read())
        {
            var name = $"{field.DeclaringType!.Name}.{field.Name.Replace("<", "").Replace(">k__BackingField", "")}";
            if (!Equals(contents[field], now) && !lasting.Contains(name))
                yield return $"{name} was {contents[field] ?? "null"} and is {now ?? "null"}";
        }
    }

    static Dictionary<FieldInfo, object?> Read()
    {
        using var engine = new Engine();
        engine.Step();
        return new[] { typeof(Engine), typeof(GameFlow) }
            .SelectMany(static type => type.Assembly.GetTypes())
            .SelectMany(WithBases)
            .Where(static type =>
                !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute))
            )
            .Distinct()
            .SelectMany(static type =>
                type.GetFields(
                    BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
            .Where(static field => !field.IsLiteral)
            .ToDictionary(static field => field, static field => Content(field.GetValue(null)));
    }

    /// <summary>A generic base has fields of its own for each class.</summary>
    static IEnumerable<Type> WithBases(Type type)
    {
        for (var next = type; next != null && next != typeof(object); next = next.BaseType)
            yield return next;
    }

    /// <summary>Of a collection its size, and of other objects only that there is one.</summary>
    static object? Content(object? value) =>
        value switch
        {
            null or string or ValueType => value,
            Array array => array.Length,
            _ => value.GetType().GetProperty("Count")?.GetValue(value) ?? value.GetType(),
        };
}
