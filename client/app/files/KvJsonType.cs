/*
 * Turns types into cached converters that write a value to JSON and read it back by reflection.
 * For finds or makes the converter: Scalar for texts, primitives and enumerations, Items for
 * arrays and lists, Record for objects with fields, the latter two handing their parts to further
 * converters. A caller must test Fits on the current token before Read, since Read takes the shape
 * for granted. Read leaves the reader on the last token of its value, and Next moves it on.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Troupe.Client;

/// <summary>How <see cref="KvJson"/> reads and writes one type.</summary>
internal abstract class KvJsonType
{
    private const BindingFlags AnyOwn = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Also remembers null for types that are left alone, so they are examined once and not at each
    /// lookup.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, KvJsonType?> Known = new();

    public static KvJsonType For(Type type) =>
        Find(type) ?? throw new ArgumentException($"{type.Name} cannot be written as JSON");

    /// <summary>What an absent value is read as; null for value types, which have their own default.</summary>
    public virtual object? Empty(Nesting? outer) => null;

    public abstract bool Fits(JsonToken token);

    public abstract void Write(JsonTextWriter writer, object? value);

    /// <summary>Reads the value at which the reader stands, into <paramref name="old"/> where that can be filled.</summary>
    public abstract object? Read(JsonTextReader reader, object? old);

    /// <summary>Null for types that JSON leaves alone.</summary>
    private static KvJsonType? Find(Type type)
    {
        // Make calls Find again for item types, so it runs outside the dictionary. When two
        // threads make the same converter, GetOrAdd gives both the one stored first.
        if (Known.TryGetValue(type, out var known)) return known;
        var made = Make(type);
        return Known.GetOrAdd(type, made);
    }

    private static KvJsonType? Make(Type type)
    {
        if (type == typeof(string) || type.IsPrimitive || type.IsEnum) return new Scalar(type);
        if (type.IsArray) return Find(type.GetElementType()!) is { } item ? new Items(type, type.GetElementType()!, item) : null;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Find(type.GetGenericArguments()[0]) is { } item ? new Items(type, type.GetGenericArguments()[0], item) : null;
        // Types from the namespace of Vector3 count as records without having to pass IsRecord.
        return type.Namespace == typeof(Vector3).Namespace || IsRecord(type) ? new Record(type) : null;
    }

    private static bool IsRecord(Type type)
    {
        // Turns away types of the core library and of the assembly of ReactiveProperty, and below
        // also collections, delegates and engine objects; a field of such a type gets no converter
        // and is passed over.
        bool isOurs = type.Assembly != typeof(object).Assembly && type.Assembly != typeof(ReactiveProperty<>).Assembly;
        Type[] others = [typeof(IEnumerable), typeof(Delegate), typeof(EngineObject), typeof(KvSpriteCache)];
        return isOurs && !type.IsAbstract && !others.Any(o => o.IsAssignableFrom(type));
    }

    /// <summary>The records being made empty inside each other; one that holds its own kind ends there.</summary>
    public sealed record Nesting(Type Type, Nesting? Outer)
    {
        public bool Holds(Type type) => Type == type || Outer is not null && Outer.Holds(type);
    }

    private sealed class Scalar(Type type) : KvJsonType
    {
        /// <summary>
        /// Convert.ChangeType cannot produce an enumeration, so Read converts to the underlying
        /// number first and Enum.ToObject does the rest.
        /// </summary>
        private readonly Type plain = type.IsEnum ? Enum.GetUnderlyingType(type) : type;

        public override object? Empty(Nesting? outer) => type == typeof(string) ? "" : null;

        public override bool Fits(JsonToken token) =>
            token is JsonToken.Integer or JsonToken.Float or JsonToken.String or JsonToken.Boolean;

        public override void Write(JsonTextWriter writer, object? value)
        {
            if (type.IsEnum) writer.WriteValue(Convert.ToInt64(value));
            else writer.WriteValue(value ?? "");
        }

        public override object? Read(JsonTextReader reader, object? old)
        {
            object value = reader.Value!;
            if (value.GetType() == type) return value;
            // A value that cannot be converted, such as "abc" or 300 for a byte, leaves the old
            // value in place instead of failing the whole text.
            try
            {
                // BigInteger does not implement IConvertible, so it goes through decimal; one too
                // large for that overflows and the old value stays.
                if (value is BigInteger big) value = (decimal)big;
                // ChangeType would round 2.9 to 3 for an int field; cutting off the fraction first
                // gives 2.
                if (value is double number && plain != typeof(float) && plain != typeof(string)) value = Math.Truncate(number);
                value = Convert.ChangeType(value, plain, System.Globalization.CultureInfo.InvariantCulture);
                return type.IsEnum ? Enum.ToObject(type, value) : value;
            }
            catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException) { return old; }
        }
    }

    private sealed class Items(Type type, Type itemType, KvJsonType item) : KvJsonType
    {
        private static readonly object[] None = [];

        public override object Empty(Nesting? outer) => Make(None);

        public override bool Fits(JsonToken token) => token == JsonToken.StartArray;

        public override void Write(JsonTextWriter writer, object? value)
        {
            writer.WriteStartArray();
            foreach (object one in (IList?)value ?? None) item.Write(writer, one);
            writer.WriteEndArray();
        }

        public override object Read(JsonTextReader reader, object? old)
        {
            var read = new List<object?>();
            while (Next(reader) != JsonToken.EndArray)
            {
                // Value types get a blank as their old value, so an item that fails to convert
                // becomes 0 and not null, which the list could not hold.
                if (item.Fits(reader.TokenType)) read.Add(item.Read(reader, itemType.IsValueType ? Blank(itemType) : null));
                else
                {
                    // An unfit item still takes its place, so later items keep their index: [1,
                    // null, 3] read as int[] gives 1, 0, 3.
                    reader.Skip();
                    read.Add(item.Empty(null) ?? Blank(itemType));
                }
            }
            return Make(read);
        }

        private IList Make(IList from)
        {
            if (type.IsArray)
            {
                var array = Array.CreateInstance(itemType, from.Count);
                for (int i = 0; i < from.Count; i++) array.SetValue(from[i], i);
                return array;
            }
            // The count goes to the constructor that takes a capacity; the list itself starts
            // empty.
            var list = (IList)Activator.CreateInstance(type, from.Count)!;
            foreach (object one in from) list.Add(one);
            return list;
        }
    }

    private sealed class Record(Type type) : KvJsonType
    {
        private Dictionary<string, Field>? fields;

        private sealed record Field(FieldInfo Info, KvJsonType Type);

        // Found on first use, not when made: a record may hold its own kind.
        private Dictionary<string, Field> Fields => fields ??= FindFields();

        public override object? Empty(Nesting? outer)
        {
            // Ends the recursion for a type that holds itself: a Node with a field Next of type
            // Node is made with Next null, because the chain already holds Node.
            if (type.IsValueType || outer is not null && outer.Holds(type)) return null;
            return Complete(Blank(type), outer);
        }

        public override bool Fits(JsonToken token) => token == JsonToken.StartObject;

        public override void Write(JsonTextWriter writer, object? value)
        {
            // A null record is written as null and not as an empty object, which also ends a chain
            // of records of one kind.
            if (value is null)
            {
                writer.WriteNull();
                return;
            }
            (value as IKvJsonCallbacks)?.OnBeforeSerialize();
            writer.WriteStartObject();
            foreach (var (name, field) in Fields)
            {
                writer.WritePropertyName(name);
                field.Type.Write(writer, field.Info.GetValue(value));
            }
            writer.WriteEndObject();
        }

        public override object Read(JsonTextReader reader, object? old)
        {
            // A struct arrives here as a boxed copy, so filling it changes nothing in its owner
            // until the caller stores the returned object.
            object record = old ?? Blank(type);
            while (Next(reader) != JsonToken.EndObject)
            {
                var field = Fields.GetValueOrDefault((string)reader.Value!);
                // Steps from the property's name to its value; for an unknown name Skip then
                // passes over that value with all that is nested in it.
                Next(reader);
                if (field is null) reader.Skip();
                else if (field.Type.Fits(reader.TokenType))
                    field.Info.SetValue(record, field.Type.Read(reader, field.Info.GetValue(record)));
                else
                {
                    // A value of the wrong shape leaves the field as it was. Null clears a
                    // reference field, which Complete then fills with an empty value, so a null
                    // text becomes ""; a null for an int keeps the old number.
                    bool isNull = reader.TokenType == JsonToken.Null;
                    reader.Skip();
                    if (isNull && !field.Info.FieldType.IsValueType) field.Info.SetValue(record, null);
                }
            }
            // Must come before the callback, which may then count on texts and lists being there.
            // Nested records have had their own callback by now, but those that Complete makes
            // empty get none.
            Complete(record, null);
            (record as IKvJsonCallbacks)?.OnAfterDeserialize();
            return record;
        }

        private object Complete(object record, Nesting? outer)
        {
            var here = new Nesting(type, outer);
            foreach (var field in Fields.Values)
            {
                if (!field.Info.FieldType.IsValueType && field.Info.GetValue(record) is null)
                    field.Info.SetValue(record, field.Type.Empty(here));
            }
            return record;
        }

        private Dictionary<string, Field> FindFields()
        {
            // The parts of a vector are called x and y.
            bool isVector = type.Namespace == typeof(Vector3).Namespace;
            // Vector parts are written in lower case and found in either case, so both "x" and "X"
            // are read.
            var found = new Dictionary<string, Field>(isVector ? StringComparer.OrdinalIgnoreCase : null);
            var levels = new Stack<Type>();
            // Pushed from the derived type up to its base, the levels come off the stack base
            // first, which sets the order of the written fields. As TryAdd keeps the first entry,
            // a base field wins over a derived one of the same name.
            for (var t = type; t is not null && t != typeof(object) && t != typeof(ValueType); t = t.BaseType) levels.Push(t);
            foreach (var info in levels.SelectMany(level => level.GetFields(AnyOwn | BindingFlags.DeclaredOnly)))
            {
                bool isMarked = info.IsPublic || info.IsDefined(typeof(SetAttribute));
                if (!isMarked || info.IsInitOnly || info.IsDefined(typeof(NonSerializedAttribute))) continue;
                if (Find(info.FieldType) is { } fieldType)
                    found.TryAdd(isVector ? info.Name.ToLowerInvariant() : info.Name, new Field(info, fieldType));
            }
            return found;
        }
    }

    private static JsonToken Next(JsonTextReader reader) =>
        reader.Read() ? reader.TokenType : throw new ArgumentException("the JSON ends too early");

    /// <summary>
    /// A parameterless constructor, even a private one, is run so that field initialisers apply.
    /// Without one the object is made with no constructor run and its fields zero or null.
    /// </summary>
    private static object Blank(Type type) =>
        type.IsValueType || type.GetConstructor(AnyOwn, []) is not null
            ? Activator.CreateInstance(type, nonPublic: true)!
            : RuntimeHelpers.GetUninitializedObject(type);
}
