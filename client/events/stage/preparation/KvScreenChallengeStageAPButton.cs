/*
 * Shows one boost as a button in both its selected and its unselected look, and keeps the boost to
 * recognise itself later. SetInputParam must come before SetCheckState, which compares the chosen
 * boost with the stored one.
 */
namespace Troupe.Client;

/// <summary>One boost: by how much it raises the appeal, and what it costs.</summary>
public class KvScreenChallengeStageAPButton : Component, INameScope
{
    public enum ePOSITION_TYPE { LEFT, MIDDLE, RIGHT }

    private const string c_STAMINA_TEXT_COLOR_DEFAULT = "#eb3d58", c_STAMINA_TEXT_COLOR_FIRST_APPEAL_SELECT = "#00cedb",
        c_STAMINA_TEXT_COLOR_FIRST_APPEAL_NOTSELECT = "#0066ff";

    [Set] public KvButtonFast thisButton;
    [Set] public Text V_SELECT_ADDITIONAL, V_SELECT_CONSUMPTION_STAMINA, V_NOTSELECT_ADDITIONAL, V_NOTSELECT_CONSUMPTION_STAMINA;
    [Set] public Image selectBtnImage, notSelectBtnImage;

    /// <summary>By position.</summary>
    public List<Sprite> selectBtnSpriteList = [], notSelectBtnSpriteList = [];

    private KvMasterEventBoosts? boostData;

    public void SetInputParam(KvMasterEventBoosts pBoostData, int sApDecrementValue, bool bIsLeft, bool bIsRight)
    {
        // Equal flags mean the middle: a button between others has neither, and a lone button has
        // both, so it gets no one-sided sprite.
        var position = bIsLeft == bIsRight ? ePOSITION_TYPE.MIDDLE : bIsLeft ? ePOSITION_TYPE.LEFT : ePOSITION_TYPE.RIGHT;
        boostData = pBoostData;
        selectBtnImage.Sprite = selectBtnSpriteList[(int)position];
        notSelectBtnImage.Sprite = notSelectBtnSpriteList[(int)position];
        V_SELECT_ADDITIONAL.Content = V_NOTSELECT_ADDITIONAL.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__CHALLENGE_STAGE_ADDITIONAL, pBoostData.coefficient);
        V_SELECT_CONSUMPTION_STAMINA.Content = Cost(c_STAMINA_TEXT_COLOR_FIRST_APPEAL_SELECT);
        V_NOTSELECT_CONSUMPTION_STAMINA.Content = Cost(c_STAMINA_TEXT_COLOR_FIRST_APPEAL_NOTSELECT);

        // The colour follows the reduction, not the resulting price, and the price stops at zero:
        // a boost of 10 with a reduction of 3 shows 7, with 15 it shows 0.
        string Cost(string colorWhenCheaper) => KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__CHALLENGE_STAGE_CONSUMPTION_STAMINA,
            sApDecrementValue > 0 ? colorWhenCheaper : c_STAMINA_TEXT_COLOR_DEFAULT, Math.Max(pBoostData.ap - sApDecrementValue, 0));
    }

    public void SetCheckState(KvMasterEventBoosts? pChosen) => thisButton.SwitchToggle(pChosen == boostData);
}
