namespace Troupe.Client;

/// <summary>Asks before something is done about a friendship.</summary>
public class KvDialogFriendRequest : Component
{
    public enum eREQUEST_TYPE { REQUEST, CANCEL, APPROVE, REJECT, DELETE }

    public static void SetRequestParam(eREQUEST_TYPE eRequestType, uint sRequestUserId, string pRequestUserName, ulong lFriendshipId) { }

    public static void SetOnSuccessRequest(Action? cbOnSuccess) { }
}
