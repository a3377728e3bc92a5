/*
 * Plays the closing stage of a run in separate steps, of which InitAsync must end first. It
 * fetches the cleared missions and the pictures and fills the fields that the others read:
 * effectParam for PlayShowAsync, liveResult and centerIdolSprite for PlayResultsAsync.
 * AsLiveResult reshapes the event's answer into a live's result, because the experience and reward
 * cut-ins take that form. The cut-ins are made under the parent given to the constructor.
 */
using Kv.CutinEffect;
using Kv.Work;
using static Troupe.Client.KvDef;
using Task = System.Threading.Tasks.Task;

namespace Troupe.Client;

/// <summary>The stage that ends a run, as four cut-ins: the show, score and points, the idols' experience, the rewards.</summary>
public sealed class KvEventStagePlay(KvEventStageParameter stageParam, SceneObject parent, string screenName)
{
    public const string c_CLEAR_REWARD_TYPE = "live_reward_clear";

    private KvRhythmResultInput liveResult;
    private KvEventStageEffectParam effectParam;
    private Sprite? centerIdolSprite;

    private KvUserCard CenterCard => stageParam.marathonDeck.GetCard(KvUserDeck.CenterPositionIndex);

    /// <summary>
    /// Keeps the order of the rewards and gives each the clear type, whatever it was given for; an
    /// empty list gives an empty list.
    /// </summary>
    public static List<KvResponseLiveEndingReward> ConvertMarathonRewardToLiveReward(List<KvResponseEventStageReward> pRewards) =>
        pRewards.ConvertAll(reward => new KvResponseLiveEndingReward
        {
            rewardType = c_CLEAR_REWARD_TYPE,
            item = new()
            {
                itemId = reward.item.itemId, itemType = reward.item.itemType, level = reward.item.level, quantity = reward.item.quantity,
            },
        });

    /// <summary>A stage's answer as the pages of a live's result take it.</summary>
    public static KvRhythmResultInput AsLiveResult(KvResponseMarathonEventStageResult pResult, KvResponseClearedMissions pMissions,
        KvUserDeck pDeck)
    {
        var user = pResult.user;
        // As they are by now: the copy counts on from here.
        user.TryGetApRestSec(out double apRestSec);
        user.TryGetLpRestSec(out double lpRestSec);
        // Filled from the stage's answer, except for producePoint, which is read from the user
        // data that the client holds.
        var ending = new KvResponseLiveEnding
        {
            rewards = ConvertMarathonRewardToLiveReward(pResult.rewards),
            user = new()
            {
                characters = user.characters, cards = user.cards, characterFriendships = user.characterFriendships,
                releasedSongs = user.releasedSongs, level = user.level, exp = user.exp,
                ap = user.ap, apMax = user.apMax, apRestSec = apRestSec, lp = user.lp, lpMax = user.lpMax, lpRestSec = lpRestSec,
                producePoint = KvUserData.GetUserDataCommon().ProducePoint.Value,
            },
        };
        // The experience parameters are worked out from the ending, so it has to be filled
        // completely before this call.
        return new(ending, pMissions, new() { deck = pDeck, liveType = eLIVE_TYPE.MARATHON_EVENT }, CreateExpParams(ending, pDeck)!);
    }

    /// <summary>Fetches the missions that the run has cleared, and the pictures. The background is left switched off.</summary>
    public async Task InitAsync(Image backgroundImage, CancellationToken ct)
    {
        var result = stageParam.result;
        var deck = stageParam.marathonDeck;
        var missions = await KvAwait.Answer<KvResponseClearedMissions>(
            done => KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MISSIONS_REWARDS, done), ct);
        // The effect parameter takes a challenge stage's answer, so result and user are wrapped in
        // one; EVENT_STAGE still marks the true kind. It must exist before the pictures are
        // requested, since it supplies the background's path.
        effectParam = new KvMaratonEventStageEffectParam(new() { result = result.result, user = result.user },
            KvStage.ByCard(deck, stageParam.motivations), eEVENT_STAGE_TYPE.EVENT_STAGE);
        // Both pictures load side by side. WhenAll returns them in the order of its arguments,
        // whichever ends first: index 0 is the centre idol, index 1 the background.
        var pictures = await Task.WhenAll(
            KvStage.LoadStanding(CenterCard, ct), KvStage.LoadPicture(effectParam.GetBgImagePath(), screenName, ct));
        centerIdolSprite = pictures[0];
        backgroundImage.Sprite = pictures[1];
        backgroundImage.Enabled = false;
        liveResult = AsLiveResult(result, missions, deck);
    }

    /// <param name="autoModeFlag">Without one the show has no switch.</param>
    public async Task PlayShowAsync(AutoModeFlag? autoModeFlag, float bgmDelay, CancellationToken ct)
    {
        using var show = EventStageCutin.Create(parent, effectParam, autoModeFlag, autoModeFlag?.TicksEvery(100));
        // The delay runs from here, so the show's own loading counts towards it. At the end of the
        // method, also after a failure, this is disposed before the show, and music that has not
        // started by then stays off.
        using var music = KvStage.PlayStageBgmAfter(bgmDelay, screenName);
        await show.InitAsync(ct);
        await show.PlayAsync(ct);
    }

    public async Task PlayResultsAsync(CancellationToken ct)
    {
        var titles = stageParam.stageViewSettings;
        var (ending, missions, live, exp) = liveResult;
        KvStage.PlayResultBgm(screenName);
        await Play(EventStageResultCutin.Create(parent, titles, CenterCard.GetUserCharacter()!, centerIdolSprite, stageParam.result,
            stageParam.masterQuest));
        await Play(RhythmResultGetExpCutin.Create(parent, titles.StageResultName, true, ending, missions, live, exp));
        await Play(RhythmResultGetRewardCutin.Create(parent, titles.StageRewardName, ending, missions, live, exp));

        // Disposes a cut-in even when its play fails or is cancelled. The callers await each call
        // before they create the next cut-in, so two of them never stand on the parent together.
        async Task Play(ICutinEffect cutin)
        {
            using (cutin) await cutin.PlayAsync(ct);
        }
    }
}
