using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Vaskel.Content;

/// <summary>
/// Hashes everything that the output of a pack can depend on: the methods of the builders, the game and the engine that
/// the pack can reach. So a change to a screen doesn't rebuild the levels, and a change to the game's behaviour
/// rebuilds nothing, or a few packs that take seconds.
/// </summary>
public sealed class CodeMarks
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Instance
        | BindingFlags.Static;

    static readonly System.Reflection.Assembly EngineCode = typeof(Engine).Assembly;
    static readonly System.Reflection.Assembly GameCode = typeof(AssetManager).Assembly;
    static readonly Type[] BuilderTypes = typeof(Pack).Assembly.GetTypes();
    static readonly Type[] OtherTypes = [.. EngineCode.GetTypes(), .. GameCode.GetTypes()];

    // Content writers are found as subtypes of these; nothing refers to them by name.
    static readonly Type[] WriterFamilies =
    [
        typeof(AssetFormat),
        GameCode.GetType("Ulvar.ISceneSerializationType", throwOnError: true)!,
    ];

    // The callbacks of these types are the game's behaviour.
    static readonly Type[] BehaviourTypes = [typeof(Component), typeof(EngineSystem), typeof(StateBehaviour)];
    static readonly Lazy<string[]> MaterialValues = new(DescribeShaders);

    readonly Dictionary<MethodBase, MethodCode> methods = [];

    public string Of(Pack pack) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Reached(pack)))));

    /// <summary>A line for each thing that a pack depends on at present.</summary>
    public IEnumerable<string> Reached(Pack pack)
    {
        var reach = new Reach(this, pack.GetType().Assembly);
        reach.Add(pack.GetType());
        reach.Add(typeof(BuiltPack).GetMethod(nameof(BuiltPack.Make))!);
        reach.Follow();
        var libraries = EngineCode.GetReferencedAssemblies().Select(static library => library.FullName);
        var tables = reach.Has(typeof(TableFiles))
            ? (pack.Tables ?? TableFiles.Names).Select(name => name + TableFiles.Read(name))
            : [];
        return [.. libraries, .. MaterialValues.Value, .. reach.Lines.Order(StringComparer.Ordinal), .. tables];
    }

    /// <summary>What the shaders say about their materials. The code below that doesn't change any content.</summary>
    static string[] DescribeShaders() =>
        [
            .. EngineCode
                .GetManifestResourceNames()
                .Where(static file => file.StartsWith("Shaders/", StringComparison.Ordinal))
                .Order(StringComparer.Ordinal)
                .SelectMany(static file =>
                    new StreamReader(EngineCode.GetManifestResourceStream(file)!)
                        .ReadToEnd()
                        .Split('\n')
                        .Where(static line => line.StartsWith("#pragma", StringComparison.Ordinal))
                        .Prepend(file)
                ),
        ];

    MethodCode CodeOf(MethodBase method) =>
        methods.TryGetValue(method, out var code) ? code : methods[method] = MethodCode.Of(method);

    /// <summary>The types and methods that have been found for one pack.</summary>
    sealed class Reach(CodeMarks marks, System.Reflection.Assembly own)
    {
        readonly HashSet<MemberInfo> found = [];
        readonly HashSet<Type> made = [];
        readonly Queue<MemberInfo> waiting = new();
        readonly HashSet<MemberInfo> called = []; // virtual methods, at their first declaration
        readonly HashSet<string> calledByInterface =
        [
            nameof(IStored.OnBeforeSerialize),
            nameof(IStored.OnAfterDeserialize),
        ];
        readonly List<MethodInfo> overrides = []; // they count once something calls them

        public List<string> Lines { get; } = [];

        public bool Has(Type type) => found.Contains(type);

        /// <param name="isMade">False for a type that may have no instance: a static type, or only a base.</param>
        public void Add(MemberInfo member, bool isMade = true)
        {
            if (member is Type { HasElementType: true } array)
                member = array.GetElementType()!;
            foreach (var argument in ArgumentsOf(member))
                Add(argument, isMade);
            if (member is MethodInfo { IsVirtual: true } method)
            {
                called.Add(FirstDeclared(method));
                if (method.DeclaringType!.IsInterface)
                    calledByInterface.Add(method.Name);
            }
            if (member is Type { IsGenericParameter: true } || !IsOurs(member.Module.Assembly))
                return;
            member = member.Module.ResolveMember(member.MetadataToken)!; // without its type arguments
            if (found.Add(member))
                waiting.Enqueue(member);
            if (isMade && member is Type type && made.Add(type) && ConstructorOf(type) is { } constructor)
                Add(constructor);
        }

        public void Follow()
        {
            while (waiting.Count > 0)
            {
                while (waiting.TryDequeue(out var member))
                    Visit(member);
                foreach (var method in overrides.FindAll(IsCalled))
                    Add(method);
            }
        }

        bool IsCalled(MethodInfo method) =>
            called.Contains(FirstDeclared(method)) || calledByInterface.Contains(method.Name.Split('.')[^1]);

        static MethodInfo FirstDeclared(MethodInfo method)
        {
            var first = method.GetBaseDefinition();
            return (MethodInfo)first.Module.ResolveMethod(first.MetadataToken)!; // without its type arguments
        }

        static ConstructorInfo? ConstructorOf(Type type) =>
            type.GetConstructor(Declared & ~BindingFlags.Static, Type.EmptyTypes);

        void Visit(MemberInfo member)
        {
            if (member is Type type)
            {
                Visit(type);
                return;
            }
            Add(member.DeclaringType!, isMade: false);
            if (member is not MethodBase method)
                return;
            foreach (var woken in method.GetCustomAttributes<WakesAttribute>())
                Add(woken.OnWake);
            var code = marks.CodeOf(method);
            Lines.Add(code.Text);
            foreach (var used in code.Uses)
                Add(used);
            // A static class can be named only to call its methods by their names.
            foreach (var named in code.NamedTypes.Where(named => named is { IsAbstract: true, IsSealed: true }))
            {
                foreach (var callable in named.GetMethods(Declared))
                    Add(callable);
            }
            if (method.Module.Assembly == EngineCode)
                return;
            // A builder that names a base class may be looking for its subclasses.
            foreach (var named in code.NamedTypes.Where(named => named.IsAbstract && named != typeof(Pack)))
            {
                foreach (var heir in BuilderTypes.Where(named.IsAssignableFrom))
                    Add(heir);
            }
        }

        void Visit(Type type)
        {
            Lines.Add($"{type} : {type.BaseType}");
            if (type.BaseType != null)
                Add(type.BaseType, isMade: false);
            if (type.IsEnum)
                Lines.AddRange(
                    type.GetFields(Declared)
                        .Where(field => field.IsLiteral)
                        .Select(field => $"{type}.{field.Name} {field.GetRawConstantValue()}")
                );
            if (type.TypeInitializer != null)
                Add(type.TypeInitializer);
            if (WriterFamilies.Contains(type))
            {
                foreach (var writer in OtherTypes.Where(type.IsAssignableFrom))
                    Add(writer);
            }
            foreach (var method in type.GetMethods(Declared).Where(method => method.IsVirtual))
                VisitVirtual(type, method);
            if (
                !type.ContainsGenericParameters
                && (type.IsSubclassOf(typeof(EngineObject)) || AuthoredType.IsRecord(type))
            )
                VisitStored(type);
        }

        void VisitVirtual(Type type, MethodInfo method)
        {
            var first = FirstDeclared(method);
            var isBehaviour = BehaviourTypes.Any(type.IsSubclassOf);
            if (isBehaviour && first.Module.Assembly == EngineCode && (first.IsFamily || first.IsFamilyOrAssembly))
                return; // A callback. Builders name the callbacks that they need: see WakesAttribute.
            var isCalledByLibraries = first.IsFinal || !IsOurs(first.Module.Assembly);
            if (isBehaviour || (type.Assembly == GameCode && !isCalledByLibraries))
                overrides.Add(method);
            else
                Add(method);
        }

        void VisitStored(Type type)
        {
            foreach (var member in AuthoredType.Of(type).Members)
            {
                Lines.Add($"{type} stores {member.Name} : {member.Type}");
                if (!(AuthoredType.ElementType(member.Type) ?? member.Type).IsSubclassOf(typeof(EngineObject)))
                    Add(member.Type);
                if (member.Member is not PropertyInfo property)
                    continue;
                foreach (var accessor in property.GetAccessors(nonPublic: true))
                    Add(accessor);
            }
        }

        bool IsOurs(System.Reflection.Assembly assembly) =>
            assembly == own || assembly == typeof(Pack).Assembly || assembly == GameCode || assembly == EngineCode;

        static IEnumerable<Type> ArgumentsOf(MemberInfo member) =>
            member switch
            {
                Type type => type.GenericTypeArguments,
                MethodInfo method => [.. method.GetGenericArguments(), .. method.DeclaringType!.GenericTypeArguments],
                _ => member.DeclaringType!.GenericTypeArguments,
            };
    }
}
