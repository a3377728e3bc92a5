/*
 * Turns cleared mission ids into achievement dialogs. The full run goes through beginner and
 * comeback missions, then the agency way, then the rest, and each step starts the next through its
 * completion callback. Every step filters the ids against master data and hands the result to
 * Announce, which opens a dialog or calls back at once. The first two steps also read and update
 * id lists stored on the device, so running them has a lasting effect even before a dialog is
 * seen.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvMasterMission;

namespace Troupe.Client;

/// <summary>
/// Answer to MISSIONS_REWARDS: the missions that were achieved since the last one. Each step opens its dialog and goes on when that is
/// finished, or goes on at once. Missions of beginners, of players who came back and of the agency way are announced once on a device.
/// </summary>
public class KvResponseClearedMissions
{
    /// <summary>
    /// These keys name the stored id lists. Changing one leaves its old list unread, and missions
    /// already announced would count as new.
    /// </summary>
    public const string AchievementZorviWayMissionIdKey = "achievement_zorvi_way_mission_id";
    public const string AchievementBeginnerMissionIdKey = "achievement_beginner_mission_id";
    public const string AchievementComebackMissionIdKey = "achievement_comeback_mission_id";

    /// <summary>
    /// For callers that want no type left out.
    /// </summary>
    public static readonly string[] IgnoreTypesEmpty = [];

    public static readonly string[] IgnoreTypesDefault =
    [
        "Mission::Deck::Updated::MyDesk", "Mission::Gasha::Draw::Street", "Mission::UserProfile::Updated::Comment",
        "Mission::LinkCode::Created",
    ];

    public List<KvResponseClearedMission> clearedMissions = [];

    public bool HasClearedMissions => clearedMissions.Count > 0;

    public void RequestMissionAchieveDialogs() => RequestMissionAchieveDialogs(null);

    /// <summary>All three steps, one after the other. During the tutorial they wait for its end.</summary>
    /// <param name="closeSource">Its first signal closes the dialog that is open.</param>
    public void RequestMissionAchieveDialogs(Action? onCompleted, Observable<Unit>? closeSource = null)
    {
        // In the tutorial no step runs, so no mission is stored as announced; only the callback is
        // invoked.
        if (KvTutorialManager.IsInTutorial()) onCompleted?.Invoke();
        else RequestBeginnerAndComebackMissionAchieveDialog(IgnoreTypesDefault, Second, closeSource);

        // Passed as the callback of the step before, so two dialogs of this run are not requested
        // together.
        void Second() => RequestZorviWayMissionAchieveDialog(IgnoreTypesDefault, Third, closeSource);
        void Third() => RequestMissionAchievementDialogNormal(IgnoreTypesDefault, onCompleted, closeSource);
    }

    public void RequestBeginnerAndComebackMissionAchieveDialog(string[] ignoreTypes, Action? onCompleted = null,
        Observable<Unit>? closeSource = null)
    {
        // Both lists are taken and stored before sorting. Higher labels come first, then lower
        // group numbers: label 2 group 1, label 2 group 3, label 1 group 1.
        var missions = TakeUnannounced(ignoreTypes, MissionLabel.Comeback, AchievementComebackMissionIdKey)
            .Concat(TakeUnannounced(ignoreTypes, MissionLabel.Beginner, AchievementBeginnerMissionIdKey))
            .OrderByDescending(mission => mission.label).ThenBy(mission => mission.groupNum);
        Announce(missions, eDIALOGPATHTYPE.MISSION_ACHIEVE_WITHOUT_TRANSITION, onCompleted, closeSource);
    }

    public void RequestZorviWayMissionAchieveDialog(string[] ignoreTypes, Action? onCompleted = null,
        Observable<Unit>? closeSource = null) =>
        Announce(TakeUnannounced(ignoreTypes, MissionLabel.ZorviWay, AchievementZorviWayMissionIdKey),
            eDIALOGPATHTYPE.ZORVIWAY_MISSION_ACHIEVE, onCompleted, closeSource);

    public void RequestMissionAchievementDialogNormal(string[] ignoreTypes, Action? onCompleted = null,
        Observable<Unit>? closeSource = null)
    {
        // Leaves out the labels of the other two steps, so no mission is shown twice in a run.
        // Nothing is stored here, and a second call on the same answer announces these missions
        // again.
        var missions = Cleared(ignoreTypes).Where(mission => mission.Label
            is not (MissionLabel.ZorviWay or MissionLabel.Beginner or MissionLabel.Comeback));
        Announce(missions, eDIALOGPATHTYPE.MISSION_ACHIEVE, onCompleted, closeSource);
    }

    /// <summary>
    /// OfType drops the nulls of ids without master data. Types are compared whole, not by prefix.
    /// </summary>
    private IEnumerable<KvMasterMission> Cleared(string[] ignoreTypes) => clearedMissions
        .Select(cleared => KvMasterManager.GetMasterDataSingle<KvMasterMission>(cleared.id)).OfType<KvMasterMission>()
        .Where(mission => !ignoreTypes.Contains(mission.type));

    /// <summary>
    /// Returns the missions of one label that the stored list lacks and marks them at once. Ignored
    /// types are not marked, so a later call with other ignoreTypes can still return them.
    /// </summary>
    private List<KvMasterMission> TakeUnannounced(string[] ignoreTypes, MissionLabel label, string storeKey)
    {
        if (!HasClearedMissions) return [];
        var announced = new KvIdListDataStore();
        announced.LoadLocalData(storeKey);
        // ToList fixes the result before the ids are added. A lazy query would run its filter
        // again later, find the ids in the list and come out empty.
        var missions = Cleared(ignoreTypes).Where(mission => mission.Label == label && !announced.Contains((int)mission.keyId)).ToList();
        foreach (var mission in missions) announced.AddId((int)mission.keyId);
        announced.SaveLocalData(storeKey);
        return missions;
    }

    private static void Announce(IEnumerable<KvMasterMission> missions, eDIALOGPATHTYPE kind, Action? onCompleted,
        Observable<Unit>? closeSource)
    {
        List<KvAchieveMissionDetailData> details = [.. missions.Select(mission => new KvAchieveMissionDetailData(mission))];
        // Keeps the chain going: a step without missions must still call back, or the steps after
        // it would not run.
        if (details.Count == 0)
        {
            onCompleted?.Invoke();
            return;
        }
        // The parameters go in before the request, because ReqDialog is given only the kind. From
        // here on, calling onCompleted is up to the dialog.
        KvDialogAchieveMission.SetInputParam(details, onCompleted, closeSource);
        KvUIManager.ReqDialog(kind);
    }
}
