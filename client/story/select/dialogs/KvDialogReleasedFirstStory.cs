using static Troupe.Client.KvScreenStoryGroup;

namespace Troupe.Client;

/// <summary>New idols bring their first memory along; a button leads to it.</summary>
public class KvDialogReleasedFirstStory : KvDialogReleasedStoryBase
{
    private const string c_EVENT_NAME = "IdolMemory";

    [Set] public Text textDescription;
    [Set] public KvButtonFast buttonToStory;

    protected override void Init()
    {
        buttonToStory.OnClickUp(ToStory);
        textDescription.Content = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION_1, 1, "#0066ff");
        KvDef.UpdateIdolMemoryNewBatch();
    }

    protected override void OnPoppedUp()
    {
        base.OnPoppedUp();
        if (!KvTutorialManager.IsInTutorial()) KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(c_EVENT_NAME, c_EVENT_NAME);
    }

    /// <summary>To the first of them, if all are of one unit; else to the units, where hers is in the middle.</summary>
    private void ToStory()
    {
        pressedState = ePRESSED_STATE.REQ_STORY_FILE;
        bool isOneUnit = masterCharacters!.DistinctBy(idol => idol.unitId).Count() == 1;
        SetInputParam(isOneUnit ? eSTORYTYPE.IDOL_MEMORY_LIST : eSTORYTYPE.IDOL_MEMORY, false, false, -1);
        KvIdolMemoryIdolSelect.SetRestoreCharacterId(characterIds[0]);
        KvIdolMemoryIdolSelect.SetUnitId(masterCharacters!.First(idol => idol.masterCharacterId == characterIds[0]).unitId);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.STORY_FILE);
    }
}
