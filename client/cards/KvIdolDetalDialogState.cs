namespace Troupe.Client;

/// <summary>What the dialog of a card shows.</summary>
public class KvIdolDetalDialogState
{
    public KvUserCharacter? userCharacter;
    public bool isDisplayMaxStatus, isActionButtonVisiable, isZorviLiveConditionVisiable, isMarathonSpecialVisiable, doReqDetail;
}
