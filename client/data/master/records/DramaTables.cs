namespace Troupe.Client;

/// <summary>An episode of a story.</summary>
public class KvMasterDrama : KvMasterData
{
    public string type = "", title = "";
    public int hasVoice;
    public string description = "";
    public int isReleasableByItem, isPreReleased, priority, requiringItemCount, nextDramaId, extraStoryId, eventId;
    public string eventType = "", releaseConditionText = "";
    public int scheduleId;
    public string thumbnailImagePath = "";
    public int rewardSetId, releaseDramaId;
    public string label = "";

    public bool IsReleasableByItem() => isReleasableByItem != 0;

    /// <summary>The episode is shown before its release.</summary>
    public bool IsPreReleased() => isPreReleased != 0;

    public bool HasVoice() => hasVoice != 0;

    public KvMasterDramaAssets? GetMasterDramaAssets() =>
        KvMasterManager.GetMasterData<KvMasterDramaAssets>().Values.FirstOrDefault(x => x.dramaId == keyId);
}

/// <summary>The script of an episode.</summary>
public class KvMasterDramaAssets : KvMasterData
{
    public int dramaId;
    public string assetName = "";
}

/// <summary>An idol who appears in an episode.</summary>
public class KvMasterDramaCharacters : KvMasterData
{
    public int dramaId, characterId;
}

/// <summary>A page of an event's description.</summary>
public class KvMasterDescriptions : KvMasterData
{
    public int eventId;
    public string eventType = "", imagePath = "", description = "";
}
