namespace Troupe.Client;

/// <content>The list, its pictures, and the coins that the server has converted.</content>
public partial class KvScreenGasha
{
    public enum eLOAD_STATE { STATE_INIT, STATE_WAIT_RESPONSE, STATE_LOADING, STATE_EXCHANGE_COIN, STATE_WAIT_EXCAHNGE, STATE_END }

    private const string c_TAB_SPRITE_PATH_FORMAT = "99_System/01_UI/Gasha/Tab/{0}_{1}_{2}.png",
        c_TAB_SPRITE_PATH_ELEMENT_DEFAULT = "btn_gasha", c_TAB_SPRITE_PATH_ELEMENT_ON = "on", c_TAB_SPRITE_PATH_ELEMENT_OFF = "off",
        c_TAB_SPRITE_PATH_ELEMENT_LEFT = "left", c_TAB_SPRITE_PATH_ELEMENT_CENTER = "center", c_TAB_SPRITE_PATH_ELEMENT_RIGHT = "right";

    /// <summary>The steps that count beside the downloads.</summary>
    private const int c_LOADING_STATE_COUNT = 3;

    private eLOAD_STATE mbrLoadState;
    private int mbrSpriteQuantity, mbrLoadedSpriteNum, mbrStateCount;
    private string[]?[] gashaMainSpritePaths = [];
    private KvScreenGashaTabSpriteSet[] mbrTabSpriteSets = [];

    /// <summary>The files of a gacha's banners; null when it has none.</summary>
    public string[]? GetBackgroundSpritePaths(int tabIndex) => gashaMainSpritePaths[tabIndex];

    private void cbLoadingScreen()
    {
        switch (mbrLoadState)
        {
            case eLOAD_STATE.STATE_INIT:
                mbrLoadState = eLOAD_STATE.STATE_WAIT_RESPONSE;
                KvScreenGashaDrawing.SettleBrokenOffDraw();
                KvAPIManager.ReqAPI<KvResponseGashaList>(KvAPIDef.eAPITYPE.GASHA_GASHA_LIST, cbRecieved,
                    new KvRequestGeneric { user_id = KvDef.GetUserID() });
                break;
            case eLOAD_STATE.STATE_LOADING when mbrLoadedSpriteNum < mbrSpriteQuantity:
                ReportProgress();
                break;
            case eLOAD_STATE.STATE_LOADING:
                StepTo(eLOAD_STATE.STATE_EXCHANGE_COIN);
                break;
            case eLOAD_STATE.STATE_EXCHANGE_COIN:
                mbrLoadState = eLOAD_STATE.STATE_WAIT_RESPONSE;
                KvDialogExchangePremiumCoin.RequestReceiveTradeCoin(() => StepTo(eLOAD_STATE.STATE_END));
                break;
            case eLOAD_STATE.STATE_END when KvUIManager.I!.InternalIsIdle():
                KvLoadingManager.EndLoading();
                break;
        }
    }

    private void cbRecieved(KvResponseGashaList response)
    {
        gashaData = response.gashas;
        KvUserData.GetUserDataCommon().SetPoints(response.user);
        gashaMainSpritePaths = new string[]?[gashaData.Length];
        foreach (var (i, gasha) in gashaData.Index())
        {
            mbrSpriteQuantity += gasha.images.Length + gasha.courses.Length;
            foreach (var course in gasha.courses) course.Step.DownloadSprite(() => mbrLoadedSpriteNum++);
            if (gasha.images.Length == 0) continue;
            KvAssetDownloadManager.ReqAssets([.. gasha.images.Select(image => "Sprite/" + image.imagePath)], files =>
            {
                gashaMainSpritePaths[i] = [.. files.Where(file => file.Length > 0)];
                mbrLoadedSpriteNum += gasha.images.Length;
            });
        }
        RequestTabSprites(c_TAB_SPRITE_PATH_ELEMENT_DEFAULT);
        StepTo(eLOAD_STATE.STATE_LOADING);
    }

    private void RequestTabSprites(string pSetName)
    {
        string[] sides = [c_TAB_SPRITE_PATH_ELEMENT_LEFT, c_TAB_SPRITE_PATH_ELEMENT_CENTER, c_TAB_SPRITE_PATH_ELEMENT_RIGHT];
        List<string> paths = [.. Paths(c_TAB_SPRITE_PATH_ELEMENT_OFF), .. Paths(c_TAB_SPRITE_PATH_ELEMENT_ON)];
        mbrSpriteQuantity += paths.Count;
        KvSpriteManager.RequestSprites(paths, sprites =>
        {
            mbrTabSpriteSets = [new(pSetName, [.. sprites[..sides.Length]], [.. sprites[sides.Length..]])];
            mbrLoadedSpriteNum += sprites.Count;
        }, Object.Name, Object.Name);

        IEnumerable<string> Paths(string state) => sides.Select(side => string.Format(c_TAB_SPRITE_PATH_FORMAT, pSetName, state, side));
    }

    private void StepTo(eLOAD_STATE eState)
    {
        mbrLoadState = eState;
        mbrStateCount++;
        ReportProgress();
    }

    private void ReportProgress() =>
        KvLoadingManager.SetProgress(mbrLoadedSpriteNum + mbrStateCount, mbrSpriteQuantity + c_LOADING_STATE_COUNT);
}
