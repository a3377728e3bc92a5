using System.Text.RegularExpressions;
using static Troupe.Client.ZlDef;

namespace Troupe.Client;

/// <summary>
/// Runs the lines of a live's script as the clock reaches them; those of one moment in the order in which they were written. A line is
/// "name key=value, key=value", or a comment that begins with "//". One with an unknown name is dropped.
/// </summary>
public partial class ZlCommandManager : Component
{
    /// <summary>What is to run by the first frame runs before it.</summary>
    private const float c_fFIRST_FRAME = 0.016666669f;

    private readonly Dictionary<string, ZlCommandBase> m_pDictCommand = [];

    /// <summary>By time; the first <see cref="m_sExecuted"/> have run.</summary>
    private List<ZlCommandItem> m_pCommandItems_Sorted = [];
    private int m_sExecuted;

    public static ZlCommandManager? I { get; private set; }

    /// <summary>All that a script can say.</summary>
    public static ZlCommandBase[] CreateCommands() =>
    [
        new ZlCommandPrintf(), new ZlCommandBgColor(), new ZlCommandChara(), new ZlCommandFloor(), new ZlCommandCameraBloom(),
        new ZlCommandCamera(), new ZlCommandCameraOffset("cameraOffsetF", true), new ZlCommandCameraOffset("cameraOffsetY", false),
        new ZlCommandCameraRT(), new ZlCommandCameraRTOffset("cameraRTOffsetF", true),
        new ZlCommandCameraRTOffset("cameraRTOffsetY", false),
        new ZlCommandCameraSliceView(), new ZlCommandCameraSliceViewOffset("cameraSVOffsetF", true),
        new ZlCommandCameraSliceViewOffset("cameraSVOffsetY", false),
        new ZlCommandStageBase("stageBase", eSTAGETYPE.STANDARD), new ZlCommandStageBase("stageCyalume", eSTAGETYPE.CYALUME),
        new ZlCommandStage("stageUvanim", eSTAGETYPE.UV_ANIM), new ZlCommandStage("stageBackscr", eSTAGETYPE.BACKSCREEN),
        new ZlCommandStageLight(), new ZlCommandStageOrderLight(), new ZlCommandCyalume(), new ZlCommandParticleControl(),
        new ZlCommandCirclingFX(), new ZlCommandCirclingFXSetPos(), new ZlCommandFallingFX(), new ZlCommandFallingFXCreate(),
    ];

    /// <summary>A name keeps the command that had it first.</summary>
    public static void RegisterCommand(ZlCommandBase pCommand) => I?.m_pDictCommand.TryAdd(pCommand.CommandName, pCommand);

    public static void InitAndParseTimelineScript(ZlTimelineScript pTimelineScript)
    {
        if (I is not { } manager) return;
        manager.m_sExecuted = 0;
        manager.m_pCommandItems_Sorted =
            [.. pTimelineScript.pKeyframes.SelectMany(manager._ConvertScriptToCommandItem).OrderBy(x => x.fTriggerTime)];
    }

    /// <summary>After a seek: true when the clock lies before the next line, so that the script will run again from its start.</summary>
    public static bool RestoreExecutedCommands()
    {
        if (I is not { m_pCommandItems_Sorted: var lines } manager) return false;
        float next = lines.Count > 0 ? lines[Math.Min(manager.m_sExecuted, lines.Count - 1)].fTriggerTime : 0;
        if (ZethLiveManager.GetLiveTime() >= next) return false;
        manager.m_sExecuted = 0;
        return true;
    }

    public void MainUpdate()
    {
        if (ZethLiveManager.I is not { } live) return;
        float now = ZethLiveManager.GetLiveTime();
        while (m_sExecuted < m_pCommandItems_Sorted.Count && m_pCommandItems_Sorted[m_sExecuted].fTriggerTime <= now)
        {
            var line = m_pCommandItems_Sorted[m_sExecuted++];
            line.ComputeElapsedTime(now);
            m_pDictCommand[line.pCommand].Execute(line, live);
        }
    }

    protected override void OnCreated()
    {
        I = this;
        Array.ForEach(CreateCommands(), RegisterCommand);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(I, this)) I = null;
    }

    private IEnumerable<ZlCommandItem> _ConvertScriptToCommandItem(ZlKeyframe pKeyframe)
    {
        foreach (string line in SeparateString(pKeyframe.pCommandText, "\n"))
            if (line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries) is [var name, .. var rest] && m_pDictCommand.ContainsKey(name))
                yield return new(pKeyframe.fSecond > c_fFIRST_FRAME ? pKeyframe.fSecond : 0, name,
                    [.. Arguments().Matches(rest.FirstOrDefault("")).Select(item => ParameterOf(item.Groups[1].Value))]);
    }

    private static ZlCommandParameter ParameterOf(string pItem) => pItem.Split('=', 2, StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var key, var value] => new(key, value),
        var bare => new("", bare.FirstOrDefault("")),
    };

    /// <summary>An empty item ends them.</summary>
    [GeneratedRegex(@"\G(\s*[^,]+),?\s*")]
    private static partial Regex Arguments();
}
