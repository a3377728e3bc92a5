/*
 * Holds the medal id of one slot on the medal screen and shows that medal with its rank, which it
 * asks of KvScreenMedalSetting.I.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One of the two slots; a tap offers to empty it.</summary>
public class KvConfiguredMedal : Component
{
    public int configuredIndex;
    [Set] public KvMedal medal;

    /// <summary>0 when it is empty.</summary>
    public int medalId { get; private set; }

    public void SetConfiguredMedal(int sMedalId)
    {
        medalId = sMedalId;
        var master = KvMasterManager.GetMasterData<KvMasterMedals>().GetValueOrDefault(sMedalId);
        // An empty slot or an unknown id gets no tap action. The index counts from 0 but the title
        // from 1, so slot 0 ends in "1".
        medal.SetData(master, KvMedal.MedalType.Change, master is null ? null : () => KvDialogMedalSetting.Open(
            new(configuredIndex, KvLocalizeManager.Format(c_MEDAL__DIALOG_TITLE) + (configuredIndex + 1), master,
                OpenMedalDialogParam.ButtonDisplayType.DISPLAY_UNSELECT_BUTTON)));
        medal.SetRank(master, KvScreenMedalSetting.I!.GetResponseMedalNum(sMedalId));
    }
}
