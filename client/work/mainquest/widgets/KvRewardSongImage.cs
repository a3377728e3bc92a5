namespace Troupe.Client;

/// <summary>The picture that stands for any song as a reward.</summary>
public class KvRewardSongImage
{
    public const string c_MASTER_CONST_KEY = "reward_song_image_path";

    private KvSpriteCache? mbrCachedThumbnail;

    /// <summary>Hands over null where the tables name none.</summary>
    public void GetSpriteIcon(Action<Sprite?> callback)
    {
        mbrCachedThumbnail ??=
            KvMasterManager.GetMasterDataConst().TryGetValue(c_MASTER_CONST_KEY, out var path) ? new(path.value, true) : null;
        if (mbrCachedThumbnail is null) callback(null);
        else mbrCachedThumbnail.GetAsync(callback);
    }
}
