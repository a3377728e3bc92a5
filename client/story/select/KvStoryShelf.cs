namespace Troupe.Client;

/// <summary>What all the screens do from which stories are read again.</summary>
internal static class KvStoryShelf
{
    public static IEnumerable<KvMasterDrama> Dramas => KvMasterManager.GetMasterData<KvMasterDrama>().Values;

    public static KvRequestGeneric Request => new() { user_id = KvDef.GetUserID() };

    /// <summary>The part of the dramas that the player has, in whole percent; 100 only for all of them, and 0 for none at all.</summary>
    public static int GetReleaseRate(this KvResponseUserDramas pDramas, List<int> pIds) =>
        pIds.Count == 0 ? 0 : pIds.Count(pDramas.CheckIsReleased) * 100 / pIds.Count;

    public static bool HasNew(this KvResponseUserDramas pDramas, List<int> pIds) => pIds.Exists(pDramas.CheckIsNewDrama);

    /// <summary>Music, title and menu.</summary>
    public static KvUIScreenTitle Furnish(SceneObject pScreen, string pTitleCode, Action cbBack)
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, pScreen.Name, KvAcbManager.eBGM_CUE_ID.BGM0007_PROFILE, true,
            0, 0.3f);
        var title = KvUIScreenTitle.Load(pScreen, pTitleCode, cbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvGlobalMenu.Load(pScreen, null, null);
        return title;
    }

    /// <summary>Sends the group's calls, then asks for the player's dramas, which therefore come last.</summary>
    public static void Fetch(KvAPICacheCluster pFirst, Action<KvResponseUserDramas> cbDone)
    {
        KvAPIManager.ReqAPIParallel(pFirst);
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.USER_DRAMAS, cbDone, Request);
    }

    /// <summary>Plays a drama that leads back to this screen.</summary>
    /// <param name="cbLeaving">Notes where to come back to; it does not run when the player backs out of the question about voices.</param>
    public static void Play(KvMasterDrama pDrama, Action cbLeaving, Action<KvResponseEndDrama>? cbEnded = null)
    {
        var here = KvUIManager.GetCurrentScreenPathType();
        var input = new KvCharagekiInputParam
        {
            charagekiType = KvScreenCharageki.eCHARAGEKITYPE.DRAMA_ID, dramaId = (int)pDrama.keyId, nextScreen = here, fromScreen = here,
            hasVoice = pDrama.HasVoice(), AdditionalEndAction = (answer, _) => cbEnded?.Invoke(answer),
        };
        KvScreenCharageki.PrepareCharageki(input, input.hasVoice, () =>
        {
            cbLeaving();
            KvScreenCharageki.Request(input);
        });
    }

    /// <summary>Queues the first of a story's rewards, its memorial cards, and then the missions that have been achieved.</summary>
    public static void ReserveRewards(KvResponseEndDrama? pEndDrama, Action<Action> cbReserve)
    {
        var rewards = (pEndDrama?.rewards ?? [])
            .ToLookup(x => KvDef.SearchItemMajorTypeEnum(x.itemType) == KvDef.eMAJOR_ITEM.MEMORIAL_CARD);
        if (rewards[false].FirstOrDefault() is { } reward)
            cbReserve(() =>
            {
                KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.IDOL_MEMORY_REWARD);
                KvDialogIdolMemoryReward.I?.UpdateGui(reward);
            });
        if (rewards.Contains(true)) cbReserve(() => KvShowRewardMemorialDialog.Show([.. rewards[true]]));
        cbReserve(() =>
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvAPIManager.ReqAPI<KvResponseClearedMissions>(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, missions =>
            {
                KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                missions.RequestMissionAchieveDialogs();
            });
        });
    }
}
