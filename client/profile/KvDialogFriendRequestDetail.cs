namespace Troupe.Client;

/// <summary>Another producer, who may be asked to be a friend.</summary>
public class KvDialogFriendRequestDetail : Component
{
    public static void SetParam(KvResponseFriendDetail pFriendInfo, Action? cbOnCloseDialog, Action? cbOnErrorDialog) { }
}
