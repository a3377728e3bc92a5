using Kv.CutinEffect;
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Client;

/// <summary>
/// One visit to one board: it has the server roll, takes the answer in at once, and then tells the views step by step what happened.
/// The caller places an attendant first, and runs one operation at a time.
/// </summary>
public sealed partial class KvScreenBirthdaySugorokuDomain
{
    public interface IAttendantCharacterView
    {
        Task ChangeAttendantCharacterAsync(AttendantCharacter attendantCharacter, Cell position, CancellationToken cancellationToken);

        Task MoveAsync(Cell destination, CancellationToken cancellationToken);

        Task PlayIncreaseFeverPointAnimationAsync(int value, CancellationToken cancellationToken);

        Task PlayConsumeFeverPointAnimationAsync(int value, CancellationToken cancellationToken);

        Task PlayIncreaseMapPointAnimationAsync(int value, int coefficient, bool isFeverMode, CancellationToken cancellationToken);
    }

    public interface IScreenView
    {
        /// <summary>The taps that move a show on.</summary>
        Observable<Unit> OnClickAsObservable();

        Task PlayLapCountUpAnimationAsync(int count, CancellationToken cancellationToken);

        /// <param name="response">What the roll tells of the start cell.</param>
        Task PlayCelebrationLevelUpAnimationAsync(KvResponseBirthdaySugorokuRollDiceCell? response, CancellationToken cancellationToken);

        Task PlayFeverStartAnimationAsync(CancellationToken cancellationToken);

        Task PlayEffectOccurrenceAsync(KvResponseBirthdaySugorokuRollDiceResult response, CancellationToken cancellationToken);

        Task PlayEffectCutinAsync(KvResponseBirthdaySugorokuRollDiceResult response, CancellationToken cancellationToken);

        Task ShowResultAsync(KvResponseBirthdaySugorokuRollDice response, CancellationToken cancellationToken);
    }

    /// <summary>Frames between the lighting of two cells.</summary>
    public const int HighlightInterval = 1;

    private readonly IDiceView diceView;
    private readonly IAttendantCharacterView attendantView;
    private readonly IMapView mapView;
    private readonly IScreenView screenView;
    private readonly Subject<int> appearanceChanged = new();
    private readonly Subject<AttendantCharacter> attendantChanged = new();
    private readonly Subject<DataStore> dataStoreChanged = new();

    public KvScreenBirthdaySugorokuDomain(int mapId, DataStore dataStore, IDiceView diceView,
        IAttendantCharacterView attendantCharacterView, IMapView mapView, IScreenView screenView)
    {
        this.diceView = diceView;
        attendantView = attendantCharacterView;
        this.mapView = mapView;
        this.screenView = screenView;
        DataStore = dataStore;
        SugorokuMap = dataStore.FindSugorokuMap(mapId);
        Map = MapFactory.Create(mapId);
        CurrentCell = Map.StartCell;
    }

    public DataStore DataStore { get; }

    public SugorokuMap SugorokuMap { get; }

    public Map Map { get; }

    public AttendantCharacter? AttendantCharacter { get; private set; }

    /// <summary>Where she is seen; during a walk the store is ahead of it.</summary>
    public Cell CurrentCell { get; private set; }

    /// <summary>The face, then the steps left before each step, then 0: for a three 3, 3, 2, 1, 0.</summary>
    public Observable<int> OnAppearanceChangedAsObservable() => appearanceChanged;

    public Observable<AttendantCharacter> OnAttendantCharacterChangedAsObservable() => attendantChanged;

    public Observable<DataStore> OnDataStoreChangedAsobservable() => dataStoreChanged;

    public static bool CanRollDice() => KvUserData.GetUserDataCommon().Ap.Value >= DataStore.StaminaRequired;

    /// <summary>She takes up her own way on this board, or begins at the start.</summary>
    public Task ChangeAttendantCharacterAsync(int characterId, CancellationToken cancellationToken)
    {
        var attendant = AttendantCharacter = DataStore.FindAttendantCharacter(characterId);
        DataStore.SetLastAttendantCharacterId(SugorokuMap, characterId);
        CurrentCell = attendant.TryFindProgress(SugorokuMap, out var progress) ? Map.FindCell(progress.CurrentCellNumber) : Map.StartCell;
        attendantChanged.OnNext(attendant);
        return attendantView.ChangeAttendantCharacterAsync(attendant, CurrentCell, cancellationToken);
    }

