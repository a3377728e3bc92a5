/*
 * Runs the shop's page of stones and keeps its products, the player's birthday and the store's
 * callbacks. While the screen loads, InitializePurchaseItems starts the store if the birthday is
 * known; if not, OnStarted asks for it, and its registration leads to UpdatePurchaseProducts. Both
 * go through StartStore, which sets the callbacks, starts KvPurchaseManager and, on success, loads
 * the products and their sprites before it reports the end. The grid registers itself here so that
 * updates can empty and rebuild it.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The shop's page of stones. The store starts only for a player whose birthday is known.</summary>
public partial class KvPurchaseOrbelManager : Component
{
    /// <summary>
    /// The status number of a product is cast to this type, so the order of the names carries
    /// meaning: MAX_AMOUNT has to stay 2.
    /// </summary>
    public enum ePurchaseStatus { AVAILABLE, IMPOSSIBLE, MAX_AMOUNT, UPPER_OFQUANTITY, OVER_PAID_ORBEL_LIMIT }

    private const string c_BIRTHDAY_DATA_KEY = "User_Birthday", c_BIRTHDAY_FORMAT = "yyyy-MM-dd";
    private const int c_AGE_MINOR_BORDERS = 20;

    /// <summary>
    /// Keeps a failure met while the screen loads until OnStarted can show it.
    /// </summary>
    private KvPurchaseManager.eINITIALIZATION_FAILURE? initializationFailureReason;
    private KvPurchaseOrbelGridUI? grid;

    public static KvPurchaseOrbelManager? I { get; private set; }

    /// <summary>Those on the page, the highest priority first.</summary>
    public List<KvResponsePurchaseProductsContainer> Products { get; private set; } = [];

    /// <summary>None when it is not registered, or cannot be read.</summary>
    public static DateTime? UserBirthday =>
        DateTime.TryParse(KvLocalDataManager.Get(c_BIRTHDAY_DATA_KEY, ""), KvDef.Culture, out var date) ? date : null;

    public static bool IsUserBirthdayRegistered() => UserBirthday is not null;

    public static void SaveUserBirthday(DateTime date)
    {
        KvLocalDataManager.Set(c_BIRTHDAY_DATA_KEY, date.ToString(c_BIRTHDAY_FORMAT, KvDef.Culture));
        KvLocalDataManager.Save();
    }

    /// <summary>
    /// Moves the day into the year of birth and compares there. For a birth on 2004-05-10, the day
    /// 2024-05-09 becomes 2004-05-09, which is earlier, so 20 - 1 = 19; one day later gives 20. Who
    /// is born on 29 February turns a year older on 1 March in a common year.
    /// </summary>
    public static int AgeOn(DateTime day, DateTime birthday) =>
        day.Year - birthday.Year - (birthday > day.AddYears(birthday.Year - day.Year) ? 1 : 0);

    /// <summary>
    /// At exactly 20 the player no longer counts as a minor.
    /// </summary>
    public static bool CheckMinorUser() =>
        UserBirthday is { } birthday && AgeOn(KvDef.ConvertUnixTimeToUTC(KvDef.GetCurrentClientTime()), birthday) < c_AGE_MINOR_BORDERS;

    public void RegisterGrid(KvPurchaseOrbelGridUI page) => grid = page;

    /// <summary>The page's step of the screen's loading.</summary>
    public void InitializePurchaseItems(Action pOnFinishInitialization)
    {
        // Without a birthday the loading goes on at once and the store stays unstarted; Products
        // is then empty until the birthday is registered.
        if (!IsUserBirthdayRegistered()) pOnFinishInitialization();
        else StartStore(pOnFinishInitialization, reason => initializationFailureReason = reason);
    }

    /// <summary>Starts the store anew and shows what it sells now.</summary>
    public void UpdatePurchaseProducts()
    {
        // Dialogs hold this method as a callback, so it can be called when the page is already
        // gone.
        if (IsDestroyed) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        StartStore(() =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            if (grid != null) grid.RefreshItemList();
            KvDef.UpdateItemPurchase(KvDef.GetCurrentClientTime());
        }, KvPurchaseManager.ShowInitializationFailureDialog);
    }

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        if (IsUserBirthdayRegistered())
        {
            KvUIAudioPlayer.RequestSupporterVoice(() =>
            {
                // The voice may arrive after the player has left the page.
                if (!IsDestroyed) KvUIAudioPlayer.PlaySupporterVoice(KvAcbManager.eSUPPORTER_VOICE_CUE_ID.SUPPORTER_SHOP, false);
            }, Object.Name);
            KvDef.UpdateItemPurchase(KvDef.GetCurrentClientTime());
        }
        else
        {
            KvDialogPurchaseBirthdayInput.SetParameter(UpdatePurchaseProducts);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.PURCHASE_BIRTHDAY_INPUT);
        }
        if (initializationFailureReason is { } reason) KvPurchaseManager.ShowInitializationFailureDialog(reason);
    }

    protected override void OnDestroyed()
    {
        // The callbacks from StartStore hold this page, so they are dropped before its sprites are
        // unloaded.
        KvPurchaseManager.ClaerCallbacks();
        foreach (var product in Products) product.UnloadSpriteCache();
        KvUIAudioPlayer.StopVoice(0);
        KvUIAudioPlayer.UnloadSupporterVoice();
        I = null;
    }

    private static void OpenDialogForReqMyPage()
    {
        // Left before the message is requested, so that closing it leads to the player's page.
        KvDialogCommonWindowBase.SetOnPopDownEnd(() => KvUIManager.ReqScreen(eSCREENPATHTYPE.MY_PAGE));
        KvShopWindows.Tell(c_COMMON__NULL, c_SHOP__STORE_CONNECTION_FAILED);
    }

    /// <param name="onEnded">Runs once, however the start ends.</param>
    private void StartStore(Action onEnded, Action<KvPurchaseManager.eINITIALIZATION_FAILURE> onFailed)
    {
        // The callbacks are set before Init, so that a result that comes at once finds them in
        // place.
        KvPurchaseManager.SetOnPurchaseCompleted(OnPurchaseCompleted);
        KvPurchaseManager.SetOnPurchaseFailed((_, reason) => ShowPurchaseFailedDialog(reason));
        KvPurchaseManager.SetOnGetInvalidProduct(ShowInvalidProductDialog);
        KvPurchaseManager.SetOnInitialized(() => LoadOrbelSprites(onEnded));
        KvPurchaseManager.SetOnInitializeFailed(reason =>
        {
            onFailed(reason);
            onEnded();
        });
        KvPurchaseManager.SetOnInitializeTimeOut(() =>
        {
            // An answer that comes after the timeout would end the start a second time, so both
            // callbacks are removed before onEnded runs.
            KvPurchaseManager.SetOnInitialized(null);
            KvPurchaseManager.SetOnInitializeFailed(null);
            onEnded();
            OpenDialogForReqMyPage();
        });
        KvPurchaseManager.Init(bSkipMaintenance: false);
    }

    private void LoadOrbelSprites(Action pOnLoadFinidhed)
    {
        // The order matters: first the cells that show the old sprites go, then the sprites, and
        // only then is the list replaced, since the old products could not be reached through it
        // afterwards.
        if (grid != null) grid.RemoveGridItems();
        foreach (var product in Products) product.UnloadSpriteCache();
        Products = [.. KvPurchaseManager.GetProducts().Where(product => product.IsValidItem())
            .OrderByDescending(product => product.priority)];
        // A product counts as done when its sprite request answers, whatever the answer holds,
        // because the result is ignored here.
        KvShopViews.LoadEach(Products, (product, done) => product.GetSpriteItem(_ => done()), pOnLoadFinidhed);
    }
}
