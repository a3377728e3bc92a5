using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Kv.Work;

/// <summary>
/// A run as JSON. Every field is written, private ones and those behind properties too, unless it is marked
/// <see cref="NonSerializedAttribute"/>; no constructor runs when it is read. Actions, week conditions and sub-contexts carry the name
/// of their class, and no other class can be named. Collections in them must be declared as arrays or lists, not as interfaces.
/// </summary>
/// <param name="furtherKinds">Classes from outside the client.</param>
public sealed class WorkSaveFormat(params Type[] furtherKinds)
{
    [Lasting] public static readonly WorkSaveFormat Default = new();

    private readonly JsonSerializerSettings settings = new()
    {
        ContractResolver = new Fields(), SerializationBinder = new Kinds(furtherKinds), TypeNameHandling = TypeNameHandling.Auto,
    };

    public string Write(WorkContext context) => JsonConvert.SerializeObject(context, settings);

    /// <summary>Null for whatever is not a whole run.</summary>
    public WorkContext? Read(string text)
    {
        try { return JsonConvert.DeserializeObject<WorkContext>(text.TrimEnd('\0'), settings) is { IsWhole: true } run ? run : null; }
        catch (JsonException e)
        {
            Log.Plain($"a saved run cannot be read: {e.Message}");
            return null;
        }
    }

    private sealed class Kinds(Type[] further) : ISerializationBinder
    {
        private static readonly Type[] Marks = [typeof(IAction), typeof(IWeekCondition), typeof(ISubContext)];

        public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
        {
            assemblyName = null;
            typeName = serializedType.FullName;
        }

        public Type BindToType(string? assemblyName, string typeName) =>
            typeof(WorkContext).Assembly.GetTypes().Concat(further)
                .FirstOrDefault(type => type.FullName == typeName && Marks.Any(type.IsAssignableTo))
            ?? throw new JsonSerializationException($"a run holds no {typeName}");
    }

    private sealed class Fields : DefaultContractResolver
    {
        private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        protected override JsonContract CreateContract(Type objectType)
        {
            bool isRecord = objectType.Assembly != typeof(object).Assembly && !objectType.IsArray && !objectType.IsEnum;
            if (!isRecord) return base.CreateContract(objectType);
            var contract = new JsonObjectContract(objectType);
            if (!objectType.IsAbstract) contract.DefaultCreator = () => RuntimeHelpers.GetUninitializedObject(objectType);
            for (var type = objectType; type is not null; type = type.BaseType)
            {
                foreach (var field in type.GetFields(Own).Where(field => !field.IsDefined(typeof(NonSerializedAttribute))))
                {
                    contract.Properties.Add(new()
                    {
                        PropertyName = NameOf(field), PropertyType = field.FieldType, DeclaringType = type,
                        Readable = true, Writable = true,
                        ValueProvider = new ReflectionValueProvider(field),
                    });
                }
            }
            return contract;
        }

        /// <summary>The compiler's "&lt;QuestId&gt;k__BackingField" is "questId".</summary>
        private static string NameOf(FieldInfo field) =>
            field.Name is ['<', var first, .. var rest] ? char.ToLowerInvariant(first) + rest[..rest.IndexOf('>')] : field.Name;
    }
}
