using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// The day's welcome, step by step, before the home screen loads. Movies play over the loading. All else is a screen that takes
/// home's place and comes back to it; the steps then begin again, and pass over what has been seen.
/// </summary>
public class KvMyPageFrontLoadingProcessor
{
    private readonly List<Action> loadingProcess;
    private readonly Action endProcess;
    private int loadingIndex;
    private bool hasAborted;

    /// <summary>Opens a screen or a movie, which cannot be done while screens fade.</summary>
    private Action? waitingShow;

    /// <param name="cbEnd">Runs when nothing is left to show.</param>
    public KvMyPageFrontLoadingProcessor(Action cbEnd)
    {
        endProcess = cbEnd;
        loadingProcess = KvTutorialManager.IsInTutorial() ? []
            : [ReqLoginMovies, ReqLoginDrama, ReqPromotions, ReqLoginBonus, ReqMarathonPromotion];
    }

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => (float)loadingIndex / Math.Max(1, loadingProcess.Count);

    public void PlayLoading() => (loadingIndex < loadingProcess.Count ? loadingProcess[loadingIndex] : endProcess)();

    /// <summary>Once in each frame of the loading.</summary>
    public void Update()
    {
        if (KvUIManager.I!.InternalIsIdle()) Interlocked.Exchange(ref waitingShow, null)?.Invoke();
    }

    /// <summary>The home screen has gone: nothing more begins.</summary>
    public void Abort() => hasAborted = true;

    private void NextProcess()
    {
        loadingIndex++;
        if (!hasAborted) PlayLoading();
    }

    private void LeaveFor(eSCREENPATHTYPE eScreen) => waitingShow = () => KvUIManager.ReqScreen(eScreen);

    private void ReqLoginMovies() => KvAPIManager.ReqAPI<KvResponseLoginMovies>(eAPITYPE.LOGIN_MOVIES, PlayMovies);

    private void PlayMovies(KvResponseLoginMovies response)
    {
        if (Array.Find(response.movies, movie => !KvLoginMovieDataStore.IsPlayedMovie(movie.id)) is not { } next) NextProcess();
        else waitingShow = () =>
        {
            // Before it plays: a movie that crashes the game must not do so at every start.
            KvLoginMovieDataStore.SavePlayingMovieId(next.id);
            KvDialogMoviePlayer.SetUrl(next.moviePath);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MOVIE_PLAYER, closeCallback: () =>
            {
                if (hasAborted) return;
                KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.SCREEN);
                PlayMovies(response);
            });
        };
    }

    /// <summary>One for each visit; the server is asked again only when all that it named have been played.</summary>
    private void ReqLoginDrama()
    {
        if (KvLoginCharagekiManager.I is { } current && !current.IsEndLoginCharageki()) current.PlaySpecialCharageki();
        else KvAPIManager.ReqAPI<KvResponseLoginDramaEvents>(eAPITYPE.LOGIN_DRAMA_EVENTS, response =>
        {
            var dramas = new KvLoginCharagekiManager(response);
            if (!dramas.IsEndLoginCharageki()) dramas.PlaySpecialCharageki();
            else
            {
                dramas.Destory();
                NextProcess();
            }
        });
    }

    private void ReqPromotions() => KvAPIManager.ReqAPI<KvResponsePromotions>(eAPITYPE.PROMOTIONS, response =>
    {
        KvScreenNewCard.SetPromotionDetails(response);
        KvScreenNewCard.SetHasNewPromotion(response.promotions.Any(promotion => !KvScreenNewCard.IsViewedSetId(promotion.id)));
        NextProcess();
    }, new KvRequestGeneric { user_id = KvDef.GetUserID() });

    private void ReqLoginBonus() => KvAPIManager.ReqAPI<KvResponseLoginBonus>(eAPITYPE.LOGIN_BONUS, response =>
    {
        KvAPICacheData.GetLoginBonusCache().AddData(response.loginBonuses);
        KvScreenLoginBonus.SetReceiveLogInBonusData(response);
        KvScreenLoginIdolBirthday.SetInputParameter(response.loginBonuses);
        if (KvScreenLoginBonus.IsExsitLoginBonus()) LeaveFor(eSCREENPATHTYPE.LOGIN_BONUS);
        else if (KvScreenLoginBonus.GetNextScreen() is var next and not eSCREENPATHTYPE.MY_PAGE) LeaveFor(next);
        else NextProcess();
    }, new KvRequestGeneric { user_id = KvDef.GetUserID() });

    private void ReqMarathonPromotion() => KvAPIManager.ReqAPI<KvResponseMarathonPromotions>(eAPITYPE.MARATHON_PROMOTIONS, response =>
    {
        var unseen =
            response.marathonPromotions.Where(x => !KvEventStartEffectDataStore.IsViewedSetId(x.id, eEVENT_TYPE.MARATHON)).ToList();
        if (unseen.Count == 0) NextProcess();
        else
        {
            KvScreenEventStartEffect.SetInputParameter(unseen, eEVENT_TYPE.MARATHON);
            LeaveFor(eSCREENPATHTYPE.MARATHON_START_PROMOTION);
        }
    });
}
