namespace Troupe.Client;

/// <summary>Tells that an appeal time begins or is extended. Its host drives it step by step.</summary>
public class KvCutinAppealTime : Component
{
    public enum eCUTINTYPE { OCCUR, EXTEND, MAX }

    private const string c_CUTIN_RESOURCE_PATH = "cutin/CutInBonusTime";

    [Set] public KvAnimPlayer cutinAnimation;
    [Set] public Text descriptionTextMain, descriptionTextDetail;
    [Set] public KvButtonFast exitButton;

    /// <summary>By kind; a detail takes the minutes and the percent.</summary>
    public string[] descriptionFormatsMain = [], descriptionFormatsDetail = [];

    public static KvCutinAppealTime Create(SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvCutinAppealTime>(c_CUTIN_RESOURCE_PATH, pParent)!;

    public void SetDescription(KvResponseEventAppealTime pAppelTimeData) =>
        SetDescription(pAppelTimeData.isExtended, pAppelTimeData.durationSeconds / 60, pAppelTimeData.additionalPercent);

    public void SetDescription(bool bIsExtended, int sRemainingMinutes, int sAdditionalPercent)
    {
        int kind = (int)(bIsExtended ? eCUTINTYPE.EXTEND : eCUTINTYPE.OCCUR);
        descriptionTextMain.Content = descriptionFormatsMain[kind];
        descriptionTextDetail.Content = string.Format(KvDef.Culture, descriptionFormatsDetail[kind], sRemainingMinutes, sAdditionalPercent);
    }

    /// <param name="pCallbackAction">Replaces what the button does; null keeps that.</param>
    public void ChangeExitButtonState(bool bIsActive, Action? pCallbackAction)
    {
        exitButton.Object.Active = bIsActive;
        if (pCallbackAction is null) return;
        exitButton.Clear();
        exitButton.OnClickUp(pCallbackAction);
    }

    public void PlayAnimation() => cutinAnimation.PlayAll();

    public bool IsEnd() => cutinAnimation.IsEnd();
}
