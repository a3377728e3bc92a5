/*
 * Shows one work, the slots for its magnets and the gain it would bring, and pulls the selected
 * idol's magnet in when it comes near. The other idols' magnets are kept in a list, while the
 * selected one is held apart: MoveSelectedIdolMagnet gives it a slot without adding it, so the
 * list still tells who her partners would be. Reset, Assign and then SetUp prepare the sheet, and
 * SetUp must come before MainUpdate, which tests the selected magnet each frame. Dragging and the
 * button both end in MoveSelectedIdolMagnet.
 */
namespace Troupe.Client;

/// <summary>One work on the board, with the magnets of those who will do it.</summary>
public class KvWorkSheet : Component
{
    [Set] public SceneObject objectNext, objectChosen;
    [Set] public Text textNextLabel, textNextValue, textWorkName;
    [Set] public Box imageLabelBG, imageWorkFrame, imageMagnetIcon;
    [Set] public Image imageWork;
    /// <summary>Over the first a magnet has its preview, over the second it settles. Every slot must lie within the first.</summary>
    [Set] public KvGeo geoShowArea, geoMoveArea;
    [Set] public KvButtonFast buttonMove;
    /// <summary>The slots for so many magnets.</summary>
    public List<Vector2> magnetPostions1 = [], magnetPostions2 = [], magnetPostions3 = [], magnetPostions4 = [], magnetPostions5 = [];
    public float moveDuration = 0.3f;

    private readonly List<KvIdolMagnet> mbrAssignedIdolMagnets = [];
    private KvScreenWorkGroupSelectWork mbrParent;
    private KvWorkPartWorkModel mbrWorkModel;
    private KvIdolMagnet mbrSelectedIdolMagnet;
    private bool mbrIsValid = true;

    /// <summary>
    /// Asks the model, not the magnet's position: the idol must already be assigned to this work
    /// for a gain to show.
    /// </summary>
    private bool HasSelectedIdol => mbrSelectedIdolMagnet.GetIdolModel().GetAssignedWorkModel() == mbrWorkModel;

    public KvWorkPartWorkModel GetWorkModel() => mbrWorkModel;

    public void Initialize(int sIndex, KvScreenWorkGroupSelectWork pParent)
    {
        var host = KvScreenWorkGroup.I!;
        mbrParent = pParent;
        mbrWorkModel = host.GetWorkModel(sIndex);
        KvSpriteManager.RequestSprite(mbrWorkModel.GetMstWork().imageThumbnailPath, host.GetAsyncLoadHelper().Register(imageWork.Expect()),
            KvScreenWorkGroup.c_SCREEN_NAME);
        imageLabelBG.Color = imageWorkFrame.BorderColor = imageMagnetIcon.Color = mbrWorkModel.GetMainColor();
        textWorkName.Content = mbrWorkModel.GetName();
        textWorkName.OutlineColor = mbrWorkModel.GetOutlineColor();
        buttonMove.OnClickUp(MoveSelectedIdolMagnet);
        buttonMove.OnClickDown(() => KvTutorialManager.I?.HidePointer());
    }

    public void Reset() => mbrAssignedIdolMagnets.Clear();

    /// <summary>For the idols who were not selected.</summary>
    public void Assign(KvIdolMagnet pMagnet)
    {
        if (!mbrAssignedIdolMagnets.Contains(pMagnet)) mbrAssignedIdolMagnets.Add(pMagnet);
    }

    /// <param name="bIsValid">Else a magnet that is dropped here is sent home.</param>
    public void SetUp(KvIdolMagnet pSelectedMagnet, bool bIsValid)
    {
        mbrSelectedIdolMagnet = pSelectedMagnet;
        mbrIsValid = bIsValid;
        buttonMove.SetEnabled(bIsValid);
        // Zip stops at the shorter side, so with no magnets, or more than five, nothing is moved.
        foreach (var (magnet, slot) in mbrAssignedIdolMagnets.Zip(SlotsFor(mbrAssignedIdolMagnets.Count)))
            magnet.Object.LocalPosition = slot;
        HideSimulatedValue();
    }

