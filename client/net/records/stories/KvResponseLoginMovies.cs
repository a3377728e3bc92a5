namespace Troupe.Client;

/// <summary>Answer to LOGIN_MOVIES: movies to play at login, in order.</summary>
public class KvResponseLoginMovies
{
    public KvResponseLoginMovies.LoginMovie[] movies = [];

    public class LoginMovie
    {
        public int id;
        public string moviePath = "";
    }
}
