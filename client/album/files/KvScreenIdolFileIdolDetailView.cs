/*
 * Fills the texts, colours, figures and buttons of an idol's sheet and decides which parts each
 * page shows. Initialize binds the buttons; after that SetIdol rewrites the idol's data, while
 * SetScreenKind switches parts on and off without touching their content. SetIdol also fills parts
 * that are hidden, so a change of page needs no new data. The idol's spoken line comes separately,
 * through SetIdolComment.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenIdolFileGroup;

namespace Troupe.Client;

/// <summary>The sheet of an idol's file: who she is, and on its second page how much of her has been collected.</summary>
public class KvScreenIdolFileIdolDetailView : Component
{
    private const string c_NAME_FORMAT = "<color={0}>{1}</color>{2}", c_AGE_FORMAT = "({0})";

    [Set] public Text nameText, ageText, romanNameText, jobText, birthDayText, bloodTypeText, heightText, weightText, commentText;
    [Set] public Text idoSerifText, trustLevelText, trustLevelExpText, funsCountText;
    [Set] public Text[] labelTexts = [], kizunaReleaseRateTexts = [], idolMemoryReleaseRateTexts = [];
    [Set] public Text[] voiceListReleaseNumTexts = [], cardAlbumReleaseNumTexts = [];
    [Set] public Box fileTopColorImage, jobBgImage, commentBgImage;
    [Set] public Box[] dotLines = [];
    [Set] public KvUIGauge trustLevelBaseExpGauge;

    /// <summary>By element: for writing, for bands and lines, and for grounds.</summary>
    [Set] public Color[] fontColorList = [], dotColorList = [], groundColorList = [];
    [Set] public KvButtonFast idolDetailButton, scoutButton, resumeButton, updateCommentButton, idolMemoryButton, relationshipButton;
    [Set] public KvButtonFast introductionButton, kizunaPictureBookButton, voiceListButton, cardAlbumButton;
    [Set] public SceneObject[] tutorialTopUIComponents = [], topUIComponents = [], detailUIComponents = [];

    public void Initialize(KvScreenIdolFileIdolDetailButtonActionPayload pPayload)
    {
        // The actions look up the selected idol when pressed, so a new idol needs no new binding.
        idolDetailButton.OnClickUp(pPayload.showDetail);
        scoutButton.OnClickUp(pPayload.scoutIdol);
        resumeButton.OnClickUp(pPayload.showResume);
        updateCommentButton.OnClickUp(pPayload.updateComment);
        idolMemoryButton.OnClickUp(pPayload.idolMemory);
        relationshipButton.OnClickUp(pPayload.showRelationship);
        introductionButton.OnClickUp(pPayload.showIntroduction);
        kizunaPictureBookButton.OnClickUp(pPayload.kizunePicutreBook);
        voiceListButton.OnClickUp(pPayload.voiceList);
        cardAlbumButton.OnClickUp(pPayload.cardAlbum);
    }

    public void SetIdol(KvMasterCharacter pIdol, int sKizunaRate, int sMemoryRate, int sVoiceNum, int sCardNum)
    {
        SetTexts(pIdol);
        SetColors(pIdol.element);
        Write(kizunaReleaseRateTexts, KvLocalizeManager.Format(c_COMMON__PERCENTAGE, sKizunaRate));
        Write(idolMemoryReleaseRateTexts, KvLocalizeManager.Format(c_COMMON__PERCENTAGE, sMemoryRate));
        Write(voiceListReleaseNumTexts, $"{sVoiceNum}");
        Write(cardAlbumReleaseNumTexts, $"{sCardNum}");
        SetTrustAndFans(KvUserData.GetUserCharacter(pIdol.masterCharacterId));
    }

    /// <summary>A part may belong to several kinds.</summary>
    public void SetScreenKind(eSCREEN_TYPE eKind)
    {
        var shown = eKind switch
        {
            eSCREEN_TYPE.TUTORIAL => tutorialTopUIComponents,
            eSCREEN_TYPE.TOP => topUIComponents,
            _ => detailUIComponents,
        };
        // Union names each part once, and its state comes from the shown list alone. A part in
        // both the TOP and DETAIL lists therefore stays on when the page changes; switching whole
        // lists on and off in turn could leave it off.
        foreach (var part in tutorialTopUIComponents.Union(topUIComponents).Union(detailUIComponents)) part.Active = shown.Contains(part);
    }

    /// <summary>
    /// This is the line that changes; commentText holds the comment from her profile.
    /// </summary>
    public void SetIdolComment(string pText) => idoSerifText.Content = pText;

    private void SetTexts(KvMasterCharacter pIdol)
    {
        nameText.Content = WithInitial(pIdol.name);
        romanNameText.Content = WithInitial(pIdol.nameRoman.ToUpperInvariant());
        var profile = KvMasterManager.GetMasterDataSingle<KvMasterCharacterProfiles>(pIdol.masterCharacterId) ?? new();
        ageText.Content = string.Format(c_AGE_FORMAT, profile.AgeWithoutUnit());
        jobText.Content = profile.formerJob;
        commentText.Content = profile.comment;
        birthDayText.Content = profile.birthday;
        bloodTypeText.Content = profile.bloodType;
        heightText.Content = profile.height;
        weightText.Content = profile.weight;

        // The first letter takes the element's colour and the rest stays plain: Rin becomes a
        // coloured R followed by in. A one-letter name works, as name[1..] is then empty, but
        // name[0] would throw on an empty name, hence the test.
        string WithInitial(string name) =>
            name.Length == 0 ? "" : string.Format(c_NAME_FORMAT, fontColorList[pIdol.element], name[0], name[1..]);
    }

    private void SetColors(int sElement)
    {
        // The element is used directly as an index, so the colour lists need an entry for each
        // element an idol can have; a missing one throws.
        foreach (var label in labelTexts) label.Color = fontColorList[sElement];
        foreach (var line in dotLines) line.Color = dotColorList[sElement];
        fileTopColorImage.Color = dotColorList[sElement];
        fileTopColorImage.Lower = fontColorList[sElement];
        jobBgImage.Color = commentBgImage.Color = groundColorList[sElement];
    }

    /// <summary>
    /// A null pOwned, for an idol the user has no record of, sets level, fans, experience and gauge
    /// to zero. They must be written in that case too, or the idol shown before would leave her
    /// figures behind.
    /// </summary>
    private void SetTrustAndFans(KvUserCharacter? pOwned)
    {
        trustLevelText.Content = $"{pOwned?.GetTrustLevel() ?? 0}";
        funsCountText.Content = KvDef.CreatePeopleNumString(pOwned?.fansCount ?? 0, true);
        if (pOwned is not null)
            trustLevelBaseExpGauge.ShowExp(trustLevelExpText, pOwned.CalculateCurrentTrustExp(), pOwned.CalculateNextTrustLevelExp());
        else
        {
            trustLevelExpText.Content = "0";
            trustLevelBaseExpGauge.UpdateGauge(0);
        }
    }

    private static void Write(Text[] pTexts, string pContent)
    {
        foreach (var text in pTexts) text.Content = pContent;
    }
}
