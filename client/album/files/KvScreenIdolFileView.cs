/*
 * Spreads each change in an idol's file over the footer, the idol view and the detail sheet, so
 * that a caller makes one call and the parts stay in step. ShowIdolTop and ShowIdolDetail are
 * opposites: what one shows, the other hides. No state is kept here; the screen kind and the view
 * mode live in the parts.
 */
using static Troupe.Client.KvScreenIdolFileGroup;
using static Troupe.Client.KvScreenIdolFileIdolView;

namespace Troupe.Client;

/// <summary>The four parts of the idol's file, and what concerns several of them at once.</summary>
public class KvScreenIdolFileView : Component
{
    [Set] public KvScreenIdolFileCommonView commonView;
    [Set] public KvScreenIdolFileFooterView footerView;
    [Set] public KvScreenIdolFileIdolView idolView;
    [Set] public KvScreenIdolFileIdolDetailView idolDetailView;

    public void InitializeIdolDetailView(KvScreenIdolFileIdolDetailButtonActionPayload pPayload, bool bIsTutorial)
    {
        idolDetailView.Initialize(pPayload);
        idolDetailView.SetScreenKind(bIsTutorial ? eSCREEN_TYPE.TUTORIAL : eSCREEN_TYPE.TOP);
    }

    public void SetIdol(KvMasterCharacter pIdol, int sKizunaRate, int sMemoryRate, int sVoiceNum, int sCardNum)
    {
        idolView.SetIdol(pIdol);
        idolDetailView.SetIdol(pIdol, sKizunaRate, sMemoryRate, sVoiceNum, sCardNum);
    }

    public void ShowIdolTop()
    {
        footerView.ShowIdolList();
        idolDetailView.SetScreenKind(eSCREEN_TYPE.TOP);
        // Goes back to the still image, so a chibi character shown before does not carry over to
        // this screen.
        ShowIdolImage();
        idolView.HideIdolViewChangeButtons();
        idolView.HideIodlSerif();
        idolView.ShowCatchCopy();
    }

    /// <summary>The sheet has no room for her line here, so it moves into a balloon.</summary>
    public void ShowIdolDetail()
    {
        footerView.HideIdolList();
        ShowIdolImage();
        idolView.ShowIdolViewChangeButtons();
        idolView.ShowIdolSerif();
        idolView.HideCatchCopy();
        idolDetailView.SetScreenKind(eSCREEN_TYPE.DETAIL);
    }

    public void ShowIdolImage() => idolView.ChangeIdolViewMode(eIDOL_VIEW_MODE.IMAGE);

    public void ShowIdolChibiChara(KvMasterCharacter pIdol)
    {
        // The character is set before the mode changes, so the view already has her when it turns
        // to the chibi character.
        idolView.SetIdolChibiChara(pIdol);
        idolView.ChangeIdolViewMode(eIDOL_VIEW_MODE.CHIBICHARA);
    }

    public void ChangeIdolChibiCharaAnim() => idolView.PlayNextChibiCharaAnim();

    /// <summary>
    /// The sheet and the balloon both get the text, so the comment is the same whichever of them
    /// shows it.
    /// </summary>
    public void UpdateCommentText(string pText)
    {
        idolDetailView.SetIdolComment(pText);
        idolView.SetIdolComment(pText);
    }
}
