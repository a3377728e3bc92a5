/*
 * Runs the story tabs on one shared set of answers. SetInputParam leaves the first tab and the
 * back targets for OnCreated, which registers ReqAPI as the loading step. That requests the lists,
 * then the dramas, picks the quests now in their period and hands the picture paths to the pool,
 * which ends the loading. From then on currentStoryType decides the title and where the back key
 * leads, and SwitchContents changes it. Dialogs wait in one queue that OnFrame works off.
 * UpdateHoldings later renews the dramas alone and redraws what shows them.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// The entrance to all stories. It fetches the player's dramas, the lists and their pictures while it loads; its tabs take all that
/// from <see cref="I"/>, and call the server no more.
/// </summary>
public partial class KvScreenStoryGroup : Component, IShowsHoldings
{
    /// <summary>The tabs, in the order of the switch list.</summary>
    public enum eSTORYTYPE { STORY_SELECT, NORMAL, IDOL_MEMORY, EPISODE, IDOL_MEMORY_LIST, BACK_TO_THE_ZORVI }

    private const string c_SCREEN_NAME = "Story";

    /// <summary>
    /// Without input the visit opens on STORY_SELECT, with no special way back and -1 for no idol.
    /// </summary>
    private static readonly KvHandover<(eSTORYTYPE Type, bool BackToProduce, bool BackToIdolFile, int CharacterId)> s_input =
        new((default, false, false, -1));

    [Set] public KvSwitchList switchList;

    /// <summary>
    /// These start as empty answers, not as null, and are replaced as the server's answers arrive.
    /// </summary>
    internal KvResponseUserDramas responseDramas = new();
    internal KvResponseVoiceDramas responseVoiceDramas = new();
    internal KvResponseEventsOpened responseEvents = new();
    internal KvResponseExtraStories responseExtraStories = new();
    internal KvResponseItemDramaEvents responseItemDramaEvents = new();

    private readonly KvStorySpritePool spritePool = new();
    private readonly KvReservedDialogProcessor dialogProcessor = new();
    private KvUIScreenTitle screenTitle;
    private eSTORYTYPE currentStoryType;
    private bool backToProduce, backToIdolFile;
    private int idolFileCharacterId;

    /// <summary>
    /// Null while no such screen exists, so callers have to check it.
    /// </summary>
    public static KvScreenStoryGroup? I { get; private set; }

    /// <summary>The tab that the next visit opens on, and where the back key leads from the areas and from the idols.</summary>
    public static void SetInputParam(eSTORYTYPE eDefaultStoryType, bool bBackToProduce, bool bBackToIdolFile, int sIdolFileCharaId) =>
        s_input.Leave((eDefaultStoryType, bBackToProduce, bBackToIdolFile, sIdolFileCharaId));

    /// <summary>Whether the back key leads from the areas to the main quest.</summary>
    public static bool GetInputParam() => I is { backToProduce: true };

    /// <summary>
    /// Null for a path that ReqAPI did not list or whose picture has not been loaded.
    /// </summary>
    public Sprite? GetPooledSprite(string imagePath) => spritePool[imagePath];

    /// <summary>Runs when no dialog is open, after those added before.</summary>
    public void AddOpenDialogProcess(Action cbOpenDialog) => dialogProcessor.AddDialog(cbOpenDialog);

    public void SwitchContents(eSTORYTYPE type)
    {
        // A call during a running switch is dropped, not kept for later.
        if (switchList.IsSwitching()) return;
        // Stays off until OnSwitchInEnd turns it on again, so the back key cannot act halfway
        // through a switch.
        screenTitle.SetBackButtonEnabled(false);
        // The tab is noted before the switch starts, because OnSwitchInStart reads the title from
        // it. The cast needs the enum and the switch list to keep the same order.
        switchList.SwitchScreen((int)(currentStoryType = type));
    }

    /// <summary>An idol who has just come brings her first memory.</summary>
    public void UpdateHoldings() => KvAPIManager.ReqAPI<KvResponseUserDramas>(KvAPIDef.eAPITYPE.USER_DRAMAS, dramas =>
    {
        // The answer may arrive after the player has left, when there is nothing left to redraw.
        if (IsDestroyed) return;
        // Has to be replaced before the redraws below, or they would show the old state.
        responseDramas = dramas;
        GetBelow<KvStoryTypeSelect>()?.ShowDoors();
        GetAllBelow<KvStoryDrum>().ForEach(wheel => wheel.ShowDramas());
    }, KvStoryShelf.Request);

    protected override void OnCreated()
    {
        I = this;
        (currentStoryType, backToProduce, backToIdolFile, idolFileCharacterId) = s_input.Take();
        // Sets the index directly, since SwitchContents uses screenTitle, which exists only from
        // OnStarted on.
        switchList.SetIndex((int)currentStoryType);
        KvLoadingManager.SetLoadingProcessOnAwake(ReqAPI);
    }

    private void ReqAPI()
    {
        // Each callback only stores its answer. The work on them waits for the dramas, which Fetch
        // requests last.
        var lists = new KvAPICacheCluster();
        var request = KvStoryShelf.Request;
        lists.AddCache<KvResponseEventsOpened>(KvAPIDef.eAPITYPE.EVENT_OPENED, answer => responseEvents = answer, request);
        lists.AddCache<KvResponseVoiceDramas>(KvAPIDef.eAPITYPE.VOICE_DRAMAS_GET, answer => responseVoiceDramas = answer, request);
        lists.AddCache<KvResponseExtraStories>(KvAPIDef.eAPITYPE.EXTRA_STORIES, answer => responseExtraStories = answer, request);
        lists.AddCache<KvResponseItemDramaEvents>(KvAPIDef.eAPITYPE.ITEM_DRAMA_EVENTS, answer => responseItemDramaEvents = answer, request);
        KvStoryShelf.Fetch(lists, dramas =>
        {
            responseDramas = dramas;
            // Checked once per visit, with both ends included: a quest that ends while the screen
            // is open stays in the list. It must be ready before the pool ends the loading, as the
            // methods that list an area's dramas read it.
            mainQuestMaster = [.. KvMasterManager.GetMasterData<KvMasterMainQuest>().Values.Where(CheckQuestSchedule)];
            // Paths may repeat; the pool fetches each of them once.
            spritePool.LoadAndShow(this,
            [
                .. KvMasterManager.GetMasterData<KvMasterMainChapter>().Values.SelectMany(x => new[] { x.imagePath, x.logoPath }),
                .. Areas.Select(area => area.imagePath),
                .. responseVoiceDramas.voiceDramas.Select(drama => drama.thumbnailImagePath),
                .. Enum.GetValues<KvStoryTypeSelect.eButtonType>().Select(KvStoryTypeSelect.GetPicturePath),
            ]);
        });
    }

    protected override void OnStarted()
    {
        // Comes first because the two callbacks below and SwitchContents use the title.
        screenTitle = KvStoryShelf.Furnish(Object, TitleCode, CbBack);
        switchList.OnSwitchInStart = () => screenTitle.SetTitle(TitleCode);
        switchList.OnSwitchInEnd = () => screenTitle.SetBackButtonEnabled(true);
        // Goes through the queue, so it waits its turn with other dialogs; during the tutorial it
        // is left out.
        if (!KvTutorialManager.IsInTutorial())
            AddOpenDialogProcess(() => KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_SCREEN_NAME, c_SCREEN_NAME));

        // Both badges of the menu go out.
        KvLocalDataManager.Set(KvDef.NewIdolMemory, false, KvDef.NamespaceStoryFile);
        KvLocalDataManager.Save(KvDef.NamespaceStoryFile);
        // The flag above lies in a namespace of its own and this time does not, so each needs its
        // own Save.
        KvLocalDataManager.Set(KvDef.KeyVoiceDramaStartAt, KvAPIManager.GetServerTime());
        KvLocalDataManager.Save();
    }

    protected override void OnFrame() => dialogProcessor.Update();

    protected override void OnDestroyed()
    {
        spritePool.Destroy();
        if (I == this) I = null;
    }

    /// <summary>
    /// Worked out at each read, so it follows currentStoryType without being stored.
    /// </summary>
    private string TitleCode => currentStoryType switch
    {
        eSTORYTYPE.NORMAL => KvLocalizeCode.c_STORY__NORMAL_STORY,
        eSTORYTYPE.IDOL_MEMORY or eSTORYTYPE.IDOL_MEMORY_LIST => KvLocalizeCode.c_STORY__IDOL_MEMORY,
        eSTORYTYPE.EPISODE => KvLocalizeCode.c_STORY__EPICODE,
        eSTORYTYPE.BACK_TO_THE_ZORVI => KvLocalizeCode.c_BACK_TO_THE_ZORVI__TITLE,
        _ => KvLocalizeCode.c_MENU__STORY,
    };

    private void CbBack()
    {
        // The cases with a condition must stand before the plain ones for the same tab. From
        // EPISODE without backToProduce, the back key leads to NORMAL, then STORY_SELECT, then the
        // menu; with it, straight to the main story's screen. Both flags hold for the whole visit,
        // however the player reached the tab.
        switch (currentStoryType)
        {
            case eSTORYTYPE.STORY_SELECT: KvUIManager.ReqScreen(eSCREENPATHTYPE.MENU); break;
            case eSTORYTYPE.EPISODE when backToProduce:
                KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.STORY_SELECT, 0);
                KvUIManager.ReqScreen(eSCREENPATHTYPE.PRODUCE_SELECT);
                break;
            case eSTORYTYPE.IDOL_MEMORY_LIST when backToIdolFile:
                KvScreenIdolFileGroup.SetSelectedCharacterId(idolFileCharacterId);
                KvUIManager.ReqScreen(eSCREENPATHTYPE.IDOL_FILE);
                break;
            case eSTORYTYPE.EPISODE: SwitchContents(eSTORYTYPE.NORMAL); break;
            case eSTORYTYPE.IDOL_MEMORY_LIST: SwitchContents(eSTORYTYPE.IDOL_MEMORY); break;
            default: SwitchContents(eSTORYTYPE.STORY_SELECT); break;
        }
    }
}
