namespace Troupe.Client;

/// <summary>Where a card gains levels.</summary>
public partial class KvScreenLessonTop : Component
{
    [OfPlayer] internal static KvUserCard? s_UserCard;

    public static void SetInputParam(KvUserCard pUserCard) => s_UserCard = pUserCard;
}
