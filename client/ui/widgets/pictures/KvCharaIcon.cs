namespace Troupe.Client;

/// <summary>An idol's small portrait; transparent until her picture is there.</summary>
public class KvCharaIcon : Component
{
    private const string c_TEMPLATE_PATH = "Template/CharaIcon";

    [Set] public Image imgThubnail;

    private KvMasterCharacter? mbrMstChara;

    public static KvCharaIcon LoadCharaIcon(SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvCharaIcon>(c_TEMPLATE_PATH, pParent)!;

    /// <summary>Hands the icon over once the idol's picture has been dealt with.</summary>
    public static void LoadAsync(SceneObject pParent, KvMasterCharacter pMstChara, Action<KvCharaIcon>? pCallback) =>
        Resources.LoadAsync<SceneObject>(c_TEMPLATE_PATH, template =>
        {
            if (template == null || pParent == null) return;
            var icon = KvDef.Create<KvCharaIcon>(template!, pParent)!;
            icon.SetCharaData(pMstChara, () => pCallback?.Invoke(icon));
        });

    public void SetCharaData(KvMasterCharacter pMstChara, Action? pCallback = null)
    {
        mbrMstChara = pMstChara;
        LoadSprite(pCallback);
    }

    /// <summary>Shows the picture unless another idol has been set meanwhile; calls back in any case.</summary>
    public void LoadSprite(Action? pCallback)
    {
        var asked = mbrMstChara!;
        imgThubnail.Color = Color.Clear;
        asked.GetSpriteThumbnailNormal(sprite =>
        {
            if (imgThubnail != null && mbrMstChara!.keyId == asked.keyId)
            {
                // A white square is no portrait.
                imgThubnail.Color = sprite == null ? Color.Clear : Color.White;
                imgThubnail.Sprite = sprite;
            }
            pCallback?.Invoke();
        }, false);
    }
}
