namespace Kv.Work;

/// <summary>Stands before each stage, which needs the server's word on the run.</summary>
public sealed class CheckWorkConfirmAction : IAction;
