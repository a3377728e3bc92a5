namespace Troupe.Client;

/// <summary>Puts accessories on idols.</summary>
public static class ZlOptional
{
    /// <summary>
    /// From then on it moves with its bone, plays its clip by the live's clock, and is coloured and hidden with her. Nothing
    /// happens where the idol, the bone or the accessory is missing.
    /// </summary>
    public static void Process_CharaAttachment(ZlModelController? pCharaModel, ZlOptParam_CharaAttach pParam)
    {
        if (pCharaModel == null || pCharaModel.GetZlAnimation() is not { } dance) return;
        var accessory = pParam.pObj2attach;
        if (accessory == null || dance.Object.FindBelow(pParam.pBoneName) is not { } bone) return;
        _SearchTopAnimation(accessory)?.Object.GetOrAdd<ZlAnimationLive>().SetAnimationTimeOffset(pParam.fAnimOffsetInFrame / 60);
        accessory.SetParent(new SceneObject("[ROOT-optional]", bone)
        {
            LocalPosition = pParam.vOffsetPos, Angles = pParam.vRotation, Scale = pParam.vScale,
        });
        foreach (var renderer in accessory.GetAllBelow<MeshView>())
        {
            renderer.Material = renderer.OwnMaterial;
            pCharaModel.AddRenderer(renderer);
        }
    }

    private static ClipPlayer? _SearchTopAnimation(SceneObject pObject) => pObject.GetBelow<ClipPlayer>(includeInactive: true);
}
