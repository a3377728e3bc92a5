/*
 * Connects the answer form's view to a staged domain object, which supplies the title, description
 * and length limit and receives the answer. The domain has to be staged before creation; the form
 * neither checks the text nor closes itself after OK.
 */
namespace Troupe.Client;

/// <summary>Asks the player for a short answer.</summary>
public class KvDialogInputAnswerForm : Component
{
    private static readonly KvHandover<KvDialogInputAnswerFormDomainBase?> s_domain = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvDialogInputAnswerFormView view;

    private KvDialogInputAnswerFormDomainBase? mbrDomain;

    public static void SetInputParameter(KvDialogInputAnswerFormDomainBase pDomain) => s_domain.Leave(pDomain);

    protected override void OnCreated() => mbrDomain = s_domain.Take();

    protected override void OnStarted()
    {
        view.OnClickUpBackButton(thisDialog.CloseDialog);
        // Without a domain only the back button works.
        if (mbrDomain is not { } domain) return;
        view.OnClickOkButton(() => domain.Answer(view.GetInputText()));
        view.SetTitle(domain.GetTitle());
        view.SetDescription(domain.GetDescription());
        view.SetMaxCharacterNum(domain.GetMaxCharacterNum());
        view.SetActiveMaxCharacterNumText(domain.IsActiveMaxCharacterNumText());
    }
}
