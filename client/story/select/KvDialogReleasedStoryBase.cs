namespace Troupe.Client;

/// <summary>Tells of stories that can now be read.</summary>
public class KvDialogReleasedStoryBase : Component
{
    protected List<KvMasterCharacter>? masterCharacters;

    public static void SetInputParams(List<int> ids, Action? cbClose) { }

    protected virtual void Init() { }
}
