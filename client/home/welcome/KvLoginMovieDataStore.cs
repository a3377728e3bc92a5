/*
 * Keeps the ids of started movies in local data, so that the welcome can pass over them.
 */
namespace Troupe.Client;

/// <summary>The movies of the welcome that have been started on this machine.</summary>
public class KvLoginMovieDataStore
{
    private const string PlayedMovieIdKey = "PLAYED_LOGIN_MOVIE_DATA_KEY";

    public List<int> viewedSetId = [];

    public static bool IsPlayedMovie(int id) => Load().viewedSetId.Contains(id);

    /// <summary>
    /// Loads the list, adds the id and saves it whole; 3 and 5 with another 5 stay 3 and 5.
    /// </summary>
    public static void SavePlayingMovieId(int id) =>
        KvLocalDataManager.SaveUserClass(new KvLoginMovieDataStore { viewedSetId = [.. Load().viewedSetId.Union([id])] }, PlayedMovieIdKey);

    private static KvLoginMovieDataStore Load() => KvLocalDataManager.LoadUserClassOrNew<KvLoginMovieDataStore>(PlayedMovieIdKey);
}
