/*
 * Shows one dress's thumbnail on a button copied from a prefab, with an idol's name and a count of
 * dresses as optional labels. Create makes the copy, SetData then picks the dress and asks for its
 * picture, and the picture arrives through a callback that switches the button's toggle back on.
 * The dress held in mbrMasterLiveCostume ties these steps together: it tells a repeated request
 * from a new one, a late picture from a current one, and names the thumbnail to unload at the end.
 */
namespace Troupe.Client;

/// <summary>A dress for the stage as a small picture, which may be a button.</summary>
public class KvLiveCostumeIcon : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/LiveCostumeIcon";
    private const double c_HOLD_EVENT_SECONDS = 0.5;

    [Set] public Image raycastTargetImg;
    [Set] public KvButtonFast liveCostumeIconBtn;
    [Set] public Image liveCostumeIconImg;
    [Set] public SceneObject selectFrame, labelObj;
    [Set] public Text idolName, possessionCostumeNum;

    private KvMasterCharacterLiveCostume? mbrMasterLiveCostume;

    /// <param name="bFetchSizeDelta">Takes the size of the parent.</param>
    public static KvLiveCostumeIcon Create(SceneObject pParent, bool bFetchSizeDelta)
    {
        var icon = KvDef.Create<KvLiveCostumeIcon>(KvResourceManager.LoadResource<SceneObject>(c_TEMPLATE_PATH)!, pParent)!;
        if (bFetchSizeDelta) icon.SetSizeDelta(pParent);
        return icon;
    }

    protected override void OnCreated()
    {
        // Both labels stay hidden until DisplayIdolName or DisplayPossessionCostumeNum fills and
        // shows its own.
        idolName.Object.Active = labelObj.Active = false;
        liveCostumeIconBtn.soundON = Object.Active;
    }

    protected override void OnDestroyed() => mbrMasterLiveCostume?.UnloadThumbnailSprite();

    public void SetData(KvUserCharacterLiveCostume pUserLiveCostume) => SetData(pUserLiveCostume.GetMasterCharacterLiveCostume()!);

    public void SetData(KvMasterCharacterLiveCostume pMasterLiveCostume)
    {
        // The same dress again leaves the picture and the toggle as they are, so a list may set
        // its data repeatedly without a new load.
        if (mbrMasterLiveCostume?.keyId == pMasterLiveCostume.keyId) return;
        // The toggle stays off until the callback below has a picture to show.
        liveCostumeIconBtn.SwitchToggle(false);
        mbrMasterLiveCostume = pMasterLiveCostume;
        pMasterLiveCostume.GetThumbnailSprite(sprite =>
        {
            // The picture may come late: the image may be gone, the load may have given nothing,
            // or another SetData may have chosen a different dress meanwhile. Without the last
            // test an old picture could cover the newer one.
            if (liveCostumeIconImg == null || sprite == null || mbrMasterLiveCostume != pMasterLiveCostume) return;
            liveCostumeIconImg.Sprite = sprite;
            liveCostumeIconBtn.SwitchToggle(true);
        });
    }

    public void SetSizeDelta(SceneObject pRect) => Object.Size = pRect.Size;

    public void DisplayIdolName(KvMasterCharacter pCharacter)
    {
        idolName.Object.Active = true;
        idolName.Content = pCharacter.name;
    }

    /// <summary>Shows among how many dresses the card can choose.</summary>
    public void DisplayPossessionCostumeNum(KvUserCard userCard)
    {
        labelObj.Active = true;
        // The count is put behind the localised message: three valid dresses give the message and
        // then 3, and without a message the number stands alone.
        possessionCostumeNum.Content = KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__MULTIPLE)?.message
            + userCard.FindValidLiveCostumes().Count.ToString(KvDef.Culture);
    }

    /// <summary>
    /// Changes the button's toggle, its enabling and its sound together; the icon's object itself
    /// is not hidden.
    /// </summary>
    public void SetActive(bool bIsActive)
    {
        liveCostumeIconBtn.SwitchToggle(bIsActive);
        liveCostumeIconBtn.SetEnabled(bIsActive);
        liveCostumeIconBtn.soundON = bIsActive;
    }

    public void SetRayCastTarget(bool isTarget) => raycastTargetImg.TakesPointer = isTarget;

    public void SetClickUp(Action callback) => liveCostumeIconBtn.OnClickUp(callback);

    public void SetHold(Action callback) => liveCostumeIconBtn.OnHold(c_HOLD_EVENT_SECONDS, callback);

    public void SetScale(float scale) => SetScale(new Vector3(scale));

    public void SetScale(Vector3 scale) => Object.Scale = scale;

    public void SetImageColor(Color color)
    {
        if (liveCostumeIconImg != null) liveCostumeIconImg.Color = color;
    }

    public void ToggleSelectFrame(bool isShown) => selectFrame.Active = isShown;

    public void SetClickUpSoundON(bool bON) => liveCostumeIconBtn.soundON = bON;
}
