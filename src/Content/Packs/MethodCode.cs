/*
 * Turns a method's IL into text that can be compared, and collects on the way what the method
 * refers to. Of walks the bytes one instruction at a time: Operations tells which operation a code
 * stands for, and LengthOf how many operand bytes follow, so that the walk lands on the next
 * instruction. Tokens are replaced by what they refer to, since their numbers can shift when
 * something else in the assembly changes.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Text;

namespace Vaskel.Content;

/// <summary>The compiled code of a method, in a form that other changes in its assembly don't affect.</summary>
/// <param name="Uses">The types, methods and fields that the method refers to.</param>
/// <param name="NamedTypes">The types that appear in a "typeof".</param>
/// <param name="Literals">The method's strings, each with the first member used after it: usually its user.</param>
sealed record MethodCode(
    string Text,
    List<MemberInfo> Uses,
    List<Type> NamedTypes,
    List<(string Text, MemberInfo For)> Literals
)
{
    /// <summary>
    /// Two-byte codes start with 0xFE, so their keys are negative: ceq, the bytes FE 01, is found
    /// under -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> Operations = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(operation => operation.Value);

    public static MethodCode Of(MethodBase method)
    {
        var text = new StringBuilder($"{method.DeclaringType} {method}");
        var (uses, named) = (new List<MemberInfo>(), new List<Type>());
        var (literals, waiting) = (new List<(string, MemberInfo)>(), new List<string>());
        // An abstract or extern method has no body; its text is then the signature alone.
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < code.Length; )
        {
            var operation = Operations[
                code[at] == OpCodes.Prefix1.Value ? (short)(code[at] << 8 | code[at + 1]) : code[at]
            ];
            at += operation.Size;
            var operand = code.AsSpan(at, LengthOf(operation.OperandType, code.AsSpan(at)));
            at += operand.Length;
            text.Append(' ').Append(operation.Name).Append(' ');
            switch (operation.OperandType)
            {
                case OperandType.InlineString:
                    // Strings wait until a member follows: in Foo("a", "b") both are paired with
                    // Foo. Those after the last member stay only in the text.
                    waiting.Add(method.Module.ResolveString(BitConverter.ToInt32(operand)));
                    text.Append(waiting[^1]);
                    break;
                case OperandType.InlineField
                or OperandType.InlineMethod
                or OperandType.InlineType
                or OperandType.InlineTok:
                    var member = Resolve(method, BitConverter.ToInt32(operand));
                    text.Append(member.DeclaringType).Append(member); // a literal array's field is named after its hash
                    uses.Add(member);
                    literals.AddRange(waiting.Select(literal => (literal, member)));
                    waiting.Clear();
                    // Ldtoken also loads fields, as for array initialisers, and methods, so the
                    // member's kind must be checked.
                    if (operation == OpCodes.Ldtoken && member is Type type)
                        named.Add(type);
                    break;
                default:
                    text.Append(Convert.ToHexString(operand));
                    break;
            }
        }
        return new MethodCode(text.ToString(), uses, named, literals);
    }

    /// <summary>
    /// A token may involve type parameters, which need the generic arguments of the type and
    /// method. GetGenericArguments throws for a constructor, hence the condition.
    /// </summary>
    static MemberInfo Resolve(MethodBase method, int token) =>
        method.Module.ResolveMember(
            token,
            method.DeclaringType!.GetGenericArguments(),
            method.IsGenericMethod ? method.GetGenericArguments() : null
        )!;

    /// <summary>
    /// A switch holds a count and then four bytes for each target, so three targets take 16 bytes.
    /// Tokens and long branches are among those that take four.
    /// </summary>
    static int LengthOf(OperandType type, ReadOnlySpan<byte> operand) =>
        type switch
        {
            OperandType.InlineNone => 0,
            OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
            OperandType.InlineVar => 2,
            OperandType.InlineI8 or OperandType.InlineR => 8,
            OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(operand),
            _ => 4,
        };
}
