namespace Troupe.Client;

/// <summary>What the question about a colleague shows, and what its answers do.</summary>
public class KvDialogProducerRequestConfirmationParam
{
    public KvScreenProducer.eDISPLAY_TYPE mbrDisplayType = KvScreenProducer.eDISPLAY_TYPE.TYPE_FRIEND;

    /// <summary>A tap beside the dialog closes it.</summary>
    public bool mbrIsTapCloseDialog;

    public string mbrUserName = "", mbrProducerLevel = "";
    public Sprite? mbrCharaSprite;
    public Action? cbOkEvent, cbCancelEvent, cbCloseEvent;
}
