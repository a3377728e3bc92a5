/*
 * Describes one drawn card; whether it is change-only comes from the master card found by cardId.
 */
namespace Troupe.Client;

/// <summary>One drawn card.</summary>
public class KvResponseGashaDrawItem
{
    public int cardId;
    public int level;
    public int exp;
    public int effectType;
    public bool isNewCard;
    public bool isNewCharacter;

    public bool IsChangeOnly() => KvDef.GetMasterCardByCardID(cardId).IsChangeOnly();
}
