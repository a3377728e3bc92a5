namespace Troupe.World.Stories;

/// <summary>What opens an episode, and on which shelf it stands.</summary>
internal enum EpisodeKind { Opening, Before, After, Memory, Later, Login, Extra, Item, Radio }

/// <summary>One scene of a screenplay: a drama of the game.</summary>
/// <param name="Text">As it is written, which is all that its files depend on.</param>
internal sealed record Episode(Screenplay Play, EpisodeKind Kind, int Number, string Title, List<Beat> Beats, string Text)
{
    public const int OpeningId = 980098001;

    public bool IsOfEvent => Play.Folder == "events";

    /// <summary>Of an episode before or after a quest.</summary>
    public int QuestId => IsOfEvent ? Play.Number * 10 + Number : (Play.Number - 1) * 4 + Number;

    public int Id => Kind switch
    {
        EpisodeKind.Opening => OpeningId,
        EpisodeKind.Before => 10_001 + QuestId * 10,
        EpisodeKind.After => 10_002 + QuestId * 10,
        EpisodeKind.Memory => 20_000 + Number,
        EpisodeKind.Later => 21_000 + Number,
        EpisodeKind.Radio => 40_000 + Number,
        _ => 30_000 + Play.Number * 100 + Number,
    };

    /// <summary>Every line is spoken; in other episodes the idols only call out.</summary>
    public bool IsVoiced => Kind == EpisodeKind.Opening || Play is { Folder: "main", Number: 1 };

    /// <summary>All lines, of all answers too.</summary>
    public IEnumerable<Beat> AllBeats => Beats.SelectMany(beat =>
        beat is Choice choice ? choice.Branches.SelectMany(branch => branch.Beats.Prepend(branch.Answer)) : [beat]);

    /// <summary>Those who are seen, as they first come.</summary>
    public IEnumerable<Speaker> Cast =>
        AllBeats.Select(beat => (beat as Speech)?.Speaker ?? (beat as Entrance)?.Speaker).OfType<Speaker>().Where(x => x.IsShown)
            .Distinct();
}
