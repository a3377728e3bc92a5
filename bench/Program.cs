using System.Reflection;
using Troupe.Bench;

// Runs all measurements, or those whose name contains one of the arguments.
foreach (var method in typeof(MeasureAttribute).Assembly.GetTypes()
             .SelectMany(t => t.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
             .Where(m => m.IsDefined(typeof(MeasureAttribute))).OrderBy(m => m.DeclaringType!.Name))
{
    string name = method.GetCustomAttribute<MeasureAttribute>()!.Name;
    if (args.Length > 0 && !args.Any(name.Contains)) continue;
    Console.WriteLine($"== {name}");
    method.Invoke(null, null);
}