    /// <summary>One roll to its last window. It counts as cancelled when the player gives up a call that has failed.</summary>
    public async Task RollDiceAsync(bool autoMode, Action? onApiError, CancellationToken cancellationToken)
    {
        if (!CanRollDice()) throw new InvalidOperationException("there is too little stamina for a roll");
        var attendant = AttendantCharacter!;
        bool wasFever = attendant.IsFever;
        int feverBefore = attendant.FeverPoint;
        var request = new KvRequestBirthdaySugorokuRollDice
        {
            characterId = attendant.CharacterId, birthdaySugorokuMapId = SugorokuMap.MapId, autoMode = autoMode,
        };
        var response =
            await SendAsync<KvResponseBirthdaySugorokuRollDice>(BIRTHDAY_SUGOROKU_ROLL_DICE, request, onApiError, cancellationToken);
        var result = response.result;
        Apply(response);

        var consumed = attendant.FeverPoint < feverBefore
            ? attendantView.PlayConsumeFeverPointAnimationAsync(attendant.FeverPoint, cancellationToken) : Task.CompletedTask;
        await diceView.PlayDecidingAppearanceAnimationAsync(result.dice, cancellationToken);
        await consumed;
        if (attendant.FeverPoint > feverBefore)
            await attendantView.PlayIncreaseFeverPointAnimationAsync(attendant.FeverPoint, cancellationToken);
        diceView.HideAppearance();
        if (!wasFever && attendant.IsFever) await screenView.PlayFeverStartAnimationAsync(cancellationToken);

        await WalkAsync(result, cancellationToken);
        await screenView.PlayEffectOccurrenceAsync(result, cancellationToken);
        await screenView.PlayEffectCutinAsync(result, cancellationToken);
        await Frames.Next(cancellationToken);

        int multiplier = (int)((result.inFever ? DataStore.FeverCoefficient : 1) * result.ComputeTotalEventPointCoefficient());
        var cheered = attendantView.PlayIncreaseMapPointAnimationAsync(
            result.ComputeTotalEventPoint(), multiplier, result.inFever, cancellationToken);
        await screenView.ShowResultAsync(response, cancellationToken);
        await cheered;

        var missions = await SendAsync<KvResponseClearedMissions>(MISSIONS_REWARDS, null, onApiError, cancellationToken);
        // They lead to the present box, which has calls of its own.
        await UnlessGivenUp<bool>(done =>
            missions.RequestMissionAchieveDialogs(() => done(true), screenView.OnClickAsObservable()), cancellationToken);
    }

    private void Apply(KvResponseBirthdaySugorokuRollDice response)
    {
        DataStore.Update(response.user.birthdaySugoroku);
        dataStoreChanged.OnNext(DataStore);
        var player = KvUserData.GetUserDataCommon();
        player.Level.Value = response.user.level;
        player.Exp.Value = response.user.exp;
        player.SetStatusPoints(response.user);
        KvUserData.GetUserCharacter(AttendantCharacter!.CharacterId)?.AcquireTrustExp(response.result.ComputeTotalTrustExp());
    }

    private async Task WalkAsync(KvResponseBirthdaySugorokuRollDiceResult result, CancellationToken cancel)
    {
        // A roll whose answer was given up has moved her on the server all the same: she catches up first.
        if (result.cells is [var first, ..] && Map.FindNext(CurrentCell).Number != first.number)
            await attendantView.MoveAsync(CurrentCell = Map.GetRoutes().First(route => route.Next.Number == first.number).Current, cancel);

        appearanceChanged.OnNext(result.dice);
        if (KvUIAudioPlayer.I != null) KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.ANIM_GEN_005);
        var ahead = CurrentCell;
        for (int step = 0; step < result.dice; step++)
        {
            mapView.FindCellView(ahead = Map.FindNext(ahead)).SetHighlight(true);
            await Frames.Count(HighlightInterval, cancel);
        }

        for (int left = result.dice; left > 0; left--)
        {
            appearanceChanged.OnNext(left);
            await attendantView.MoveAsync(CurrentCell = Map.FindNext(CurrentCell), cancel);
            var square = mapView.FindCellView(CurrentCell);
            square.SetHighlight(false);
            if (left == 1) KvAwait.Start(square.PlayReachAnimationAsync(cancel));
            await square.PlaySinkAnimationAsync(cancel);
            if (CurrentCell != Map.StartCell) continue;
            await screenView.PlayLapCountUpAnimationAsync(SugorokuMap.LapCount, cancel);
            await screenView.PlayCelebrationLevelUpAnimationAsync(
                Array.Find(result.cells, cell => cell.number == CurrentCell.Number), cancel);
        }
        appearanceChanged.OnNext(0);
    }

    /// <summary>Behind the busy sign. A failure is left to the usual windows, and the wait goes on while the player tries again.</summary>
    private static async Task<T> SendAsync<T>(KvAPIDef.eAPITYPE kind, object? request, Action? onError, CancellationToken cancel)
        where T : new()
    {
        using var busySign = CutinSteps.ShowLoading();
        return await UnlessGivenUp<T>(done => KvAPIManager.ReqAPI(kind, done, request, _ =>
        {
            onError?.Invoke();
            return false;
        }), cancel);
    }

    /// <summary>A wait that is also cancelled when the player gives up a call that has failed.</summary>
    private static async Task<T> UnlessGivenUp<T>(Action<Action<T>> request, CancellationToken cancel)
    {
        using var waiting = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        using var abandoned = KvAPIManager.OnAbandonedAsObservable().Subscribe(_ => waiting.Cancel());
        return await KvAwait.Answer(request, waiting.Token);
    }
}
