/*
 * Asks the server for the current vote, finds its drama in the master data and fills the screen.
 * The frame of title, header and menu loads alongside, without waiting for the answer. Show sets
 * the static ids first, as the views and dialogs read them, then starts the pictures and ends the
 * loading display when all have arrived. If no drama is found, the player is sent home.
 */
using static Troupe.Client.KvMasterManager;
using Task = System.Threading.Tasks.Task;

namespace Troupe.Client;

/// <content>Which vote is current, and its pictures. One that fails counts as arrived.</content>
public sealed partial class KvScreenDramaOnStage
{
    private void CbOnLoading()
    {
        KvAPIManager.ReqAPI<KvResponseDramaOnStageCurrent>(KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_CURRENT, current =>
        {
            // The answer may come after the player has left the screen.
            if (!IsDestroyed) KvAwait.Start(Show(current));
        });
        KvUIScreenTitle.Load(header, KvLocalizeCode.c_DRAMA_ON_STAGE__HEADER_TITLE, GoHome, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(header, KvDef.eHEADER_TYPE.EXCHANGE, null);
        KvGlobalMenu.Load(footer, null, null);
    }

    private async Task Show(KvResponseDramaOnStageCurrent current)
    {
        // The pattern matches a list with at least one entry; null or empty means a motif vote.
        voteType = current.castIds is [_, ..] ? VoteType.Casts : VoteType.Motifs;
        ElectedMotifId = current.electedMotifId;
        midResultOpenable = current.midResultOpenable;
        voteItemObtainable = current.voteItemObtainable;
        if (FindDrama(current) is not { } drama)
        {
            // The change that has led here may still be running, and would drop the request.
            await Frames.Until(KvUIManager.I!.InternalIsIdle, Lifetime);
            GoHome();
            return;
        }
        dosMaster = drama;
        // SetUpCharacters filters by this id and motifView.Init receives it, so it is set before
        // both.
        DramaOnStageId = drama.keyId;
        title.Content = drama.title;
        memberTitle.Content = KvLocalizeManager.Format(KvLocalizeCode.c_DRAMA_ON_STAGE__TOP__MEMBER, drama.title);

        var loads = new KvLoadCounter(this, _ => { });
        Action<Action<Sprite?>> logo = IsCastVote ? drama.GetSpriteCastLogo : drama.GetSpriteMotifLogo;
        Action<Action<Sprite?>> background = IsCastVote ? drama.GetSpriteCastBackground : drama.GetSpriteMotifbackground;
        logo(logoImage.Expect(true, loads.Add()));
        background(backgroundImage.Expect(true, loads.Add()));
        var unitViews = SetUpCharacters(loads);
        motifView.Init(DramaOnStageId, current.lastResultOpenable);
        // Comes after the last Add, including those in SetUpCharacters, so that early arrivals
        // cannot complete the count while loads are still being added.
        loads.Seal();
        // Two conditions, because the icons are requested only when a logo arrives and are counted
        // by the views, not by loads.
        await Frames.Until(() => loads.IsDone && unitViews.TrueForAll(view => view.IsInitialized()), Lifetime);
        KvLoadingManager.EndLoading();
    }

    /// <summary>
    /// Follows the links from role to motif to drama, starting from the first id listed. A missing
    /// link passes on id 0 in place of a real one, and the caller handles a null result.
    /// </summary>
    private KvMasterDramaOnStage? FindDrama(KvResponseDramaOnStageCurrent current)
    {
        int motifId = IsCastVote ? GetMasterDataSingle<KvMasterDramaOnStageCast>(current.castIds[0])?.motifId ?? 0
            : current.motifIds.FirstOrDefault();
        return GetMasterDataSingle<KvMasterDramaOnStage>(GetMasterDataSingle<KvMasterDramaOnStageMotif>(motifId)?.dramaOnStageId ?? 0);
    }

    /// <summary>Shows the company unit by unit, in the layout that suits their sizes.</summary>
    private List<KvDramaOnStageUnitView> SetUpCharacters(KvLoadCounter loads)
    {
        // Higher priority comes first, and entries whose idol has no master data are dropped.
        // GroupBy keeps this order, so the unit of the foremost idol leads.
        TargetCharacters =
        [
            .. GetMasterData<KvMasterDramaOnStageCharacter>().Values.Where(entry => entry.dramaOnStageId == DramaOnStageId)
                .OrderByDescending(entry => entry.priority).Select(entry => GetMasterDataSingle<KvMasterCharacter>(entry.characterId))
                .OfType<KvMasterCharacter>(),
        ];
        var units = TargetCharacters.GroupBy(idol => idol.unitId).ToList();
        // Units of 2 and 5, or of 5 and 5, get the five-person layout; 3 and 5 get the general
        // double one.
        var layout = units.Count == 1 ? singleUnitObject
            : units.TrueForAll(unit => unit.Count() is 2 or 5) ? doubleUnitFivePersonObject : doubleUnitObject;
        foreach (var other in (SceneObject[])[singleUnitObject, doubleUnitObject, doubleUnitFivePersonObject])
            other.Active = other == layout;

        var views = layout.GetAllBelow<KvDramaOnStageUnitView>(true).ToList();
        if (layout == doubleUnitFivePersonObject)
        {
            // Sorting both sides by size matches the smaller unit with the view that has fewer
            // slots: units of 5 and 2 become 2 and 5. The other layouts keep the order of
            // priority.
            units = [.. units.OrderBy(unit => unit.Count())];
            views = [.. views.OrderBy(view => view.CharacterObjectsCount)];
        }
        // The logo's callback runs Init, so a unit's idols are filled in only once its logo has
        // been answered.
        foreach (var (unit, view) in units.Zip(views))
            GetMasterData<KvMasterUnit>()[unit.Key].GetSpriteLogo(loads.Add<Sprite?>(logo => view.Init(logo, [.. unit])));
        return views;
    }
}
