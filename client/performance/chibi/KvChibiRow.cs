/*
 * Loads a row of chibis into centred places, updates them each frame and unloads them when the row
 * goes. Load must come first: it fills the list as each load calls back, and Begin and PickAny see
 * only who is in it by then.
 */
namespace Troupe.Client;

/// <summary>Up to five idols side by side; the first of them stands in the middle.</summary>
public class KvChibiRow : Component
{
    private const float c_WAVE_DELAY = 0.1f;

    [Set] public KvCenteredList centeredList;

    private readonly List<KvChibiChara> chibiCharaList = [];
    private readonly List<KvWaitToken> waitTokens = [];

    public void Load(IReadOnlyList<KvMasterCharacter> pIdols, KvLoadCounter pLoads)
    {
        // Numbers beyond the idols given are dropped, so a short list makes a shorter row in the
        // same order.
        var row = KvUserDeck.OnstageNumbers.Take(KvMasterOutwork.c_MAX_CARDS).Where(index => index < pIdols.Count).ToList();
        centeredList.itemNum = row.Count;
        centeredList.Create();
        foreach (var (place, index) in centeredList.GetListItems().Zip(row))
            KvChibiChara.Load(place.Object, pIdols[index], pLoads.Add<KvChibiChara>(chibiCharaList.Add), bShadow: true, bBirthday: true);
    }

    /// <summary>Lets them begin one shortly after another, in any order.</summary>
    public void Begin(Action<KvChibiChara> cbBegin)
    {
        // Shuffled turns times the delay: the first waits 0 s, the third 0.2 s.
        foreach (var (turn, chibi) in chibiCharaList.OrderBy(_ => Loop.Random.Next()).Index())
            waitTokens.Add(KvWait.WaitSeconds(turn * c_WAVE_DELAY, () => cbBegin(chibi)));
    }

    /// <summary>
    /// Null while the list is empty.
    /// </summary>
    public KvChibiChara? PickAny() => chibiCharaList.ElementAtOrDefault(Loop.Random.Next(chibiCharaList.Count));

    protected override void OnFrame()
    {
        foreach (var chibi in chibiCharaList) chibi.MainUpdate();
    }

    protected override void OnDestroyed()
    {
        // Waits stop first, so that no late turn reaches an unloaded chibi.
        waitTokens.ForEach(KvWait.Stop);
        chibiCharaList.ForEach(chibi => chibi.Unload());
    }
}
