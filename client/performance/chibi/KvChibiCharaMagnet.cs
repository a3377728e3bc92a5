namespace Troupe.Client;

/// <summary>An idol's small picture, pinned to the outwork board in a frame of her attribute's colour. Load her before it starts.</summary>
public class KvChibiCharaMagnet : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/ChibiCharaMagnet";

    [Set] public Image idolImage;
    [Set] public Graphic frameImage;

    /// <summary>By element.</summary>
    public List<Color> elementColors = [];

    private KvMasterCharacter? mbrMasterCharacter;

    public static KvChibiCharaMagnet Create(SceneObject pParent) => KvDef.LoadObjectTemplate<KvChibiCharaMagnet>(c_TEMPLATE_PATH, pParent)!;

    public void LoadData(int sCharacterId, KvMasterDataService pMasterDataService)
    {
        mbrMasterCharacter = pMasterDataService.GetMasterData<KvMasterCharacter>()[sCharacterId];
        mbrMasterCharacter.GetSpriteStandingMini(sprite =>
        {
            if (idolImage == null) return;
            idolImage.Sprite = sprite;
            idolImage.Enabled = true;
            idolImage.UseNativeSize();
        }, false);
    }

    public void LoadDataFromCardId(int sCardId, KvMasterDataService pMasterDataService) =>
        LoadData(pMasterDataService.GetMasterData<KvMasterCard>()[sCardId].characterId, pMasterDataService);

    /// <summary>Whole numbers, from one below the first end of each range to its second.</summary>
    public KvChibiCharaMagnetTransform CalcRandomTransform(Vector2 vPosYRandomRange, Vector2 vAngleRandomRange)
    {
        return new() { localPosition = new(0, Draw(vPosYRandomRange), 0), rotate = Draw(vAngleRandomRange) };

        static int Draw(Vector2 range) => Loop.Random.Next((int)range.X - 1, (int)range.Y + 1);
    }

    /// <summary>Moves and turns it on from where it is.</summary>
    public void SetTransform(KvChibiCharaMagnetTransform pTransform)
    {
        Object.LocalPosition += pTransform.localPosition;
        Object.Angles += new Vector3(0, 0, pTransform.rotate);
    }

    protected override void OnStarted()
    {
        if (mbrMasterCharacter is not null) frameImage.Color = elementColors[mbrMasterCharacter.element];
    }

    protected override void OnDestroyed() => mbrMasterCharacter?.UnloadAllSprites(false);
}