    public List<Vector2>? GetMagnetPositions(int n) => n switch
    {
        1 => magnetPostions1,
        2 => magnetPostions2,
        3 => magnetPostions3,
        4 => magnetPostions4,
        5 => magnetPostions5,
        _ => null,
    };

    /// <summary>
    /// Slots are offsets from the sheet: a sheet at (100, 50, 0) and a slot of (20, -10) give (120,
    /// 40, 0). SetUp assigns the result to a magnet's LocalPosition, so magnets and sheet need the
    /// same parent space.
    /// </summary>
    private IEnumerable<Vector3> SlotsFor(int n) =>
        (GetMagnetPositions(n) ?? []).Select(slot => Object.LocalPosition + new Vector3(slot, 0));

    public void MainUpdate()
    {
        if (!geoShowArea.IsCollisionXY(mbrSelectedIdolMagnet.GetGeo(), true)) return;
        mbrParent.TryShowNextValue(this);
        // This holds in every frame while the magnet overlaps; Movable and TryTakeChoice decide
        // whether anything comes of it.
        if (geoMoveArea.IsCollisionXY(mbrSelectedIdolMagnet.GetGeo(), true)) MoveSelectedIdolMagnet();
    }

    /// <summary>The others make room for the selected magnet, if it lies free and the week has no work yet.</summary>
    public void MoveSelectedIdolMagnet()
    {
        if (!mbrSelectedIdolMagnet.Movable()) return;
        // Sending the magnet home does not ask for the choice, so the week stays open for another
        // work.
        if (!mbrIsValid) mbrSelectedIdolMagnet.MoveToDefaultPos(moveDuration);
        else if (mbrParent.TryTakeChoice())
        {
            // The selected magnet comes last and takes the last slot. With two others the three
            // use magnetPostions3: the others glide to its first two slots and the selected one to
            // the third.
            KvIdolMagnet[] magnets = [.. mbrAssignedIdolMagnets, mbrSelectedIdolMagnet];
            foreach (var (magnet, slot) in magnets.Zip(SlotsFor(magnets.Length))) magnet.Move(slot, moveDuration);
        }
    }

    public void ShowSimulatedValue()
    {
        foreach (var magnet in mbrAssignedIdolMagnets) magnet.ShowNextMotivation();
        // The two gains exclude each other: trust needs no other magnet here, bond exactly one.
        // With two or more others both are 0 and objectNext is hidden.
        int trust = GetNextExpTrust(), bond = GetNextExpKizuna();
        objectChosen.Active = HasSelectedIdol;
        objectNext.Active = trust > 0 || bond > 0;
        textNextLabel.Content = KvLocalizeManager.Format(trust > 0 ? KvLocalizeCode.c_COMMON__TRUST : KvLocalizeCode.c_COMMON__KIZUNA);
        textNextValue.ShowPlain(trust > 0 ? trust : bond);
    }

    public void HideSimulatedValue()
    {
        foreach (var magnet in mbrAssignedIdolMagnets) magnet.HideNextMotivation();
        objectChosen.Active = objectNext.Active = false;
    }

    /// <summary>What the selected idol gains by working here alone.</summary>
    public int GetNextExpTrust() =>
        HasSelectedIdol && mbrAssignedIdolMagnets is [] ? mbrSelectedIdolMagnet.GetIdolModel().GetAcquireTrustExpNext() : 0;

    /// <summary>What she gains with her one partner here.</summary>
    public int GetNextExpKizuna() => HasSelectedIdol && mbrAssignedIdolMagnets is [var partner]
        ? KvScreenWorkGroup.I!.GetKizunaModels().Get(partner.GetIdolModel(), mbrSelectedIdolMagnet.GetIdolModel()).GetAcquireKizunaExpNext()
        : 0;
}
