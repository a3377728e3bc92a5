/*
 * Shows the player what a roll has brought: lap and celebration cut-ins, fever, cell effects, and
 * a closing result with points, experience, level-ups, songs and trust. RollDiceAsync calls
 * RememberPlayer just before the domain rolls, and ShowResultAsync later compares those cached
 * values with the player's current data to decide which steps appear. The steps of a result are
 * awaited in turn, so a window waits for the one before it. Cut-ins go through Play, which also
 * disposes them. The start of fever is shared with the use of tickets outside a roll.
 */
using Kv.CutinEffect;
using Kv.Sugoroku.Birthday;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <content>What the domain has shown during a roll. The player's data are new by then, so gains count from what was remembered.</content>
public partial class KvScreenBirthdaySugoroku
{
    /// <summary>The AP are those after paying for the roll.</summary>
    private int cachedAp, cachedLp, cachedProducerLevel, cachedProducerExp, cachedTrustLevel, cachedTrustExp;

    /// <summary>
    /// Looked up anew on each use, so its level and experience are the current ones. It needs an
    /// attendant that is in the player's data, as callers use the result without a null check.
    /// </summary>
    private KvUserCharacter OwnedAttendant => KvUserData.GetUserCharacter(Attendant.CharacterId)!;

    public Task PlayLapCountUpAnimationAsync(int count, CancellationToken cancellationToken) =>
        Play(LapCountUpCutin.Create(cutinParent, count), cancellationToken);

    /// <summary>
    /// Levels run one ahead of laps: the first finished lap, lapsCount 1, shows level 2. With a
    /// maximum of 5, lap 4 shows level 5 flagged as the last, and lap 5 gives level 6, which skips
    /// the cut-in but can still show the lap's reward.
    /// </summary>
    public async Task PlayCelebrationLevelUpAnimationAsync(KvResponseBirthdaySugorokuRollDiceCell? response,
        CancellationToken cancellationToken)
    {
        if (response?.lap is not { lapsCount: > 0 } lap) return;
        int level = lap.lapsCount + 1;
        int max = Attendant.CelebrationLevelMax;
        if (level <= max)
        {
            await Play(CelebrationLevelUpCutin.Create(cutinParent, Attendant.CharacterId, level, level == max, OnClickAsObservable()),
                cancellationToken);
            attendantCharacterView.RefreshCelebrationLevel(Attendant);
        }
        // An itemId of 0 counts as no reward, and the level cap plays no part here.
        if (lap.reward is { itemId: not 0 } reward)
            await Play(new SingleItemGetCutin(reward.itemId, reward.itemType, reward.quantity, OnClickAsObservable()), cancellationToken);
    }

    public Task PlayFeverStartAnimationAsync(CancellationToken cancellationToken)
    {
        // Runs beside the cut-in and is not awaited, so the returned task ends with the cut-in
        // even if the delay is longer. The delay follows the screen's Lifetime, not the token
        // passed in.
        KvAwait.Start(Decorate());
        return Play(FeverStartCutin.Create(cutinParent), cancellationToken);

        async Task Decorate()
        {
            await Frames.Seconds(feverEffectDelay, Lifetime);
            feverEffect.Active = true;
            PlayBGM();
        }
    }

    public Task PlayEffectOccurrenceAsync(KvResponseBirthdaySugorokuRollDiceResult response, CancellationToken cancellationToken) =>
        response.GetCellEffects().Any(effect => effect.type == KvResponseBirthdaySugorokuRollDiceCellEffect.EffectTypeChance)
            ? chanceCellEffectOccurrence.PlayAsync(cancellationToken) : Task.CompletedTask;

    public async Task PlayEffectCutinAsync(KvResponseBirthdaySugorokuRollDiceResult response, CancellationToken cancellationToken)
    {
        // The AP passed are the remembered ones, because the player's current AP already hold the
        // outcome of the roll.
        foreach (var cutin in response.CreateCutinEffects(MapId, cutinParent, Domain.DataStore, Attendant, cachedAp, OnClickAsObservable()))
            await Play(cutin, cancellationToken);
    }

