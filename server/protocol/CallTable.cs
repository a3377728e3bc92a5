using System.Reflection;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// All that the server really does: the methods marked with <see cref="ServesAttribute"/>. CHECK_CHANGE_SERVER and SECRET come before
/// all keys, so <see cref="ApiEndpoint"/> answers them. Every other kind of <see cref="KvAPIDef"/> answers an empty record.
/// </summary>
internal sealed class CallTable
{
    private static readonly Call Nothing = new Call.OfPlayer((_, _) => "{}");

    private readonly Dictionary<KvAPIDef.eAPITYPE, Call> calls = [];

    public CallTable(Staff staff)
    {
        foreach (var method in typeof(CallTable).Assembly.GetTypes().SelectMany(type => type.GetMethods()))
        {
            if (method.GetCustomAttribute<ServesAttribute>() is not { } serves) continue;
            var call = CallOf(method, method.IsStatic ? null : staff.Get(method.DeclaringType!), serves.KeepsAnswer);
            foreach (var kind in serves.Kinds)
                if (!calls.TryAdd(kind, call)) throw new InvalidOperationException($"{kind} is served twice.");
        }
    }

    public Call this[KvAPIDef.eAPITYPE kind] => calls.GetValueOrDefault(kind, Nothing);

    public bool Serves(KvAPIDef.eAPITYPE kind) => calls.ContainsKey(kind);

    private static Call CallOf(MethodInfo method, object? family, bool keepsAnswer)
    {
        var parameters = method.GetParameters();
        string Run(object who, string json) => KvJson.Encode(method.Invoke(family, BindingFlags.DoNotWrapExceptions, null,
            parameters is [_, var request] ? [who, Read(request.ParameterType, json)] : [who], null)!);
        return parameters[0].ParameterType == typeof(Caller) ? new Call.OfDevice(Run) : new Call.OfPlayer(Run, keepsAnswer);
    }

    /// <summary>The request's record; a missing body reads as an empty one.</summary>
    private static object Read(Type type, string json)
    {
        object request = Activator.CreateInstance(type)!;
        try { KvJson.Decode(json, request); }
        catch (ArgumentException) { throw Refusal.ToTitle("通信内容を読み取れませんでした。", 400); }
        return request;
    }
}
