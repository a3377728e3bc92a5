using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;

namespace Troupe.World;

/// <summary>Reads a compiled method.</summary>
internal static class Instructions
{
    private const byte TwoByteCode = 0xFE;

    private static readonly Dictionary<short, OpCode> Codes = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>
    /// Each instruction with what it works on: a member, a type, a string, or else its bytes. Unlike the numbers by which the
    /// assembly refers to them, these stay the same when other code changes.
    /// </summary>
    public static IEnumerable<(OpCode Code, object Operand)> Of(MethodBase method)
    {
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        Type[] ofType = method.DeclaringType!.GetGenericArguments(), ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < body.Length;)
        {
            var code = Codes[body[at] == TwoByteCode ? BinaryPrimitives.ReadInt16BigEndian(body.AsSpan(at)) : body[at]];
            at += code.Size;
            int length = code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * Number(at),
                _ => 4,
            };
            yield return (code, code.OperandType switch
            {
                OperandType.InlineString => method.Module.ResolveString(Number(at)),
                OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineType or OperandType.InlineTok =>
                    method.Module.ResolveMember(Number(at), ofType, ofMethod)!,
                _ => body[at..(at + length)],
            });
            at += length;
        }

        int Number(int at) => BinaryPrimitives.ReadInt32LittleEndian(body.AsSpan(at));
    }
}
