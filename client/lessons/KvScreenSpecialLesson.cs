namespace Troupe.Client;

/// <summary>Where a card works through its schedule book.</summary>
public partial class KvScreenSpecialLesson : Component
{
    [OfPlayer] internal static KvUserCard? s_UserCard;

    public static void SetInputParam(KvUserCard pUserCard) => s_UserCard = pUserCard;
}
