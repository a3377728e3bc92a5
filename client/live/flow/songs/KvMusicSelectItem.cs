/*
 * On start an item fetches its song from KvMusicSelect by its index in the ring. In every late
 * frame it derives opacity, sideways shift and tappability from its distance to the middle, and
 * the item in the middle reports itself as selected. A tap instead moves the whole ring through
 * parentAnimPlayer; while that plays, selection waits.
 */
namespace Troupe.Client;

/// <summary>One song of the ring. It fades towards the edges, chooses itself in the middle, and goes there when it is tapped.</summary>
public class KvMusicSelectItem : Component
{
    /// <summary>In pitches: nearer than this counts as the middle.</summary>
    private const float c_CENTER = 0.1f;

    private const float c_MOVE_SECONDS = 0.1f, c_CURVE = 2.5f;

    [Set] public KvScrollLoop parentScroll;
    [Set] public KvScrollItem item;
    [Set] public OpacityGroup canvasGroup;
    [Set] public KvButtonFast buttonItem;
    [Set] public Image imageJacket;
    [Set] public Text textTitle;
    [Set] public SceneObject plate, frame, pickup, campaignPickupIcon, missionTargetIcon, newIcon;

    /// <summary>On the object that carries the ring.</summary>
    [Set] public KvAnimPlayer parentAnimPlayer;

    private readonly KvFlashingIcon flashingIcon = new(KvMusicSelect.c_MARK_SECONDS);
    private KvSongSet songSet = null!;

    /// <summary>In pitches above the middle.</summary>
    private float ItemPosition => item.GetPosInContentSpace().Y / KvMusicSelect.c_PITCH;

    public void SetData(KvSongSet pSongSet, KvPlayType pPlayType)
    {
        songSet = pSongSet;
        imageJacket.Sprite = pSongSet.pJacketSprite;
        textTitle.Content = pSongSet.pMaster.title;
        if (pSongSet.bIsLocked) KvMusicSelectLockedItem.LoadSmall(imageJacket.Object);
        SetPlayType(pPlayType);
    }

    /// <summary>
    /// Also called by KvMusicSelect when the play type changes. SetData must have come first, since
    /// songSet is null until then.
    /// </summary>
    public void SetPlayType(KvPlayType pPlayType)
    {
        newIcon.Active = !songSet.bIsLocked && songSet.FindChart(pPlayType) is { bIsNew: true };
        flashingIcon.ClearIcon();
        if (songSet.bIsPickup) flashingIcon.AddIcon(pickup);
        if (songSet.IsCampaignTargetPlayType(pPlayType)) flashingIcon.AddIcon(campaignPickupIcon);
        if (KvMusicSelect.I!.IsMissionTarget(songSet)) flashingIcon.AddIcon(missionTargetIcon);
    }

    protected override void OnStarted()
    {
        KvMusicSelect.I!.SetItem(item.itemIndex, this);
        buttonItem.OnClickUp(MoveToCenter);
    }

    // Late, so that the ring has moved and wrapped before its items take their look from their place.
    protected override void OnLateFrame()
    {
        var select = KvMusicSelect.I!;
        float position = ItemPosition, length = MathF.Abs(position);
        // How many pitches away an item has vanished. With 5 shown it is 3 both ways, so items
        // fade between 2 and 3 pitches. With 4 shown it is 3 above but 2 below, which puts the
        // extra song above the middle.
        int reach = (select.GetDisplayItemCount() + (position > 0 ? 2 : 1)) / 2;
        canvasGroup.Alpha = length < c_CENTER ? 1 : Math.Clamp(reach - length, 0, 1);
        buttonItem.Enabled = canvasGroup.Alpha > 0 && !KvTutorialManager.IsInTutorial();
        // The shift grows with the square of the distance, 2.5 at one pitch and 10 at two, which
        // bends the column into an arc.
        plate.AnchoredPosition = new(-c_CURVE * length * length, 0);
        flashingIcon.Update();
        // Songs that merely pass the middle during a tap's move must not be chosen, or each would
        // start its preview.
        if (parentAnimPlayer.isPlaying) return;
        frame.Active = length < c_CENTER;
        // Reported in every frame; SetSelected ignores an index that is already chosen.
        if (frame.Active) select.SetSelected(item.itemIndex);
    }

    private void MoveToCenter()
    {
        if (item.IsMoved() || MathF.Abs(ItemPosition) < c_CENTER || parentAnimPlayer.isPlaying) return;
        var start = new Vector4(parentAnimPlayer.Object.LocalPosition, 0);
        // Snapping would pull against the animation, so it rests until the end callback turns it
        // on again.
        parentScroll.isSnapItem = false;
        // The ring moves against the item's offset: one 2 pitches above the middle lowers the ring
        // by 280, one a pitch below raises it by 140.
        parentAnimPlayer.animKeys =
        [
            new()
            {
                theObject = parentAnimPlayer.Object, animType = KvAnimPlayer.eANIMTYPE.MOVE, animDuration = c_MOVE_SECONDS,
                tweenFrom = start, tweenTo = start with { Y = start.Y - KvMusicSelect.c_PITCH * ItemPosition },
            },
        ];
        parentAnimPlayer.SetOnEndAll(() => parentScroll.isSnapItem = true);
        parentAnimPlayer.PlayAll();
    }
}
