using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>A family of master rows. Every class that implements this is found; their rows follow each other by the classes' names.</summary>
internal interface IRows
{
    /// <summary>Rows of any tables. One without an id gets the next of its table.</summary>
    IEnumerable<KvMasterData> All();

    /// <summary>Says which rows and files these rows refer to, and what else the game takes for granted of them.</summary>
    void Examine(Check check) { }
}
