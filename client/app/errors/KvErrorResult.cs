/*
 * Pairs an outcome code, fixed at construction, with a message that can still be replaced. Only
 * the code decides between Succeed and Failed; the message has no say.
 */
namespace Troupe.Client;

/// <summary>What operations return instead of throwing.</summary>
public struct KvErrorResult(KvErrorCode errorCode, string? message)
{
    /// <summary>
    /// A default struct holds code 0, so it counts as a success.
    /// </summary>
    private readonly KvErrorCode _errorCode = errorCode;

    public static readonly KvErrorResult SUCCESS = new(KvErrorCode.Success, null);
    public static readonly KvErrorResult FAILED = new(KvErrorCode.Failed, null);
    public static readonly KvErrorResult UNKNOWN_ERROR = new(KvErrorCode.UnknownError, null);

    public string? ErrorMessage { get; set; } = message;

    public static KvErrorResult Create(KvErrorCode errorCode, string? message) => new(errorCode, message);

    public readonly bool Succeed() => _errorCode == KvErrorCode.Success;

    public readonly bool Failed() => !Succeed();
}