    public async Task ShowResultAsync(KvResponseBirthdaySugorokuRollDice response, CancellationToken cancellationToken)
    {
        var result = response.result;
        var taps = OnClickAsObservable();
        if (result.eventPoint > 0)
        {
            // A reward may be a placeholder whose meaning depends on the board, so it is turned
            // into the real item first; the quantity stays as received.
            var rewards =
                from reward in result.eventPointRewards
                let real = KvMasterBirthdaySugorokuFlexibleItem.ConvertRewardData(MapId, reward.itemId, reward.itemType)
                select new KvScreenBirthdaySugorokuResultView.ReceivedReward(real.itemId, real.itemType, reward.quantity);
            await resultView.ShowPointAsync(result.eventPoint, rewards, Domain.SugorokuMap, taps,
                KvDef.CheckIsScreenTouched, cancellationToken);
        }

        var player = KvUserData.GetUserDataCommon();
        int exp = player.Exp.Value;
        int trustExp = OwnedAttendant.GetTrustExp();
        // Either gain is enough, and both pairs are passed: if trust goes from 100 to 120 while
        // the producer's experience stays at 50, the view gets 50 and 50 for the producer.
        if (cachedProducerExp < exp || cachedTrustExp < trustExp)
            await resultView.ShowExpAsync(cachedProducerExp, exp, cachedTrustExp, trustExp, taps,
                KvDef.CheckIsScreenTouched, cancellationToken);
        // The starting AP are what the roll alone would have left: 40 remembered plus 15 recovered
        // on the way give 55, or 50 if that is the cap. The rest of the rise to the current AP is
        // then shown as coming with the level.
        if (cachedProducerLevel < player.Level.Value)
            await CutinSteps.ShowDialog(PRODUCER_LEVEL_UP, done => KvDialogProducerLvUp.SetInputParam(new()
            {
                beforeLevel = cachedProducerLevel, afterLevel = player.Level.Value, beforeLp = cachedLp, afterLp = player.Lp.Value,
                beforeStamina = Math.Min(cachedAp + result.ComputeTotalRecoverAp(), KvDef.FetchMaxApValueByUsingItem()),
                afterStamina = player.Ap.Value, closeSource = taps, onClose = done,
            }), cancellationToken);
        foreach (var song in response.user.releasedSongs)
            await CutinSteps.ShowDialog(RELEASE_SONG, done => KvDialogReleaseSong.SetInputParam(song.id, done, taps), cancellationToken);
        if (cachedTrustLevel < OwnedAttendant.GetTrustLevel()) await ShowTrustAsync(taps, cancellationToken);
    }

    private async Task ShowTrustAsync(Observable<Unit> taps, CancellationToken cancel)
    {
        int idol = Attendant.CharacterId;
        int level = OwnedAttendant.GetTrustLevel();
        await Play(TrustLevelUpCutin.Create(cutinParent, idol, level, taps), cancel);
        // A level with no event, or with one of another type, ends with the cut-in. A voice event
        // also needs a voice book item whose eventId equals the event's keyId; without a match no
        // window opens.
        switch (OwnedAttendant.FindTrustEvent(level))
        {
            case { Type: KvMasterCharacterTrustEvent.EventType.Drama }:
                KvDef.UpdateIdolMemoryNewBatch();
                await CutinSteps.ShowDialog(IDOL_MEMORY_RELEASE_NOTIFICATION,
                    done => KvDialogIdolMemoryReleaseNotification.SetInputParameter(new(level, [idol], taps, done)), cancel);
                break;
            case { Type: KvMasterCharacterTrustEvent.EventType.Voice } opened
                when KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values
                    .FirstOrDefault(x => x.eventId == opened.keyId) is { } voice:
                await CutinSteps.ShowDialog(VOICE_RELEASE_NOTIFICATION,
                    done => KvDialogVoiceReleaseNotification.SetInputParameter(new([voice], taps, done)), cancel);
                break;
        }
    }

    private void RememberPlayer()
    {
        var player = KvUserData.GetUserDataCommon();
        // The domain has not rolled yet, so the cost is subtracted here: 30 AP with a cost of 10
        // are remembered as 20.
        cachedAp = player.Ap.Value - DataStore.StaminaRequired;
        cachedLp = player.Lp.Value;
        cachedProducerLevel = player.Level.Value;
        cachedProducerExp = player.Exp.Value;
        cachedTrustLevel = OwnedAttendant.GetTrustLevel();
        cachedTrustExp = OwnedAttendant.GetTrustExp();
    }

    private static async Task Play(ICutinEffect cutin, CancellationToken cancel)
    {
        // The cut-in is disposed even when its play is cancelled or fails.
        using (cutin) await cutin.PlayAsync(cancel);
    }
}
