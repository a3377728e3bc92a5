namespace Troupe.Client;

/// <summary>One banner: its picture and what a tap opens.</summary>
public class KvBannerData
{
    public string imageUrl = "";
    public string linkTo = "";

    public KvBannerData() { }

    public KvBannerData(string imageUrl, string linkTo)
    {
        this.imageUrl = imageUrl;
        this.linkTo = linkTo;
    }
}
