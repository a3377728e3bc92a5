/*
 * Fills one skill panel with picture, name and text. Find looks the views up under a root and must
 * run before Show; a view that was not found stays null, and Show passes over it without an error.
 */
namespace Troupe.Client;

/// <summary>A performer with what he does.</summary>
public class ZrSelectCardSkillInfoUi
{
    private ZrUiHexagon? pCardThumbImage;
    private Text? pSkillNameText, pSkillDescText;

    public void Find(SceneObject? pRoot)
    {
        pCardThumbImage = pRoot?.Find("charaIcon")?.Get<ZrUiHexagon>();
        pSkillNameText = pRoot?.Find("skill_name")?.Get<Text>();
        pSkillDescText = pRoot?.Find("skill_effect")?.Get<Text>();
    }

    public void Show(Sprite? pIdol, string pName, string pDescription)
    {
        pCardThumbImage?.SetSprite(pIdol);
        if (pSkillNameText is not null) pSkillNameText.Content = pName;
        if (pSkillDescText is not null) pSkillDescText.Content = pDescription;
    }
}
