using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <summary>A page of the friend list. That of the friends sends the yells, one call at a time.</summary>
public class KvScreenFriendListInertItem : Component
{
    public KvScreenFriendList.eDISPLAY_MODE listType;
    [Set] public KvScrollList scrollList;
    [Set] public SceneObject objNonActive, yellBar;
    [Set] public KvButtonFast sendAllButton, sortButton;
    [Set] public KvYellEffect yellAnimation;

    private bool isSending;

    public bool IsOfFriends => listType == KvScreenFriendList.eDISPLAY_MODE.FRIEND;

    /// <summary>
    /// Fetched anew on each use, because UpdateFriendList may put another list in its place.
    /// </summary>
    private List<KvResponseFriendship> Entries => KvScreenFriendList.I!.GetFriendList(listType);

    private IEnumerable<KvScreenFriendListScrollItem> Rows =>
        (scrollList.GetScrollItems() ?? []).Select(item => item.Get<KvScreenFriendListScrollItem>()!);

    public void SendYell(KvResponseFriendship pFriendship) =>
        Send<KvResponseSendYell>(eAPITYPE.SEND_YELL, new KvRequestSendYell { id = pFriendship.id }, answer =>
    {
        // The friends are taken first, since that may rebuild the rows; the yelled one is then
        // looked up among the rows now there. If she has none, no coins fly.
        TakeFriends(answer.approvedFriendships);
        Rows.FirstOrDefault(row => (int)row.Friendship.id == answer.yelledFriendshipId)?.yellAnimation.Play(1);
    });

    protected override void OnStarted()
    {
        sendAllButton.OnClickUp(() => Send<KvResponseSendYellAll>(eAPITYPE.SEND_YELL_ALL, null, answer =>
        {
            TakeFriends(answer.approvedFriendships);
            yellAnimation.Play(answer.yelledFriendshipIds.Length);
        }));
        sortButton.OnClickUp(() =>
        {
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.FRIEND_LIST_SORT);
            KvDialogFriendListSort.I?.SetOnDecideClicked(() =>
            {
                // The order matters: the friends are sorted and the place is set to the top before
                // Fill reads both.
                KvScreenFriendList.I!.SortFriends();
                KvScreenFriendList.ScrollPositionOf(listType) = 1;
                Fill();
            });
        });
        Fill();
        // Subscribed after the first Fill, so that filling does not overwrite the place kept from
        // the last visit. The clamp keeps a pull beyond the edge out: 1.08 is stored as 1.
        scrollList.theScrollRect!.Changed += place => KvScreenFriendList.ScrollPositionOf(listType) = Math.Clamp(place.Y, 0, 1);
    }

    private void Fill()
    {
        // Read before the rows are rebuilt, because a change of the scroll place during that would
        // be stored over it.
        float place = KvScreenFriendList.ScrollPositionOf(listType);
        objNonActive.Active = Entries.Count == 0;
        yellBar.Active = IsOfFriends && Entries.Count > 0;
        sendAllButton.SetUsable(Entries.Exists(entry => entry.yellable));
        scrollList.Fill<KvScreenFriendListScrollItem, KvResponseFriendship>(Entries, (row, entry) => row.SetData(this, entry));
        scrollList.theScrollRect!.NormalizedPosition = new(0, place);
    }

    private void Send<T>(eAPITYPE kind, object? request, Action<T> take) where T : class, new()
    {
        // A tap while a call runs is dropped, not queued. Both the answer and the error release
        // the flag; without that the page could send nothing more.
        if (isSending) return;
        isSending = true;
        KvAPIManager.ReqAPI<T>(kind, answer =>
        {
            isSending = false;
            // The answer may come after the player has left, when the rows and
            // KvScreenFriendList.I may be gone.
            if (!IsDestroyed) take(answer);
        }, request, error =>
        {
            isSending = false;
            return KvShopWindows.ReloadIfAsked(error, KvScreenDef.eSCREENPATHTYPE.FRIEND_LIST);
        });
    }

    /// <summary>While the friends are the same, their rows stay where they are.</summary>
    private void TakeFriends(KvResponseFriendship[] friends)
    {
        if (!KvScreenFriendList.IsFriendListEquals(Entries, friends))
        {
            KvScreenFriendList.I!.UpdateFriendList([.. friends]);
            Fill();
            return;
        }
        // The check above has shown that both sides hold the same ids, so First finds a match. The
        // entries are changed in place, and as the rows hold these same objects, ShowYellable sees
        // the new value.
        foreach (var entry in Entries) entry.yellable = friends.First(x => x.id == entry.id).yellable;
        foreach (var row in Rows) row.ShowYellable();
        sendAllButton.SetUsable(Entries.Exists(entry => entry.yellable));
    }
}
