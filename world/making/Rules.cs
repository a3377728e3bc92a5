using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Troupe.World;

/// <summary>
/// What decides how a maker's files look: the compiled code that the maker can reach, and the embedded texts that this code names.
/// A comment, a new method or another family's change leave the rules as they are, and nobody keeps a list that could be wrong.
/// </summary>
/// <remarks>
/// A text counts when a string in the code is its name ("cast/idols", with or without ".txt"). Content counts too: all texts of a
/// folder that a string names ("stories/"), and the families that are <see cref="Found"/>, such as all rows. For a file that has a
/// <see cref="WorldFile.Source"/>, that stands for the content.
/// </remarks>
internal sealed partial class Rules
{
    private const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Instance | BindingFlags.Static;

    private static readonly Assembly[] Ours =
        [typeof(Rules).Assembly, typeof(Client.KvDef).Assembly, typeof(Engine.Files).Assembly];

    private static readonly Lazy<Dictionary<string, string>> Texts = new(() => Ours[0].GetManifestResourceNames().ToDictionary(
        name => name.Replace('\\', '/'), name => Convert.ToHexString(SHA256.HashData(Ours[0].GetManifestResourceStream(name)!))));

    private readonly HashSet<MemberInfo> reached = [];
    private readonly Queue<MethodBase> unread = [];
    private readonly HashSet<string> strings = [];
    private readonly List<Type> families = [];
    private readonly StringBuilder found = new();
    private readonly string ofCode, ofContent;

    public Rules(Type maker)
    {
        Create(maker);
        ofCode = ReadAll();
        for (int i = 0; i < families.Count; i++)
        {
            Create(families[i]);
            while (unread.TryDequeue(out var method)) Read(method);
        }
        string[] folders = [.. strings.Where(text => text.EndsWith('/'))];
        ofContent = ReadAll()
            + HashesOf(Texts.Value.Keys.Where(name => folders.Any(folder => name.StartsWith(folder, StringComparison.Ordinal))));

        string ReadAll()
        {
            while (unread.TryDequeue(out var method)) Read(method);
            return HashOf(found + HashesOf(NamedTexts));
        }
    }

    /// <summary>Differs between two builds whenever any rules may; unlike those it costs nothing to work out.</summary>
    public static string OfBuild { get; } = HashOf(string.Join(' ', Ours.Select(assembly => assembly.ManifestModule.ModuleVersionId)));

    /// <summary>The classes of which some code counts.</summary>
    public IEnumerable<Type> Classes => reached.OfType<MethodBase>().Select(method => method.DeclaringType!).Distinct();

    public IEnumerable<string> NamedTexts =>
        Texts.Value.Keys.Where(name => strings.Contains(name) || strings.Contains(Path.ChangeExtension(name, null)));

    /// <summary>The same for the same file, in any checkout, and different when its bytes may be.</summary>
    public string KeyOf(WorldFile file) => HashOf($"{ofCode} {file.Path} {(file.Source.Length > 0 ? file.Source : ofContent)}");

    public static string HashOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..24];

    private static string HashesOf(IEnumerable<string> texts) =>
        HashOf(string.Join('\n', texts.Order(StringComparer.Ordinal).Select(name => $"{name} {Texts.Value[name]}")));

    private void Read(MethodBase method)
    {
        found.AppendLine().Append(NameOf(method));
        foreach (var (code, operand) in Instructions.Of(method))
        {
            found.Append(' ').Append(code.Value).Append(':');
            switch (operand)
            {
                case byte[] bytes:
                    found.Append(Convert.ToHexString(bytes));
                    break;
                case string text:
                    found.Append(text);
                    strings.Add(text);
                    break;
                case MemberInfo member:
                    found.Append(NameOf(member));
                    Follow(member, code);
                    break;
            }
        }
    }

    private void Follow(MemberInfo member, OpCode code)
    {
        Describe(member as Type ?? member.DeclaringType);
        switch (member)
        {
            case FieldInfo { IsStatic: true, DeclaringType.TypeInitializer: { } initializer }:
                Reach(initializer);
                break;
            case ConstructorInfo constructor when code == OpCodes.Newobj:
                Reach(constructor);
                ReachVirtuals(constructor.DeclaringType);
                break;
            case MethodBase method:
                Reach(method);
                var arguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
                foreach (var type in arguments) Describe(type);
                if (method.DeclaringType == typeof(Found)) families.AddRange(arguments.SelectMany(Found.Classes).Except(families).ToList());
                break;
        }
    }

    private void Create(Type type)
    {
        Describe(type);
        foreach (var constructor in type.GetConstructors(Declared)) Reach(constructor);
        ReachVirtuals(type);
    }

    /// <summary>Whoever holds an object may call these without naming its class.</summary>
    private void ReachVirtuals(Type? type)
    {
        for (; type is not null && Ours.Contains(type.Assembly); type = type.BaseType)
            foreach (var method in type.GetMethods(Declared).Where(method => method.IsVirtual).OrderBy(method => method.MetadataToken))
                Reach(method);
    }

    private void Reach(MethodBase method)
    {
        if (!Ours.Contains(method.Module.Assembly)) return;
        var definition = method.Module.ResolveMethod(method.MetadataToken)!;
        if (reached.Add(definition)) unread.Enqueue(definition);
    }

    /// <summary>What reflection may read of a type: names of values and of fields. Of a library, only its version is known.</summary>
    private void Describe(Type? type)
    {
        if (type is null || type.IsGenericParameter || !reached.Add(type)) return;
        foreach (var part in type.GenericTypeArguments.Append(type.GetElementType())) Describe(part);
        if (!Ours.Contains(type.Assembly))
        {
            found.Append(type.Assembly.GetName().Version);
            return;
        }
        if (type.IsValueType) ReachVirtuals(type);
        if (type.IsDefined(typeof(CompilerGeneratedAttribute))) return;
        foreach (var field in type.GetFields().Where(field => type.IsEnum || !field.IsStatic).OrderBy(field => field.MetadataToken))
        {
            found.Append(NameOf(field)).Append(field.IsLiteral ? field.GetRawConstantValue() : null);
            Describe(field.FieldType);
        }
    }

    /// <summary>Without what depends on the checkout's place or on the code around it.</summary>
    internal static string NameOf(MemberInfo member) =>
        FileLocal().Replace(Numbering().Replace($"{member.DeclaringType}.{member}", ""), ">$1");

    /// <summary>The compiler numbers lambdas and iterators by their method's place in its class.</summary>
    [GeneratedRegex(@"(?<=(>[bdg]|>9)__|DisplayClass|\||<>O\.<|<>f__Anonymous\w+)\d+")]
    private static partial Regex Numbering();

    /// <summary>A class that is local to a file has the hash of its path in its name; a generated expression has a number, too.</summary>
    [GeneratedRegex(@">F[0-9A-F]{64}__(\w+?)(_\d+)?\b")]
    private static partial Regex FileLocal();
}
