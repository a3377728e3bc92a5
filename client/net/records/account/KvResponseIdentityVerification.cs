namespace Troupe.Client;

/// <summary>
/// Answer to IDENTITY_VERIFICATION: the values that the user information puts into its text in place of the tags.
/// </summary>
public class KvResponseIdentityVerification
{
    public int id;
    public string name = "";
    public int stonePaid;
    public string identityToken = "";
    public string plekoToken = "";
    public KvResponseIdentityVerificationTags tags = new();
    public string formUrl = ""; // the enquiry form
    public string noIdentityTokenComment = ""; // shown when there is no such token
    public string noPlekoTokenComment = "";
}

public class KvResponseIdentityVerificationTags
{
    public string userIdTag = "";
    public string userNameTag = "";
    public string stonePaidTag = "";
    public string identityTokenTag = "";
    public string plekoTokenTag = "";
}

/// <summary>Answer to PLEKO_TOKENS_GET.</summary>
public class KvResponseHasPlekoTokens
{
    public bool hasToken;
}

/// <summary>Answer to PLEKO_TOKENS_PUT: a newly issued token.</summary>
public class KvResponsePlekoTokens
{
    public string token = "";
}
