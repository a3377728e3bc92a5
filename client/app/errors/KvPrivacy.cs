using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>Takes out of a text what is nobody else's business, before the player shows it to others.</summary>
public static partial class KvPrivacy
{
    private const string Hidden = "…";

    /// <summary>
    /// Hides names, folders that hold one, what an address asks for, values that could not be read, and whatever looks like a
    /// key, a token or a code.
    /// </summary>
    public static string Hide(string text)
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (home.Length > 1) text = Regex.Replace(text, $@"(?<!\w){Regex.Escape(home)}(?!\w)", "~");
        if (Environment.UserName is { Length: > 0 } user)
            text = Regex.Replace(text, $@"(?<=[/\\]){Regex.Escape(user)}(?=[/\\])", Hidden);
        if (KvUserData.I is not null && KvUserData.GetUserDataCommon().Name.Value is { Length: > 0 } name)
            text = Regex.Replace(text, $@"(?<![A-Za-z0-9]){Regex.Escape(name)}(?![A-Za-z0-9])", Hidden);
        text = Accounts().Replace(text, $"$1{Hidden}@");
        text = Questions().Replace(text, $"$1{Hidden}");
        text = Values().Replace(text, $"$1{Hidden}$2");
        return Codes().Replace(text, Hidden);
    }

    [GeneratedRegex(@"(\w://)[^/\s@]*@")]
    private static partial Regex Accounts();

    /// <summary>All that follows an address's path.</summary>
    [GeneratedRegex(@"(\w://[^\s?#'""]*)[?#][^\s'""]*")]
    private static partial Regex Questions();

    /// <summary>What those complain about who read numbers, dates and JSON.</summary>
    [GeneratedRegex(@"((?:[Ss]tring|[Vv]alue) ['""]|convert string to [\w ]+: )[^\n]*?(['""] (?:to|is|was) |\. Path)")]
    private static partial Regex Values();

    /// <summary>Long, and of letters and digits mixed.</summary>
    [GeneratedRegex(@"(?<![A-Za-z0-9+=-])(?=[0-9+=-]*[A-Za-z])(?=(?:[A-Za-z+=-]*[0-9]){3})[A-Za-z0-9+=-]{16,}")]
    private static partial Regex Codes();
}
