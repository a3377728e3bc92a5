using System.Globalization;
using System.Reflection;

namespace Troupe.Engine;

/// <summary>
/// Calls the first component on the player's object that has the operation, a public method with no or one
/// argument: a number, a text, a switch or the name of an enum's member.
/// </summary>
public sealed class ClipEvent
{
    public float Time;
    public string Call = "";
    public string? With;

    private readonly Dictionary<Type, Operation?> operations = [];
    private bool wasReported;

    private sealed record Operation(MethodInvoker Method, bool TakesArgument, object? Argument);

    /// <summary>Runs the operation. What it throws goes to the log; a missing one is told once.</summary>
    public void Fire(SceneObject target)
    {
        for (int i = 0; i < target.ComponentList.Count; i++)
        {
            var component = target.ComponentList[i];
            if (component.IsDestroyed || Find(component.GetType()) is not { } operation) continue;
            try
            {
                if (operation.TakesArgument) operation.Method.Invoke(component, operation.Argument);
                else operation.Method.Invoke(component);
            }
            catch (Exception e) { Log.Exception(e, component); }
            return;
        }
        if (wasReported) return;
        wasReported = true;
        Log.Warning($"no component of {target.Name} has the operation {Call}({With}) that a clip calls");
    }

    private Operation? Find(Type type)
    {
        if (operations.TryGetValue(type, out var known)) return known;
        Operation? found = null;
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public))
        {
            if (method.Name != Call || method.IsGenericMethod) continue;
            var parameters = method.GetParameters();
            object? argument = null;
            if (parameters.Length != (With is null ? 0 : 1)) continue;
            if (With is not null && !TryConvert(With, parameters[0].ParameterType, out argument)) continue;
            found = new Operation(MethodInvoker.Create(method), With is not null, argument);
            break;
        }
        return operations[type] = found;
    }

    private static bool TryConvert(string text, Type type, out object? value)
    {
        value = text;
        if (type == typeof(string)) return true;
        if (type.IsEnum) return Enum.TryParse(type, text, true, out value);
        if (!type.IsPrimitive) return false;
        try { value = Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException) { return false; }
        return true;
    }
}
