namespace Troupe.Client;

/// <summary>What an idol of the home screen says, and what her partners answer.</summary>
public class KvScreenMyPageCutinGroup(KvScreenMyPageCutinData mainCutData)
{
    public readonly KvScreenMyPageCutinData mainCutData = mainCutData;

    /// <summary>Where her bubble and her partners have room beside her picture.</summary>
    public readonly KvMasterCardTalkLayouts talkLayout = KvMasterManager.GetMasterData<KvMasterCardTalkLayouts>()
        .GetValueOrDefault((int)KvDef.GetCardCostumeFromUserCard(mainCutData.cardData).keyId) ?? new();

    public KvScreenMyPageCutinSelectManager.eWORD_TYPE wordType = KvScreenMyPageCutinSelectManager.eWORD_TYPE.WORD_SINGLE;

    /// <summary>Up to two; none for a single line.</summary>
    public List<KvScreenMyPageCutinData> subCutData = [];
}
