namespace Troupe.Client;

/// <summary>How the list of idols opens.</summary>
public partial class KvScreenIdolListParameter
{
    public KvScreenIdolList.eSCREEN_MODE eScreenMode;
    public KvScreenDef.eSCREENPATHTYPE eBackScreen;
}
