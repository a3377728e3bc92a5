namespace Troupe.Client;

/// <summary>Asks the player for a short answer.</summary>
public class KvDialogInputAnswerForm : Component
{
    private static KvDialogInputAnswerFormDomainBase? s_INPUT_DOMAIN;

    [Set] public KvDialog thisDialog;
    [Set] public KvDialogInputAnswerFormView view;

    private KvDialogInputAnswerFormDomainBase? mbrDomain;

    public static void SetInputParameter(KvDialogInputAnswerFormDomainBase pDomain) => s_INPUT_DOMAIN = pDomain;

    protected override void OnCreated() => (mbrDomain, s_INPUT_DOMAIN) = (s_INPUT_DOMAIN, null);

    protected override void OnStarted()
    {
        view.OnClickUpBackButton(thisDialog.CloseDialog);
        if (mbrDomain is not { } domain) return;
        view.OnClickOkButton(() => domain.Answer(view.GetInputText()));
        view.SetTitle(domain.GetTitle());
        view.SetDescription(domain.GetDescription());
        view.SetMaxCharacterNum(domain.GetMaxCharacterNum());
        view.SetActiveMaxCharacterNumText(domain.IsActiveMaxCharacterNumText());
    }
}
