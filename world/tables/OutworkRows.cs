/*
 * Turns the errands into rows: the jobs themselves, the distinct pictures of their rewards, and
 * cells that join the two. All collects the pictures first, because a cell refers to its picture
 * by the place in that list.
 */
using Troupe.Client;
using Troupe.World.Art;

namespace Troupe.World.Tables;

/// <summary>Jobs for cards that stay at home, and what they bring.</summary>
internal sealed class OutworkRows : IRows
{
    public IEnumerable<KvMasterData> All()
    {
        // Rewards that differ only in quantity share a picture. The third picture has id 3, both
        // in its own row and in the cells.
        var pictures = Errand.All.SelectMany(errand => errand.Rewards).Select(PictureOf).Distinct().ToList();
        return
        [
            .. Errand.All.Select(errand => errand.Row),
            .. pictures.Select((picture, i) => new KvMasterOutworkReward { keyId = i + 1, imagePath = picture }),
            .. Errand.All.SelectMany(errand => errand.Rewards.Select((reward, i) => new KvMasterOutworkRewardCell
            {
                outworkId = (int)errand.Row.keyId, outworkRewardId = pictures.IndexOf(PictureOf(reward)) + 1,
                priority = errand.Rewards.Count - i,
            })),
        ];
    }

    /// <summary>
    /// A type other than "Point" is taken for an item.
    /// </summary>
    private static string PictureOf((string Type, int Id, int Quantity) reward) =>
        reward.Type == "Point" ? Pictures.Point(reward.Id) : Pictures.Item(reward.Id);

    /// <summary>
    /// Checks both ends of each cell, then the pictures.
    /// </summary>
    public void Examine(Check check)
    {
        check.Row<KvMasterOutworkRewardCell, KvMasterOutwork>(x => x.outworkId);
        check.Row<KvMasterOutworkRewardCell, KvMasterOutworkReward>(x => x.outworkRewardId);
        check.Pictures<KvMasterOutwork>(x => [x.imagePath]);
        check.Pictures<KvMasterOutworkReward>(x => [x.imagePath]);
    }
}
