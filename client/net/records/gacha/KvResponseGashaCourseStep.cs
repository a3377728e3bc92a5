namespace Troupe.Client;

/// <summary>What one press of a draw button costs and gives.</summary>
public class KvResponseGashaCourseStep
{
    public int buttonColorPattern;
    public string buttonBalloonText = "";
    public string descriptionImagePath = "";
    public string text = "";
    public int drawingCount = -1; // below 0 when the step was not sent
    public int price = 1;
    public KvResponseGashaCoin coin = new();

    private string mbrDescriptionFile = "";

    public bool HasPremiumCoin() => coin.itemId > 0;

    /// <summary>Fetches the picture that explains the step, if it has one, and calls back.</summary>
    public void DownloadSprite(Action pFinish)
    {
        if (descriptionImagePath.Length == 0)
        {
            pFinish();
            return;
        }
        KvAssetDownloadManager.ReqAssets(["Sprite/" + descriptionImagePath], files =>
        {
            mbrDescriptionFile = files[0];
            pFinish();
        });
    }

    /// <summary>Null before it is fetched, and when the server does not offer it.</summary>
    public Sprite? GetDescriptionSprite() => mbrDescriptionFile.Length == 0 ? null : KvSpriteManager.LoadSprite(mbrDescriptionFile);
}

public class KvResponseGashaCoin
{
    public int itemId;
}
