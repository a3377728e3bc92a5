namespace Troupe.Client;

/// <summary>A role of a motif.</summary>
public class KvMasterDramaOnStageCast : KvMasterData
{
    public int motifId;
    public string name = "";
    public int priority;
}

/// <summary>An idol who takes part in the event.</summary>
public class KvMasterDramaOnStageCharacter : KvMasterData
{
    public int dramaOnStageId, characterId, priority;
}

/// <summary>A story that the players can vote for.</summary>
public class KvMasterDramaOnStageMotif : KvMasterData
{
    public int dramaOnStageId;
    public string genre = "", description = "", relationshipImagePath = "", castedImagePath = "";
    public int priority;

    private KvSpriteCache? relationshipImage, castedImage;

    public void GetSpriteRelationshipImage(Action<Sprite?> callback) =>
        (relationshipImage ??= new KvSpriteCache(relationshipImagePath, true)).GetAsync(callback);

    public void GetSpriteCastedImage(Action<Sprite?> callback) =>
        (castedImage ??= new KvSpriteCache(castedImagePath, true)).GetAsync(callback);

    /// <summary>An idol in her costume for this story.</summary>
    public string GetActorImagePath(int characterId) => $"{Path.ChangeExtension(castedImagePath, null)}/{characterId}.png";

    public void UnloadSpriteRelationshipImage() => relationshipImage?.Unload();

    public void UnloadSpriteCastedImage() => castedImage?.Unload();

    public string GetOneLineDescription() => description.Replace(Environment.NewLine, "");
}
