namespace Kv.Work;

/// <summary>The server's calls as a run makes them.</summary>
public static class WorkCalls
{
    /// <summary>Is sent at once. A failure is left to the usual windows, so the task ends only with an answer.</summary>
    /// <param name="autoModeFlag">Switched off by a failure.</param>
    public static Task<T> SendAsync<T>(KvAPIDef.eAPITYPE kind, object? request, AutoModeFlag? autoModeFlag, CancellationToken ct)
        where T : new() => KvAwait.Answer<T>(done => KvAPIManager.ReqAPI(kind, done, request, _ =>
        {
            if (!ct.IsCancellationRequested) autoModeFlag?.IsEnabled = false;
            return false;
        }), ct);

    /// <summary>The finished weeks as the calls take them, and after them the one that is being worked.</summary>
    public static List<KvWorkPartAssignment> ListAssignments(this IWorkContext context, params IEnumerable<Schedule> current) =>
    [
        .. context.WorkHistories.Select(week => week.Schedule).Concat(current)
            .Select((schedule, i) => schedule.CreateOldAssignment(context.ProduceUnit, context.TaskList, i + 1)),
    ];

    /// <summary>Opens the run on the server, which takes its cost.</summary>
    /// <returns>The run's unit, its tasks, and its weeks in their order.</returns>
    internal static async ValueTask<(ProduceUnit, TaskList, List<ReservedWeek>)> StartAsync<TWork>(
        KvAPIDef.eAPITYPE kind, KvRequestWorkStart request, KvMasterQuest quest, KvUserDeck deck, CancellationToken ct)
        where TWork : KvMasterQuestWork, new()
    {
        var answer = await SendAsync<KvResponseWorkStart>(kind, request, null, ct);
        KvUserData.GetUserDataCommon().SetStatusPoints(answer.user);
        var unit = new ProduceUnit(deck);
        var tasks = new TaskList(KvMasterManager.GetMasterData<TWork>().Values.Where(work => work.workGroupId == quest.workGroupId)
            .OrderBy(work => work.workType).Select(work => new Task((int)work.keyId)));
        return (unit, tasks,
        [
            .. from number in Enumerable.Range(1, quest.weeksCount)
               let week = answer.reservedWeeks.First(x => x.weekNum == number)
               let requests = week.feelings.Select((_, k) =>
                   new IdolRequest(unit.Idols[k], tasks[week.desiredWorkTypes[k]], week.GetIdolFeeling(k)))
               select new ReservedWeek(week, [.. requests]),
        ]);
    }

    /// <summary>Asks whether to give the run up. If so, the server drops it, and home throws its save away.</summary>
    internal static void AskToAbort(string question, KvAPIDef.eAPITYPE cancel, KvRequestWorkConfirm? request)
    {
        KvDialogMessageWindow.SetTexts(KvLocalizeManager.Format(KvLocalizeCode.c_WORK__CONFIRM), question);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvAPIManager.ReqAPI<KvResponseNull>(cancel, _ =>
            {
                KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
            }, request);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    /// <summary>Fetches pages of rules and opens them, to be read to the last.</summary>
    internal static void ShowTips(Action<Action<List<KvDescriptionSet>>> requestPages)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        requestPages(pages =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvDialogImageDescription.Open(pages);
        });
    }

    internal sealed record ReservedWeek(KvResponseWorkStartReservedWeek Plan, IdolRequest[] Requests);
}
