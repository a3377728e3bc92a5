/*
 * Takes the message left by the caller, asks the server for the player's identity data and puts
 * that data in place of the message's tags. An empty message is replaced by the localized closing
 * text when it is set. Loading lasts until the reply has filled the body and the form address, so
 * the buttons can be set up from them afterwards.
 */
namespace Troupe.Client;

/// <summary>Says that the service has ended, and who the player was. The only way on is the title.</summary>
public class KvScreenUserInformation : Component
{
    /// <summary>The server's text, with tags where the player's data belong.</summary>
    private static readonly KvHandover<string> s_message = new("");

    [Set] public KvScreen screen;
    [Set] public Text bodyText;
    [Set] public KvButtonFast formButton, backButton;

    private string url = "";

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetInputParameter(string pMessage) =>
        s_message.Leave(pMessage.Length > 0 ? pMessage : KvLocalizeManager.Format(KvLocalizeCode.c_SERVER_CLOSE__DESCRIPTION));

    protected override void OnCreated()
    {
        string message = s_message.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
            KvAPIManager.ReqAPI<KvResponseIdentityVerification>(KvAPIDef.eAPITYPE.IDENTITY_VERIFICATION, identity =>
            {
                // A late reply must not write to a screen that has been destroyed.
                if (IsDestroyed) return;
                bodyText.Content = Fill(message, identity);
                url = identity.formUrl;
                KvLoadingManager.EndLoading();
            }));
    }

    protected override void OnStarted()
    {
        // Without an address from the server there is no form to open, so the button is hidden.
        formButton.Object.Active = url.Length > 0;
        formButton.OnClickUp(() => KvDef.OpenServerPage(url));
        backButton.OnClickUp(KvDef.ResetAndReqTitle);
        // The back key does the same as the back button, so neither leads to an earlier screen.
        screen.OnBackKeyPressed(KvDef.ResetAndReqTitle);
    }

    private static string Fill(string message, KvResponseIdentityVerification identity)
    {
        var tags = identity.tags;
        (string Tag, string Value)[] values =
        [
            (tags.userIdTag, $"{identity.id}"),
            (tags.userNameTag, Text.Plain(identity.name)),
            (tags.stonePaidTag, $"{identity.stonePaid}"),
            (tags.identityTokenTag, identity.identityToken.Length > 0 ? identity.identityToken : identity.noIdentityTokenComment),
            (tags.plekoTokenTag, identity.plekoToken.Length > 0 ? identity.plekoToken : identity.noPlekoTokenComment),
        ];
        // Empty tags are dropped because string.Replace throws on an empty search text. The rest
        // are replaced one after another: with a user tag of [ID] and the id 42, "Player [ID]"
        // becomes "Player 42".
        return values.Where(x => x.Tag.Length > 0).Aggregate(message, (text, x) => text.Replace(x.Tag, x.Value));
    }
}
