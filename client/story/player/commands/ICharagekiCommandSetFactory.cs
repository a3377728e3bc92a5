namespace Kv;

/// <summary>Makes the commands for one run of a story.</summary>
public interface ICharagekiCommandSetFactory
{
    ICharagekiCommand[] Create();
}
