/*
 * Turns pushed counts into one progress value: MainUpdate joins them with the queue length of
 * KvZethLiveAssetHandler. InputParam_AssetLoad has to come before the download is reported
 * finished, since the total is 0 until then.
 */
namespace Troupe.Client;

/// <summary>Feeds the loading bar of a drawn live: downloads fill its first fifth, opening the bundles the rest.</summary>
public class KvZethLiveProgressHandlerEx
{
    private const float c_fRATE_DOWNLOAD = 0.2f;

    private int m_sAssetDlNum, input_AssetDlNum, input_AssetTotalNum;
    private bool input_DlFinished;

    public void InputParam_DL(int sPending, bool bFinished)
    {
        input_AssetDlNum = sPending;
        input_DlFinished = bFinished;
    }

    public void InputParam_AssetLoad(KvZethLiveBytes pNames)
    {
        string[] names =
        [
            pNames.assetData, pNames.assetStage, pNames.assetStageDeco, pNames.assetOutro, pNames.assetKizuna, pNames.assetOptional,
            .. pNames.packCharacterDataEx.SelectMany(x => (string[])[x.assetCharacter, x.assetDataEx, x.assetPerformance]),
        ];
        input_AssetTotalNum = names.Count(name => name.Length > 0);
    }

    public void MainUpdate()
    {
        // The largest pending count seen serves as the download total, as no caller passes one in.
        m_sAssetDlNum = Math.Max(m_sAssetDlNum, input_AssetDlNum);
        int all = input_DlFinished ? input_AssetTotalNum : m_sAssetDlNum;
        // With 10 downloads and 4 pending this gives 6 * 0.2 = 1.2 of 10; later, with 5 bundles
        // and 2 queued, 1 + 3 * 0.8 = 3.4 of 5.
        KvLoadingManager.SetProgress(input_DlFinished
            ? all * c_fRATE_DOWNLOAD + (all - KvZethLiveAssetHandler.GetNumOfAssetToLoad()) * (1 - c_fRATE_DOWNLOAD)
            : (all - input_AssetDlNum) * c_fRATE_DOWNLOAD, Math.Max(1, all));
    }
}
