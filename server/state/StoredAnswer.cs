namespace Troupe.Server;

/// <summary>What a call was answered, in case the answer was lost and the client calls again.</summary>
public sealed record StoredAnswer(string Address, string Token, string Request, string Answer);
