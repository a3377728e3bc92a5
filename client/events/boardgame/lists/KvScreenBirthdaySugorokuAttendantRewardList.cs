using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>The lap rewards of every idol who may walk for the player.</summary>
public class KvScreenBirthdaySugorokuAttendantRewardList : Component
{
    [Set] private KvScrollListFast rewardList;

    public void SetData(DataStore dataStore) => rewardList.Fill<KvScreenBirthdaySugorokuAttendantRewardListItem, AttendantCharacter>(
        [.. dataStore.GetBelongedAttendantCharacters()], (row, attendant) => row.SetData(attendant));

    protected override void OnStarted() => KvScreenBirthdaySugorokuRewardList.I!.SetData(this);
}
