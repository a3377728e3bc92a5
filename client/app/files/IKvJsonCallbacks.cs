namespace Troupe.Client;

/// <summary>A record that prepares itself for <see cref="KvJson"/> and puts itself in order afterwards.</summary>
public interface IKvJsonCallbacks
{
    void OnBeforeSerialize();

    void OnAfterDeserialize();
}
