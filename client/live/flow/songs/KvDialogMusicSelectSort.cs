/*
 * Edits the song filter saved for one kind of song list. OnStarted reads that filter into three
 * groups of choices (units, series, marks) and into the base class's button filter, which serves
 * the videos. Taps change only this dialog's state until CbSaveConditions writes everything back
 * to the same builder. SetInitParam has to come before the opening, as OnCreated takes the list
 * kind and the series from it.
 */
namespace Troupe.Client;

/// <summary>Narrows a carousel's songs by unit, mark, series and, for the agency live, by music video. It sorts nothing.</summary>
public class KvDialogMusicSelectSort : KvDialogSortBase
{
    private static readonly KvHandover<(KvMusicSelect.eMUSICINFO_UI_TYPE UiType, KvResponseSongDiscography[] Discographies)> s_input =
        new((default, []));

    [Set] public KvButtonFast buttonFilterMVForAllMusic, buttonFilterMVOpened, buttonFilterMVNotYetOpened;
    [Set] public KvButtonFast buttonFilterAllMission, buttonFilterDailyMission, buttonFilterPickUp, buttonFilterCampaign;
    [Set] public SceneObject originUnitButton, unitRoot, originDiscographyButton, discographyRoot;
    [Set] public List<SceneObject> gameObjectsForZorviLive = [];

    private KvMusicSelect.eMUSICINFO_UI_TYPE uiType;
    private KvResponseSongDiscography[] discographies = [];
    private Choices units = null!, series = null!, marks = null!;

    public static KvDialogMusicSelectSort? I { get; private set; }

    /// <summary>
    /// Highest priority first; series of equal priority keep the order they came in, since this
    /// sort is stable. The series buttons are made in this order.
    /// </summary>
    public static void SetInitParam(KvMusicSelect.eMUSICINFO_UI_TYPE eUIType, IEnumerable<KvResponseSongDiscography> songDiscographies) =>
        s_input.Leave((eUIType, [.. songDiscographies.OrderByDescending(x => x.priority)]));

    private bool OffersVideos => uiType == KvMusicSelect.eMUSICINFO_UI_TYPE.ZORVI_LIVE;

    protected override void OnCreated()
    {
        I = this;
        (uiType, discographies) = s_input.Take();
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        var saved = KvSongSetFilterBuilder.Of(uiType);
        filterButtonList.AddRange([buttonFilterMVForAllMusic, buttonFilterMVOpened, buttonFilterMVNotYetOpened]);
        gameObjectsForZorviLive.ForEach(part => part.Active = OffersVideos);
        units = MakeChoices(originUnitButton, unitRoot, saved.FilterUnitIds,
            KvMasterManager.GetMasterData<KvMasterUnit>().OrderBy(unit => unit.Key).Select(unit => (unit.Key, unit.Value.name)));
        series = MakeChoices(originDiscographyButton, discographyRoot, saved.FilterDiscographyIds,
            discographies.Select(album => (album.id, album.name)));
        (int Flag, KvButtonFast)[] flags =
        [
            ((int)KvSongSetMissionFilter.FilterFlags.AssignedSong, buttonFilterDailyMission),
            ((int)KvSongSetMissionFilter.FilterFlags.PickUp, buttonFilterPickUp),
            ((int)KvSongSetMissionFilter.FilterFlags.Campaign, buttonFilterCampaign),
        ];
        // Splits the saved bit mask into its single flags, which serve as the ids of this group. A
        // mask of PickUp and Campaign gives two chosen ids, and 0 gives none, so "all" is on.
        marks = new(buttonFilterAllMission, flags, flags.Select(x => x.Flag).Where(flag => ((int)saved.MissionFilterFlags & flag) != 0));
        SetEvents();
        // The first bit of the buttons' filter means "all"; the flags of videos follow it.
        InitConditions(saved.MvFilterFlags == 0 ? c_FILTER_ALL : (int)saved.MvFilterFlags << 1, 0, 0);
    }

    protected override void CbReset()
    {
        base.CbReset();
        // These groups keep their own state in Choices, so they are cleared here, next to the
        // base's reset. The builder is not touched until the conditions are saved.
        foreach (var choices in (Choices[])[units, series, marks]) choices.Clear();
    }

    protected override void CbSaveConditions()
    {
        var builder = KvSongSetFilterBuilder.Of(uiType);
        builder.FilterUnitIds = [.. units.Chosen];
        builder.FilterDiscographyIds = [.. series.Chosen];
        // The sum acts as a bitwise or, because Chosen holds no flag twice. This needs each flag
        // to be a bit of its own.
        builder.MissionFilterFlags = (KvSongSetMissionFilter.FilterFlags)marks.Chosen.Sum();
        // Undoes the shift made in OnStarted and drops the "all" bit: 1 becomes 0, which reads as
        // "all" at the next opening, while 4 is saved as 2 and comes back as 4. Lists without
        // video buttons save 0.
        builder.MvFilterFlags = OffersVideos ? (KvSongSetMvFilter.FilterFlags)(filter >> 1) : 0;
    }

    private static Choices MakeChoices(SceneObject pOrigin, SceneObject pRoot, int[]? pChosen, IEnumerable<(int Id, string Name)> pEntries)
    {
        // Made before the entries, so it is copied under the root ahead of them.
        var all = Make("all", KvLocalizeManager.Format(KvLocalizeCode.c_MUSICSELECT__FILTER_ALL));
        // A filter without saved ids (null) counts as nothing chosen, which turns "all" on.
        return new(all, [.. pEntries.Select(entry => (entry.Id, Make($"choice{entry.Id}", entry.Name)))], pChosen ?? []);

        KvButtonFast Make(string name, string label)
        {
            var copy = pOrigin.Copy(pRoot);
            copy.Name = name;
            // Switched on explicitly, so the template itself may stay hidden.
            copy.Active = true;
            copy.GetAllBelow<Text>(true).ForEach(text => text.Content = label);
            return copy.Get<KvButtonFast>()!;
        }
    }

    /// <summary>Buttons of which any number may be on, and one for "all", which is on while none of the others is.</summary>
    private sealed class Choices
    {
        private readonly KvButtonFast all;
        private readonly (int Id, KvButtonFast Button)[] entries;

        public Choices(KvButtonFast pAll, (int Id, KvButtonFast Button)[] pEntries, IEnumerable<int> pChosen)
        {
            all = pAll;
            entries = pEntries;
            // Copied into a list of its own, so taps do not alter the saved filter's array.
            Chosen = [.. pChosen];
            all.OnClickUp(Clear);
            foreach (var (id, button) in entries) button.OnClickUp(() => Flip(id));
            Show();
        }

        /// <summary>In the order in which they were chosen.</summary>
        public List<int> Chosen { get; }

        public void Clear()
        {
            Chosen.Clear();
            Show();
        }

        private void Flip(int id)
        {
            // Remove returns false when the id was not chosen, and only then is it added. From an
            // empty list, taps on 3, 5 and 3 give [3], [3, 5] and [5].
            if (!Chosen.Remove(id)) Chosen.Add(id);
            Show();
        }

        /// <summary>
        /// Redraws each button from Chosen, the one place that holds the state, so every change to
        /// the list has to be followed by this call.
        /// </summary>
        private void Show()
        {
            all.SwitchToggle(Chosen.Count == 0);
            foreach (var (id, button) in entries) button.SwitchToggle(Chosen.Contains(id));
        }
    }
}
