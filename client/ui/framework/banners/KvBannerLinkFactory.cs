namespace Troupe.Client;

/// <summary>Makes links of the short texts by which the server says where something leads.</summary>
public static class KvBannerLinkFactory
{
    public const string c_BANNER_LINK_IDENTIFIER_SCREEN = "screen", c_BANNER_LINK_IDENTIFIER_DIALOG = "dialog",
        c_BANNER_LINK_IDENTIFIER_URL = "http", c_BANNER_LINK_IDENTIFIER_ANNOUNCE_DETAIL = "announcements";

    private static readonly (string Prefix, KvBannerLinkCreaterBase Creater)[] Creaters =
    [
        (c_BANNER_LINK_IDENTIFIER_SCREEN, new KvScreenBannerLinkCreater()),
        (c_BANNER_LINK_IDENTIFIER_DIALOG, new KvDialogBannerLinkCreater()),
        (c_BANNER_LINK_IDENTIFIER_URL, new KvUrlBannerLinkCreater()),
        (c_BANNER_LINK_IDENTIFIER_ANNOUNCE_DETAIL, new KvAnnounceBannerLinkCreater()),
    ];

    /// <summary>Null for a text of another kind; a malformed one gives a link that is not valid.</summary>
    public static KvBannerLinkBase? Create(string pLinkTo) =>
        Array.Find(Creaters, x => pLinkTo.StartsWith(x.Prefix, StringComparison.Ordinal)).Creater?.Create(pLinkTo);
}
