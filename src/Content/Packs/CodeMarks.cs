using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Vaskel.Content;

/// <summary>
/// Sums up, as a hash, all that the output of a pack can depend on: the methods that the pack can reach, of the builders,
/// the game and the engine. So a change to a screen leaves the levels alone, and a change to how the game behaves leaves
/// everything alone.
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
    static readonly Lazy<string[]> MaterialValues = new(DescribeShaders);

    readonly Dictionary<MethodBase, MethodCode> methods = [];

    public string Of(Pack pack) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Reached(pack)))));

    /// <summary>A line for each thing that a pack depends on, as it is now.</summary>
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

    /// <summary>What the shaders say of their materials. The code below that changes no content.</summary>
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
        readonly Queue<MemberInfo> waiting = new();
        readonly HashSet<MemberInfo> called = []; // virtual methods, as they were first declared
        readonly HashSet<string> calledByInterface =
        [
            nameof(IStored.OnBeforeSerialize),
            nameof(IStored.OnAfterDeserialize),
        ];
        readonly List<MethodInfo> callbacks = []; // of components and systems; they count once somebody calls them

        public List<string> Lines { get; } = [];

        public bool Has(Type type) => found.Contains(type);

        public void Add(MemberInfo member)
        {
            if (member is Type { HasElementType: true } array)
                member = array.GetElementType()!;
            foreach (var argument in ArgumentsOf(member))
                Add(argument);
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
        }

        public void Follow()
        {
            while (waiting.Count > 0)
            {
                while (waiting.TryDequeue(out var member))
                    Visit(member);
                foreach (var callback in callbacks.FindAll(IsCalled))
                    Add(callback);
            }
        }

        bool IsCalled(MethodInfo callback) =>
            called.Contains(FirstDeclared(callback)) || calledByInterface.Contains(callback.Name.Split('.')[^1]);

        static MemberInfo FirstDeclared(MethodInfo method)
        {
            var first = method.GetBaseDefinition();
            return first.Module.ResolveMember(first.MetadataToken)!; // without its type arguments
        }

        void Visit(MemberInfo member)
        {
            if (member is Type type)
            {
                Visit(type);
                return;
            }
            Add(member.DeclaringType!);
            if (member is not MethodBase method)
                return;
            var code = marks.CodeOf(method);
            Lines.Add(code.Text);
            foreach (var used in code.Uses)
                Add(used);
            if (method.Module.Assembly == EngineCode)
                return;
            // A builder that names a base class may be looking for its heirs.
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
                Add(type.BaseType);
            if (type.IsEnum)
                Lines.AddRange(
                    type.GetFields(Declared)
                        .Where(field => field.IsLiteral)
                        .Select(field => $"{type}.{field.Name} {field.GetRawConstantValue()}")
                );
            foreach (var constructor in type.GetConstructors(Declared).Where(one => one.GetParameters().Length == 0))
                Add(constructor);
            var hasCallbacks = type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(EngineSystem));
            foreach (var method in type.GetMethods(Declared).Where(method => method.IsVirtual))
            {
                if (hasCallbacks && type.Assembly == GameCode && FirstDeclared(method).Module.Assembly == EngineCode)
                    continue; // How the game behaves. No build runs it for what it does.
                if (hasCallbacks)
                    callbacks.Add(method);
                else
                    Add(method);
            }
            if (
                !type.ContainsGenericParameters
                && (type.IsSubclassOf(typeof(EngineObject)) || AuthoredType.IsRecord(type))
            )
                VisitStored(type);
        }

        void VisitStored(Type type)
        {
            foreach (var member in AuthoredType.Of(type).Members)
            {
                Lines.Add($"{type} stores {member.Name} : {member.Type}");
                if (!(AuthoredType.ElementType(member.Type) ?? member.Type).IsSubclassOf(typeof(EngineObject)))
                    Add(member.Type);
                if (member.Member is PropertyInfo property)
                    Add(property.GetMethod!);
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
