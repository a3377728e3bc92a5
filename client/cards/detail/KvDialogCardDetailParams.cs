/*
 * Fills a sheet from a master card alone, with no player's copy. The general methods of the sheet
 * run first, and then the values that the special lessons change are written over theirs.
 */
namespace Troupe.Client;

/// <summary>The sheet of a card at its highest level, with every special lesson done.</summary>
public class KvDialogCardDetailParams : Component
{
    private const int c_FULL_LESSON_PROGRESS = 200;

    [Set] public KvCardSheet sheet;

    public void SetData(KvMasterCard pMasterCard)
    {
        int level = pMasterCard.CalcMaxLevel(), lesson = pMasterCard.spLessonId;
        sheet.SetMaster(pMasterCard, true);
        sheet.SetLevelMaxStatus(pMasterCard);
        // Has to follow SetLevelMaxStatus, which writes the same three texts. A vocal of 5000 at
        // the top level with lessons worth 300 reads 5300.
        sheet.SetParameters(
            pMasterCard.GetVocal(level) + pMasterCard.SumAdditonalVocalValueSpLessons(lesson),
            pMasterCard.GetDance(level) + pMasterCard.SumAdditonalDanceValueSpLessons(lesson),
            pMasterCard.GetVisual(level) + pMasterCard.SumAdditonalVisualValueSpLessons(lesson));
        sheet.specialLessonProgressText.Content = $"{c_FULL_LESSON_PROGRESS}%";
        // There is no player's idol here whose data could fill this block.
        sheet.idolUiParent.Active = false;
    }
}
