using Kv.Sugoroku.Birthday;

namespace Kv.Sugoroku;

/// <summary>Steps that the board's views share.</summary>
public static class BoardViewExtensions
{
    /// <summary>Shows its object and plays a clip from the beginning to the end; the default one unless another is named.</summary>
    public static async Task ShowAsync(this KvClipAnimation animation, CancellationToken cancel, string? clip = null)
    {
        animation.Restart(clip);
        await Frames.Until(() => !animation.objAnim.IsPlaying, cancel);
    }

    /// <summary>As <see cref="ShowAsync"/>, and the object is hidden again afterwards.</summary>
    public static async Task FlashAsync(this KvClipAnimation animation, CancellationToken cancel)
    {
        await animation.ShowAsync(cancel);
        animation.Object.Active = false;
    }

    /// <summary>Shows its object and begins a clip, wherever that stood.</summary>
    public static void Restart(this KvClipAnimation animation, string? clip = null)
    {
        animation.Object.Active = true;
        animation.objAnim.Rewind(clip);
        animation.Reset();
        animation.Play(null, clip);
    }

    /// <summary>Drops what she does, and begins this in the same frame.</summary>
    public static void SwitchTo(this KvChibiChara chibi, eCHIBICHARA_ANIM animation, ClipWrap wrap = ClipWrap.Loop)
    {
        chibi.StopImmediate();
        chibi.Play(animation, null, wrap);
    }

    /// <summary>A fixed reward shows what it is on that board, a repeating one the picture of a surprise.</summary>
    public static void ShowReward(this KvItemThumbnail thumbnail, int mapId, SugorokuMap.Reward reward, Sprite surprise, Material? material)
    {
        if (reward.RewardType == KvDef.eREWARD_TYPE.ITERATING_REWARD)
        {
            thumbnail.SetItemSprite(surprise, material);
            return;
        }
        var (id, type) = KvMasterBirthdaySugorokuFlexibleItem.ConvertRewardData(mapId, reward.ItemId, reward.ItemType);
        thumbnail.UpdateItem(id, type);
    }

    /// <summary>Between two steps of a count: a frame, or no time at all while it is skipped.</summary>
    public static async ValueTask PauseUnless(Func<bool> doSkip, CancellationToken cancel)
    {
        // A count moves by the frame's time, and without any it would never end.
        if (!doSkip() || Time.Delta <= 0) await Frames.Next(cancel);
    }
}
