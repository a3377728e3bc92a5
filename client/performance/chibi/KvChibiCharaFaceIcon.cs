namespace Troupe.Client;

/// <summary>An idol's small standing picture as a button, 140 x 140. It clicks only once it has a callback.</summary>
public class KvChibiCharaFaceIcon : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/ChibiCharaFaceIcon";

    [Set] public KvButtonFast button;
    [Set] public Image chibiCharaImage;
    [Set] public SceneObject grayMaskObject;

    /// <summary>Its parent is the mask that says "in use" or "selecting".</summary>
    [Set] public Text selectedText;

    private Action? onClickUp;
    private int wantedId;

    public static KvChibiCharaFaceIcon Create(int masterCharacterId, SceneObject parent)
    {
        var icon = Create(parent);
        icon.LoadChibiChara(masterCharacterId);
        return icon;
    }

    public static KvChibiCharaFaceIcon Create(SceneObject parent) =>
        KvDef.LoadObjectTemplate<KvChibiCharaFaceIcon>(c_TEMPLATE_PATH, parent)!;

    protected override void OnCreated()
    {
        grayMaskObject.Active = selectedText.Object.Parent!.Active = false;
        button.soundON = onClickUp is not null;
        button.OnClickUp(() => onClickUp?.Invoke());
    }

    /// <summary>Shows nobody until the picture is there. In a list that scrolls, only the last one asked for counts.</summary>
    public void LoadChibiChara(int masterCharacterId)
    {
        wantedId = masterCharacterId;
        chibiCharaImage.Object.Active = false;
        KvDef.GetMasterCharacterByMasterCharacterId(masterCharacterId).GetSpriteStandingMini(sprite =>
        {
            if (!IsDestroyed && wantedId == masterCharacterId)
            {
                chibiCharaImage.Sprite = sprite;
                chibiCharaImage.Object.Active = true;
            }
        }, false);
    }

    public void SetChibiCharaVisibleAsSilhouette(bool visible) => chibiCharaImage.ShowSilhouette(visible);

    public void SetInteractable(bool interactable) => button.interactable = interactable;

    public void SetGrayout(bool enable) => grayMaskObject.Active = enable;

    public void SetUsingMaskVisible(bool visible) => SetMask(visible, KvLocalizeCode.c_COMMON__IN_USE);

    public void SetSelectedMaskVisible(bool visible) => SetMask(visible, KvLocalizeCode.c_COMMON__SELECTING);

    /// <summary>In place of the one before.</summary>
    public void OnClickUp(Action? action)
    {
        onClickUp = action;
        button.soundON = action is not null;
    }

    private void SetMask(bool bVisible, string pCode)
    {
        grayMaskObject.Active = selectedText.Object.Parent!.Active = bVisible;
        if (bVisible) selectedText.Content = KvLocalizeManager.Format(pCode);
    }
}
