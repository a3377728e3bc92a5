/*
 * Outcomes that KvErrorResult carries; Success is 0 and thus the default.
 */
namespace Troupe.Client;

public enum KvErrorCode : uint { Success, Failed, UnknownError }
