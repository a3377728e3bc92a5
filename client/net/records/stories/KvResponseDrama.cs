namespace Troupe.Client;

/// <summary>Request of PRE_DRAMA.</summary>
public class KvRequestDrama
{
    public int charaId = 1;
}

/// <summary>The files of a drama: pictures and script below one address, voices below the other.</summary>
public class KvResponseDrama
{
    public string baseUrl = "";
    public List<string> assets = [];
    public string baseUrlAudio = "";
    public List<string> assetsAudio = [];
}

/// <summary>Request of DRAMA_STARTING.</summary>
public class KvRequestDramaStarting
{
    public int drama_id = 1;
}

public class KvResponseDramaStarting
{
    public bool isNew; // the player has not read it yet
    public string baseUrl = "";
    public string baseUrlAudio = "";
    public List<string> assets = [];
    public List<string> assetsAudio = [];

    public override string ToString() =>
        $"isNew : {isNew}\nbaseUrl : {baseUrl}\n{List("assets", assets)}"
        + $"baseUrlAudio : {baseUrlAudio}\n{List("assetsAudio", assetsAudio)}";

    private static string List(string title, List<string> files) =>
        $"{title} : \n{string.Concat(files.Select(file => $"\t{file}\n"))}{new string('-', 51)}\n";
}

/// <summary>Request of DRAMA_ENDING.</summary>
public class KvRequestEndDrama
{
    public int drama_id;
    public bool is_skipped;
}

public class KvResponseEndDrama
{
    public List<KvResponseEndDramaItem> rewards = [];
}

public class KvResponseEndDramaItem
{
    public int itemId;
    public string itemType = "";
    public int quantity;
    public int level;
}
