/*
 * Holds what the announcements share: a subclass stages the ids, the close callback and a flag,
 * and OnCreated turns the ids into master rows before LoadPictures runs on them. OnStarted raises
 * the badge and wires the buttons.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What both announcements of memorial cards do: they raise the badge, and offer the way to the cards.</summary>
public abstract class KvDialogReleasedMemorialBase : Component
{
    private static readonly KvHandover<(int[] Ids, Action? Close, bool IgnoreOnReqScreen)> s_input = new(([], null, false));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, buttonToMemorialCard;

    protected KvMasterMemorialCard[] memorialCards = [];

    private Action? cbClose;
    private bool ignoreCallbackOnReqScreen;

    protected static void Stage(int[] pIds, Action? cbClose, bool bIgnoreOnReqScreen) => s_input.Leave((pIds, cbClose, bIgnoreOnReqScreen));

    protected abstract void LoadPictures(KvLoadCounter pLoads);

    protected override void OnCreated()
    {
        (int[] ids, cbClose, ignoreCallbackOnReqScreen) = s_input.Take();
        // Looked up without a check, so each id must have a master row.
        memorialCards = Array.ConvertAll(ids, id => KvMasterManager.GetMasterData<KvMasterMemorialCard>()[id]);
        KvLoadCounter.LoadOnAwake(this, LoadPictures);
    }

    protected override void OnStarted()
    {
        KvScreenMemorialCardGroup.SetBadge(true);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(() => cbClose?.Invoke());
        buttonToMemorialCard.OnClickUp(() =>
        {
            // The closing handler reads the field only when it runs, so clearing it here keeps the
            // callback from being called.
            if (ignoreCallbackOnReqScreen) cbClose = null;
            // A single card opens its own category; several give 0, which opens the page of
            // categories.
            KvScreenMemorialCardGroup.SetInputParameter(memorialCards is [var only] ? only.categoryId : 0,
                eSCREENPATHTYPE.SPECIAL_STORY_SELECT);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.MEMORIAL_CARD);
        });
    }
}
