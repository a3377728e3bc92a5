namespace Troupe.World.Tables;

/// <summary>
/// Ids of rows of which each owner has a list, all lists equally long. They were once given in the order of the rows, and saves know
/// them so: what is added to the lists gets higher ids and moves none.
/// </summary>
internal static class FixedId
{
    private const int Beyond = 10_000;

    /// <param name="owner">From 0, and new owners last.</param>
    /// <param name="place">In the owner's list, from 0, and new rows last.</param>
    /// <param name="first">How long the lists were at first.</param>
    public static int Of(int owner, int place, int first) => place / first * Beyond + owner * first + place % first + 1;
}
