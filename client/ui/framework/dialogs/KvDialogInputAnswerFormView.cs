/*
 * Wraps the answer form's texts, input field and buttons, so that KvDialogInputAnswerForm sets
 * them and reads the input without touching the parts themselves.
 */
namespace Troupe.Client;

/// <summary>The parts of the answer form.</summary>
public class KvDialogInputAnswerFormView : Component
{
    [Set] public Text title, description, maxCharacterNum;
    [Set] public KvInputText inputFeild;
    [Set] public KvButtonFast backButton, okButton;

    public void OnClickUpBackButton(Action callback) => backButton.OnClickUp(callback);

    public void OnClickOkButton(Action callback) => okButton.OnClickUp(callback);

    public void SetTitle(string pText) => title.Content = pText;

    public void SetDescription(string pText) => description.Content = pText;

    public void SetMaxCharacterNum(int sNum)
    {
        // The same number limits the field and is shown to the player, so the two agree. If the
        // message is missing, the format is "{0}" and 10 shows as "10".
        inputFeild.textMaxLength = sNum;
        string format = KvLocalizeManager.GetMessage(KvLocalizeCode.c_DECKEDIT__EDIT_UNIT_NAME_MAX_TEXT)?.message ?? "{0}";
        maxCharacterNum.Content = string.Format(KvDef.Culture, format, sNum);
    }

    public void SetActiveMaxCharacterNumText(bool isActive) => maxCharacterNum.Object.Active = isActive;

    public string GetInputText() => inputFeild.GetText();
}
