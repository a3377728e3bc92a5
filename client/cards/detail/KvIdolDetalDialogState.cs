namespace Troupe.Client;

/// <summary>What the dialog of a card shows.</summary>
public class KvIdolDetalDialogState
{
    public KvUserCharacter? userCharacter;
    public bool isDisplayMaxStatus, isZorviLiveConditionVisiable, isMarathonSpecialVisiable;
    public bool isActionButtonVisiable = true;

    /// <summary>The card is the player's, and the server knows more about it.</summary>
    public bool doReqDetail = true;
}
