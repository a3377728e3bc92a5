using static Troupe.Client.KvResponseLoginBonuses;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// Shows the stamps of the day, with a fade between two: those for coming back, the usual card, and those of campaigns. The server has
/// granted them all before this screen opens, so nothing is lost if it is never finished.
/// </summary>
public class KvScreenLoginBonus : Component
{
    private static readonly KvHandover<KvResponseLoginBonus?> s_received = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvScreenFixedLoginBonus fixedLoginBonus;
    [Set] public KvScreenEventLoginBonus eventLoginBonus;

    /// <summary>They cover the screen and uncover it.</summary>
    [Set] public ClipPlayer fadeinAnim, fadeoutAnim;

    private KvResponseLoginBonus response = new();

    /// <summary>In the order in which they are played.</summary>
    private List<KvResponseLoginBonuses> responseLoginBonuses = [];

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetReceiveLogInBonusData(KvResponseLoginBonus pResponse) => s_received.Leave(pResponse);

    /// <summary>Some of the bonuses are of the kinds that this screen shows.</summary>
    public static bool IsExsitLoginBonus() =>
        s_received.Peek()?.loginBonuses.Exists(x => x.type is c_NORMAL or c_EVENT or c_COMEBACK) ?? false;

    /// <summary>Where the welcome goes on after the stamps.</summary>
    public static eSCREENPATHTYPE GetNextScreen() =>
        KvScreenLoginIdolBirthday.IsExistLoginBonus() ? eSCREENPATHTYPE.BIRTHDAY_LOGIN_BONUS
        : KvScreenNewCard.GetHasNewPromotion() ? eSCREENPATHTYPE.NEW_CARD
        : eSCREENPATHTYPE.MY_PAGE;

    protected override void OnCreated()
    {
        response = s_received.Take() ?? response;
        var byType = response.loginBonuses.ToLookup(bonus => bonus.type);
        responseLoginBonuses =
            [.. byType[c_COMEBACK].Concat(byType[c_NORMAL].Take(1)).Concat(byType[c_EVENT]).Where(x => x.receivedItems.Count > 0)];
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.BGM, loads.Add(), Object.Name);
            KvUIAudioPlayer.RequestSupporterVoice(loads.Add(), Object.Name);
            KvDef.GetMypageSprite(loads.Add<Sprite?>(fixedLoginBonus.SetBackground));
            foreach (var bonus in responseLoginBonuses)
            {
                bonus.LoadBackGround(loads.Add<Sprite?>());
                bonus.LoadCharacterImageSprite(loads.Add<Sprite?>());
                bonus.LoadLoginBonusVoice(loads.Add(), Object.Name);
                foreach (var item in bonus.stampCard.items) item.LoadItemSprite(loads.Add());
            }
        });
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgm(KvAcbManager.eBGM_CUE_ID.BGM0004_LOGBO, true, 0, 0.3f);
        thisScreen.OnBackKeyPressed(() => { });
        StartRoutine(Play());
    }

    protected override void OnDestroyed()
    {
        responseLoginBonuses.ForEach(bonus => bonus.Unload());
        KvUIAudioPlayer.UnloadSupporterVoice();
        KvCommonBgManager.I?.HideImageBackground();
        KvDef.UnloadMypageSprite();
    }

    private System.Collections.IEnumerator Play()
    {
        foreach (var (i, bonus) in responseLoginBonuses.Index())
        {
            if (i > 0) yield return Fade(fadeinAnim);
            var panel = Prepare(bonus);
            fadeinAnim.Object.Active = false;
            if (i > 0) yield return Fade(fadeoutAnim);
            fadeoutAnim.Object.Active = false;
            yield return Wait.Until(KvUIManager.I!.InternalIsIdle);
            panel.PlayAnimation();
            yield return Wait.Until(panel.IsEndAnimation);
        }
        yield return Wait.Until(KvUIManager.I!.InternalIsIdle);
        KvUIManager.ReqScreen(GetNextScreen());
    }

    private static object Fade(ClipPlayer fade)
    {
        fade.Object.Active = true;
        fade.Play();
        return Wait.Until(() => !fade.IsPlaying);
    }

    private KvScreenLoginBonusPanel Prepare(KvResponseLoginBonuses bonus)
    {
        bool isFixed = bonus.type == c_NORMAL;
        fixedLoginBonus.Object.Active = isFixed;
        eventLoginBonus.Object.Active = !isFixed;
        if (isFixed) fixedLoginBonus.SetFixedLoginBonusData(bonus, response.user);
        else eventLoginBonus.SetEventLoginBonusData(bonus, bonus.type == c_COMEBACK
            ? KvScreenEventLoginBonus.eLOGIN_BONUS_TYPE.COME_BACK
            : KvScreenEventLoginBonus.eLOGIN_BONUS_TYPE.EVENT);
        return isFixed ? fixedLoginBonus : eventLoginBonus;
    }
}
