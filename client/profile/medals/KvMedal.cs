using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A medal with its title and number, or the empty place for one: <c>Widget/Medal</c>.</summary>
public class KvMedal : Component, INameScope
{
    /// <summary>What an empty place shows: a plus, or that nothing is set.</summary>
    public enum MedalType { Normal, Change }

    [Set] public Image medalImage, lockImage, animationMaskImage;
    [Set] public Text titleText, rankText;
    [Set] public KvButtonFast medalButton, emptyButton;
    [Set] public SceneObject overlapAnimationObj, emptyObj, emptyPlusObj, emptyTextObj;
    [Set] public Box plate, limitedPlate, veil;
    public Color disableColor = new(0.3137255f, 0.3137255f, 0.3137255f, 1);
    public MedalType medalType;

    /// <summary>Another producer's medals in the places of her row. A place without a known medal is hidden.</summary>
    public static void ShowAll(IEnumerable<KvMedal> pPlaces, KvResponseMedal[] pMedals)
    {
        foreach (var (i, place) in pPlaces.Index()) place.Object.Active = place.Show(pMedals.ElementAtOrDefault(i));
    }

    public static void UnloadAllSprites()
    {
        foreach (var medal in KvMasterManager.GetMasterData<KvMasterMedals>().Values) medal.UnloadSprite();
    }

    /// <summary>A medal as the server tells it, with its number; false, and the empty place, for none or an unknown one.</summary>
    public bool Show(KvResponseMedal? pMedal, Action? cbOnClick = null)
    {
        var master = Find(pMedal?.id ?? 0);
        SetData(master, MedalType.Normal, cbOnClick);
        SetRank(master, pMedal?.num ?? 0);
        return master is not null;
    }

    public void SetData(int sMedalId, MedalType eType, Action? cbOnClick) => SetData(Find(sMedalId), eType, cbOnClick);

    /// <summary>Without a callback, touches go to what lies around the medal.</summary>
    public void SetData(KvMasterMedals? pMaster, MedalType eType, Action? cbOnClick)
    {
        medalType = eType;
        emptyPlusObj.Active = eType == MedalType.Normal;
        emptyTextObj.Active = eType == MedalType.Change;
        medalButton.Object.Active = pMaster is not null;
        emptyObj.Active = pMaster is null;
        foreach (var button in new[] { medalButton, emptyButton })
        {
            button.Clear();
            if (cbOnClick is not null) button.OnClickUp(cbOnClick);
            button.SetEnabled(cbOnClick is not null);
        }
        var show = medalImage.Expect(cbThen: () => animationMaskImage.Sprite = medalImage.Sprite);
        if (pMaster is null) return;

        titleText.Content = pMaster.GetDisplayTitle();
        plate.Enabled = pMaster.category == 0;
        limitedPlate.Enabled = pMaster.category != 0;
        overlapAnimationObj.Active = pMaster.animationLabel != 0;
        pMaster.GetSpriteAsync(show);
    }

    public void SetRank(KvMasterMedals? pMaster, int sNumber) => SetRank(pMaster?.IsNumbered() == true, $"{sNumber}", pMaster?.unit ?? "");

    public void SetRank(bool bIsNumbered, string pNumber, string pUnit)
    {
        rankText.Object.Active = bIsNumbered;
        rankText.Content = KvLocalizeManager.Format(c_MEDAL__RANK_TEXT, pNumber, pUnit);
    }

    public void SetEmpty()
    {
        SetData(null, medalType, null);
        SetRank(false, "", "");
    }

    public void SetLockImage(bool bIsLocked) => lockImage.Enabled = bIsLocked;

    public void DisableColorMedalImage()
    {
        medalImage.Color = disableColor;
        veil.Enabled = true;
        overlapAnimationObj.Active = false;
    }

    public void EnableColorMedalImage()
    {
        medalImage.Color = Color.White;
        veil.Enabled = false;
    }

    /// <summary>Dark and locked, or in its colours.</summary>
    public void SetAchieved(bool bIsAchieved)
    {
        SetLockImage(!bIsAchieved);
        if (bIsAchieved) EnableColorMedalImage();
        else DisableColorMedalImage();
    }

    private static KvMasterMedals? Find(int sMedalId) => KvMasterManager.GetMasterData<KvMasterMedals>().GetValueOrDefault(sMedalId);
}
