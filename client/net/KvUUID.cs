/*
 * Wraps a non-empty text: Create answers null for anything else, and the constructor is private,
 * so an instance passes Validate.
 */
namespace Troupe.Client;

/// <summary>The identity of this installation.</summary>
public sealed class KvUUID : IValidator
{
    private readonly string mbrValue;

    private KvUUID(string value) => mbrValue = value;

    /// <summary>Null for an empty text.</summary>
    public static KvUUID? Create(string? value, bool assert = false) => string.IsNullOrEmpty(value) ? null : new KvUUID(value);

    /// <summary>
    /// Not null, since the GUID part is never empty.
    /// </summary>
    public static KvUUID? CreateNewUUID() => Create(KvDeviceInfo.GenerateUUID());

    public bool Validate() => ValidateValue();

    public bool ValidateValue() => mbrValue.Length > 0;

    public string GetValue() => mbrValue;
}
