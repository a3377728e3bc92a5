namespace Troupe.Client;

/// <summary>Request of TRANSFER: takes a player over to this device; answered like a sign-up.</summary>
public class KvRequestTransfer
{
    public string code = "";
    public string password = "";
    public uint user_id; // the player stored on this device so far, 0 when none
    public KvRequestSignUp device = new();
}

/// <summary>Request of ISSUE_TRANSFER_CODE: a code for the chosen password.</summary>
public class KvRequestIssueTransferCode
{
    public string password = "";
    public string password_confirmation = "";
}

public class KvResponseIssueTransferCode
{
    public string linkCode = "";
    public string expiresAt = "";
}
