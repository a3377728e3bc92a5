using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <summary>What both shows take from deck and song.</summary>
public static partial class KvZethLiveCommon
{
    /// <summary>The colour of the deck's centre; white when she has none.</summary>
    public static Color GetCenterColor(KvUserDeck pDeck) =>
        pDeck.GetCenterCard()!.GetMasterCard().GetMasterCharacter().imageColorRgba is { Length: > 0 } rgba
            ? ZlDef.HexStringToColor(rgba) : Color.White;

    public static ZethLiveParam_Intro GetSongInfoForIntro(KvMasterSong pSong) => new()
    {
        pSongTitle = pSong.title, pSongDesc = LineBreak().Replace(pSong.description, " "),
        pProducer = (KvLocalizeManager.GetMessage(KvLocalizeCode.c_LIVE__INTRO_PRODUCER) is { } label ? label.message + ": " : "")
            + KvUserData.GetUserDataCommon().Name.Value,
    };

    [GeneratedRegex("\n|<br>", RegexOptions.IgnoreCase)]
    private static partial Regex LineBreak();
}
