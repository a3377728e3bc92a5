/*
 * Copies both sequences into arrays when constructed, so later changes to the sources stay
 * outside.
 */
namespace ModelViewEngine.IO;

/// <summary>What a view begins with.</summary>
public struct InputData(IEnumerable<StagePack> stages, IEnumerable<CharaPack> characters)
{
    public StagePack[] Stages { get; } = [.. stages];
    public CharaPack[] Characters { get; } = [.. characters];
    public Action<ModelViewManager>? OnSetUp, OnTearDown;
}
