using System.Collections;

namespace Troupe.Client;

/// <summary>The identity under which advertisers know a device; a desktop has none.</summary>
public static class AdvertisingIdGetter
{
    private static bool hasAdvertisingId;
    private static Action<string>? onSuccess, onFailure;

    /// <summary>A routine that ends when the answer is there.</summary>
    public static IEnumerator RequestAdvertisingIdAsync(Action<string> onSuccessArg, Action<string> onFailureArg)
    {
        onSuccess = onSuccessArg;
        onFailure = onFailureArg;
        OnCompleteGetAdvertisingId("", false, "It is unable to get Advertising Id.");
        while (!hasAdvertisingId) yield return null;
    }

    public static void OnCompleteGetAdvertisingId(string advertisingId, bool trackingEnabled, string error)
    {
        if (IsSuccess(error)) onSuccess?.Invoke(advertisingId);
        else onFailure?.Invoke(error);
        hasAdvertisingId = true;
    }

    public static bool IsSuccess(string error) => string.IsNullOrEmpty(error);
}
