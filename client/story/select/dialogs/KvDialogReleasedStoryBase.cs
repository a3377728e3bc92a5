namespace Troupe.Client;

/// <summary>Tells that stories of some idols can now be read, with their faces. Its templates use "Story/ReleasedIdols".</summary>
public class KvDialogReleasedStoryBase : Component
{
    public enum ePRESSED_STATE { NONE, REQ_STORY_FILE }

    private static readonly KvHandover<(List<int> Ids, Action? OnClose)> s_input = new(([], null));

    [Set] public KvDialog dialogThis;
    [Set] public KvButtonFast btnClose;
    [Set] public KvScrollGrid gridCharacter;

    /// <summary>As they were staged.</summary>
    protected List<int> characterIds = [];

    /// <summary>Who is shown; those that were staged, by their ids, unless <see cref="Init"/> names others.</summary>
    protected List<KvMasterCharacter>? masterCharacters;

    /// <summary>Set it before leaving for the stories, and the close callback does not run.</summary>
    protected ePRESSED_STATE pressedState;

    private Action? cbOnClose;

    public static void SetInputParams(List<int> pCharacterIds, Action? pCbOnClose) => s_input.Leave((pCharacterIds, pCbOnClose));

    public void SetDataToItem(KvDialogReleasedStoryItem pItem, int sIndex) => pItem.SetData(masterCharacters![sIndex]);

    protected virtual void Init() { }

    protected virtual void OnPoppedUp() => KvUIAudioPlayer.PlaySe(SeCueType.UI_UNLOCK_001);

    protected override void OnCreated() => (characterIds, cbOnClose) = s_input.Take();

    protected override void OnStarted()
    {
        Init();
        btnClose.OnClickUp(dialogThis.CloseDialog);
        dialogThis.SetOnPopUpEnd(OnPoppedUp);
        dialogThis.SetOnPopDownEnd(() =>
        {
            if (pressedState == ePRESSED_STATE.NONE) cbOnClose?.Invoke();
        });
        masterCharacters ??= [.. KvMasterManager.GetMasterData<KvMasterCharacter>().Values
            .Where(idol => characterIds.Contains(idol.masterCharacterId)).OrderBy(idol => idol.masterCharacterId)];
        CreateGridList();
    }

    /// <summary>A short line stands in the middle, two stand still, and more can be scrolled.</summary>
    private void CreateGridList()
    {
        int count = gridCharacter.itemNumPerGroup = masterCharacters!.Count, perLine = gridCharacter.lineNum;
        var line = gridCharacter.itemToClone!;
        if (count <= perLine)
        {
            line.widthX *= (float)Math.Max(1, count) / perLine;
            gridCharacter.lineNum = Math.Max(1, count);
            line.Object.Size = new Vector2(line.widthX, line.heightY);
            gridCharacter.Object.Width = line.widthX;
        }
        gridCharacter.Create(0);
        gridCharacter.theScrollRect!.Enabled = count > 2 * perLine;
        gridCharacter.theScrollRect.VerticalBar?.Object.Active = count > 2 * perLine;
    }
}
