/*
 * Loads what the gacha screen needs before it shows, as a state machine that the loading manager
 * calls repeatedly through cbLoadingScreen. It requests the list, then cbRecieved starts the
 * downloads of course sprites, banners and tabs under one shared counter. When the counter is done
 * the coin exchange is requested, and its callback sets the end state. Callbacks move the state
 * on, so calls that come in between do nothing.
 */
namespace Troupe.Client;

/// <content>The list, its pictures, and the coins that the server has converted.</content>
public partial class KvScreenGasha
{
    public enum eLOAD_STATE { STATE_INIT, STATE_WAIT_RESPONSE, STATE_LOADING, STATE_EXCHANGE_COIN, STATE_WAIT_EXCAHNGE, STATE_END }

    private const string c_TAB_SPRITE_PATH_FORMAT = "99_System/01_UI/Gasha/Tab/{0}_{1}_{2}.png",
        c_TAB_SPRITE_PATH_ELEMENT_DEFAULT = "btn_gasha", c_TAB_SPRITE_PATH_ELEMENT_ON = "on", c_TAB_SPRITE_PATH_ELEMENT_OFF = "off",
        c_TAB_SPRITE_PATH_ELEMENT_LEFT = "left", c_TAB_SPRITE_PATH_ELEMENT_CENTER = "center", c_TAB_SPRITE_PATH_ELEMENT_RIGHT = "right";

    private eLOAD_STATE mbrLoadState;
    private string[]?[] gashaMainSpritePaths = [];
    private KvScreenGashaTabSpriteSet[] mbrTabSpriteSets = [];

    /// <summary>The files of a gacha's banners; null when it has none.</summary>
    public string[]? GetBackgroundSpritePaths(int tabIndex) => gashaMainSpritePaths[tabIndex];

    private void cbLoadingScreen()
    {
        switch (mbrLoadState)
        {
            case eLOAD_STATE.STATE_INIT:
                // The state changes before the request goes out, so the next call does not send a
                // second one.
                mbrLoadState = eLOAD_STATE.STATE_WAIT_RESPONSE;
                KvScreenGashaDrawing.SettleBrokenOffDraw();
                KvAPIManager.ReqAPI<KvResponseGashaList>(KvAPIDef.eAPITYPE.GASHA_GASHA_LIST, cbRecieved,
                    new KvRequestGeneric { user_id = KvDef.GetUserID() });
                break;
            case eLOAD_STATE.STATE_EXCHANGE_COIN:
                // Reuses the waiting state, which has no case in this switch, so nothing happens
                // until the callback sets STATE_END.
                mbrLoadState = eLOAD_STATE.STATE_WAIT_RESPONSE;
                KvDialogExchangePremiumCoin.RequestReceiveTradeCoin(() => mbrLoadState = eLOAD_STATE.STATE_END);
                break;
            // Loading ends only once the UI manager is idle as well; until then this case is tried
            // again on each call.
            case eLOAD_STATE.STATE_END when KvUIManager.I!.InternalIsIdle():
                KvLoadingManager.EndLoading();
                break;
        }
    }

    private void cbRecieved(KvResponseGashaList response)
    {
        gashaData = response.gashas;
        KvUserData.GetUserDataCommon().SetPoints(response.user);
        // Sized before any download starts, as the callbacks write by index. A gacha without
        // images keeps its null.
        gashaMainSpritePaths = new string[]?[gashaData.Length];
        mbrLoadState = eLOAD_STATE.STATE_LOADING;
        var loads = new KvLoadCounter(this, counter =>
        {
            KvLoadingManager.SetProgress(counter.Progress, 1);
            if (counter.IsDone) mbrLoadState = eLOAD_STATE.STATE_EXCHANGE_COIN;
        });
        foreach (var (i, gasha) in gashaData.Index())
        {
            foreach (var course in gasha.courses) course.Step.DownloadSprite(loads.Add());
            if (gasha.images.Length == 0) continue;
            // Files that come back with an empty path are dropped, so there may be fewer banners
            // than images, and even an empty array instead of null.
            KvAssetDownloadManager.ReqAssets([.. gasha.images.Select(image => "Sprite/" + image.imagePath)],
                loads.Add<string[]>(files => gashaMainSpritePaths[i] = [.. files.Where(file => file.Length > 0)]));
        }
        RequestTabSprites(c_TAB_SPRITE_PATH_ELEMENT_DEFAULT, loads);
        // Must stay behind the last Add, including the one inside RequestTabSprites.
        loads.Seal();
    }

    private void RequestTabSprites(string pSetName, KvLoadCounter pLoads)
    {
        string[] sides = [c_TAB_SPRITE_PATH_ELEMENT_LEFT, c_TAB_SPRITE_PATH_ELEMENT_CENTER, c_TAB_SPRITE_PATH_ELEMENT_RIGHT];
        // The order matters: the callback cuts the result by position, the first three sprites
        // being the off faces and the rest the on faces, each as left, center, right. The first
        // path ends in "btn_gasha_off_left.png".
        List<string> paths = [.. Paths(c_TAB_SPRITE_PATH_ELEMENT_OFF), .. Paths(c_TAB_SPRITE_PATH_ELEMENT_ON)];
        KvSpriteManager.RequestSprites(paths, pLoads.Add<List<Sprite?>>(sprites =>
            mbrTabSpriteSets = [new(pSetName, [.. sprites[..sides.Length]], [.. sprites[sides.Length..]])]), Object.Name, Object.Name);

        IEnumerable<string> Paths(string state) => sides.Select(side => string.Format(c_TAB_SPRITE_PATH_FORMAT, pSetName, state, side));
    }
}
