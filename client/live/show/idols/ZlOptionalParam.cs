namespace Troupe.Client;

/// <summary>What the idols of a live wear beside their costumes.</summary>
public class ZlOptionalParam
{
    /// <summary>By slot.</summary>
    public List<ZlOptParam_CharaAttach> pCharaAttachments = [];
}

/// <summary>An accessory, and how it sits on a bone; the turn is in degrees.</summary>
public class ZlOptParam_CharaAttach
{
    public SceneObject? pObj2attach;
    public string pBoneName = "j_head";
    public Vector3 vOffsetPos, vRotation, vScale = Vector3.One;

    /// <summary>By so many sixtieths of a second its clip is ahead of the live.</summary>
    public float fAnimOffsetInFrame;
}
