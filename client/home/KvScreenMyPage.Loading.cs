/*
 * Loads all that home needs in a fixed chain of steps: the welcome, the desk, a parallel batch,
 * the check of a saved run, the coin exchange and the banners. Load is registered to be called
 * repeatedly, and each call looks at loadState. A step first moves the state on to its waiting
 * half, then starts its work with a callback that opens the next step. Later steps build on the
 * fields that earlier ones filled, so their order matters. At the end the loading closes, or the
 * tutorial takes over.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <content>What happens before the screen shows: a state for each step, which its callback ends.</content>
public partial class KvScreenMyPage
{
    /// <summary>
    /// Order and numbers count: each request is followed directly by its waiting state, as
    /// BeginStep only adds one. The numbers also drive the progress bar: half of the parallel step
    /// gives (6 + 0.5) / 13, which is 0.5.
    /// </summary>
    public enum eLOADSTATE
    {
        REQ_PRE_MYPAGE_API = 1, REQ_PRE_MYPAGE_API_WAIT, REQ_MYPAGE, REQ_MYPAGE_WAIT,
        LOAD_PARALLEL_API_AND_RESOURCE, LOAD_PARALLEL_API_AND_RESOURCE_WAIT, REQ_WORK_CONFIRM_API, REQ_WORK_CONFIRM_API_WAIT,
        REQ_PREMIUM_COIN_EXCHANGE, REQ_PREMIUM_COIN_EXCHANGE_WAIT, REQ_CREATE_BANNER, REQ_BANNER_WAIT, END,
    }

    private eLOADSTATE loadState = eLOADSTATE.REQ_PRE_MYPAGE_API;

    /// <summary>How much of the state's work is done, 0 to 1.</summary>
    private float loadStateProgress;

    /// <summary>
    /// Null until the first step has run, which is why OnDestroyed asks before it aborts.
    /// </summary>
    private KvMyPageFrontLoadingProcessor? preLoadingProcess;
    private KvResponseMyDesk responseMyDesk = new();
    /// <summary>
    /// Null means that it was not asked for on this visit.
    /// </summary>
    private KvResponseLiveResume? responseLiveResume;
    private KvResponseMyDeskMissions responseMyDeskMissions = new();
    private KvResponseClearedMissions responseClearedMissions = new();
    private KvGlobalMenuBanner? banner;

    /// <summary>A run of work can be taken up again.</summary>
    private bool isInProgress;

    private static KvRequestGeneric OfUser => new() { user_id = KvDef.GetUserID() };

    private void Load()
    {
        KvLoadingManager.SetProgress((float)loadState + loadStateProgress, (float)eLOADSTATE.END);
        // The other waiting states have no case: nothing happens in them until the step's callback
        // changes loadState.
        switch (loadState)
        {
            case eLOADSTATE.REQ_PRE_MYPAGE_API:
                preLoadingProcess = new(BeginStep());
                preLoadingProcess.PlayLoading();
                break;
            case eLOADSTATE.REQ_PRE_MYPAGE_API_WAIT:
                // Read before Update: should Update end the step, the callback sets the progress
                // to 0, and a later reading would carry the old value into the next step.
                loadStateProgress = preLoadingProcess!.GetProgress();
                preLoadingProcess.Update();
                break;
            case eLOADSTATE.REQ_MYPAGE: ReqMyDesk(BeginStep()); break;
            case eLOADSTATE.LOAD_PARALLEL_API_AND_RESOURCE: LoadParallel(BeginStep()); break;
            case eLOADSTATE.REQ_WORK_CONFIRM_API: ConfirmWork(BeginStep()); break;
            case eLOADSTATE.REQ_PREMIUM_COIN_EXCHANGE: ExchangeCoins(BeginStep()); break;
            case eLOADSTATE.REQ_CREATE_BANNER: CreateBanner(BeginStep()); break;
            case eLOADSTATE.END when !KvTutorialManager.IsInTutorial(): KvLoadingManager.EndLoading(); break;
            // While the screens still change, another one cannot be asked for.
            case eLOADSTATE.END when KvUIManager.I!.InternalIsIdle():
                // Leaves END first, so that a further call of Load does not ask for the next
                // screen a second time.
                loadState = eLOADSTATE.REQ_PRE_MYPAGE_API_WAIT;
                GoOnWithTutorial();
                break;
        }
    }

    /// <summary>Goes on to the state that waits, and returns what ends it.</summary>
    private Action BeginStep()
    {
        // The state moves on before the work begins, as the argument is evaluated before the call.
        // From REQ_MYPAGE, 3, it goes to 4 and the callback later sets 5. A step that ends at
        // once, such as CreateBanner without banners, therefore works too.
        var next = ++loadState + 1;
        return () =>
        {
            loadState = next;
            loadStateProgress = 0;
        };
    }

    /// <summary>Gratuities come first: they add to the presents that the desk counts.</summary>
    private void ReqMyDesk(Action done)
    {
        if (s_IS_FIRST_VISIT) KvDialogReceiveGratuity.RequestReceiveGratuity(null);
        KvAPIManager.ReqAPI<KvResponseMyDesk>(eAPITYPE.MYDESK, response =>
        {
            // An answer that comes after the screen has gone is dropped, and done is not called.
            if (IsDestroyed) return;
            responseMyDesk = response;
            var common = KvUserData.GetUserDataCommon();
            var user = response.user;
            common.SetStatusPoints(user);
            common.Name.Value = user.name;
            common.Level.Value = user.level;
            common.Exp.Value = user.exp;
            common.ProducePoint.Value = user.producePoint;
            common.presentsCount = user.presentsCount;
            KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.FULL, null);
            done();
        }, OfUser);
    }

    private void LoadParallel(Action done)
    {
        var loads = new KvLoadCounter(this, counter =>
        {
            // Either the one or the other: done has already set the progress to 0 for the next
            // step, and it must not be overwritten.
            if (counter.IsDone) done();
            else loadStateProgress = counter.Progress;
        });
        var cluster = new KvAPICacheCluster();
        cluster.AddCache(eAPITYPE.ZORVI_LIVE_GET, loads.Add<KvResponseZorviLive>(response =>
            KvAPICacheData.GetZorviLiveCache().Store(response.zorviLive)), new KvRequestZorviLive { user_id = KvDef.GetUserID() });
        if (s_IS_FIRST_VISIT) cluster.AddCache(eAPITYPE.LIVE_RESUME, loads.Add<KvResponseLiveResume>(x => responseLiveResume = x));
        KvEventContainer.I.RequestEventDatas(cluster, loads.Add());
        // Sends what was gathered in the cluster, so whatever belongs to it has to be added above.
        KvAPIManager.ReqAPIParallel(cluster);
        // Has no place in the counter: the loading does not wait for it.
        KvAPIManager.ReqAPI<KvResponseNull>(eAPITYPE.UPDATE_SONG_BY_USER_LEVEL, null, OfUser);
        KvAPIManager.ReqAPI(eAPITYPE.MISSIONS_MYDESK, loads.Add<KvResponseMyDeskMissions>(x => responseMyDeskMissions = x));
        KvAPIManager.ReqAPI(eAPITYPE.MISSIONS_REWARDS, loads.Add<KvResponseClearedMissions>(x => responseClearedMissions = x));

        bgmPlayer.Initialize(loads.Add(), Object.Name);
        ChooseLines();
        // Main and partner lines together. Cuts without words drop out at OfType, those without a
        // voice at Where, and Distinct asks for each sheet once: three lines from two files make
        // two requests.
        var cuts = cutinDataList.SelectMany(group => group.subCutData.Prepend(group.mainCutData));
        var words = cuts.Select(cut => cut.characterWord).OfType<KvMasterWords>().Where(word => word.HasVoice);
        foreach (string sheet in words.Select(word => word.fileName).Distinct())
            KvUIAudioPlayer.RequestVoice(sheet, loads.Add(), Object.Name);
        // Fetched ahead for the carousel's items; OnDestroyed unloads the sprites of the same
        // cards.
        foreach (var card in myDeskCards) KvDef.GetCardCostumeFromUserCard(card).GetSpriteFullScreen(loads.Add<Sprite?>());
        KvDef.GetMypageSprite(loads.Add<Sprite?>(sprite => backgrounds.ForEach(image => image.Sprite = sprite)));
        // Stands after the last Add, as the set of loads is complete only here; a new load belongs
        // above it.
        loads.Seal();
    }

    /// <summary>A run that cannot go on is thrown away.</summary>
    private async void ConfirmWork(Action done)
    {
        // Without an event in session the inquiry gets -1 as its id.
        int eventId = KvEventContainer.I.GetInSessionEvent()?.GetData().id ?? -1;
        var run = await Kv.Work.WorkContinuationUtility.InquiryAsync(eventId, new Kv.Work.PersistentWorkContextRepository(), default);
        isInProgress = run.IsRecoverable;
        // Awaited before done, so that the next step starts only when the discarded run is gone.
        if (!isInProgress) await run.DiscardAsync(default);
        done();
    }

    /// <summary>What the coins become waits among the presents, which the desk had counted before.</summary>
    private void ExchangeCoins(Action done) => KvDialogExchangePremiumCoin.RequestReceiveTradeCoin(() =>
    {
        // Needs the desk's answer, so this step must stay behind REQ_MYPAGE.
        responseMyDesk.user.presentsCount += KvDialogExchangePremiumCoin.CountExchanges();
        done();
    });

    private void CreateBanner(Action done)
    {
        var banners = responseMyDesk.banners.ConvertAll(x => new KvBannerData(x.imagePath, x.linkTo));
        var menuData = new KvGlobalMenuData();
        // With no banners there is nothing to wait for. done only changes the state, so the menu
        // below still gets its data, here without a list, before the next step runs.
        if (banners.Count == 0) done();
        else
        {
            banner = KvGlobalMenuBanner.LoadGlobalBanner(gloabalBannerParent, banners, Object.Name, done);
            menuData.SetBannerDataList(banners);
        }
        KvDialogGlobalMenu.SetData(menuData);
    }
}
