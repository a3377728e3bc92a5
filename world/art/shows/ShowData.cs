using System.Security;
using System.Text;
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>What a song's bundle holds for the drawn show beside the song itself: where everybody stands, and the title card.</summary>
internal static class ShowData
{
    public const string Stage = "stage", GlowStick = "glow_stick";

    public static IEnumerable<(string Path, byte[] Bytes)> Of(Song song) =>
    [
        ($"{ZtAssetBundleDef.c_pKEYNAME_SETTINGS}_{song.Id:000}.xml", Encoding.UTF8.GetBytes($"""
            <ZtSettings tex_STAGE="{Stage}" pos_CHARA="-450,-132; -230,-148; 0,-164; 230,-148; 450,-132" tall_CHARA="262"
                        tex_CYALUME="{GlowStick}" partNum_CYALUME="36" partDist_CYALUME="46" pos_CYALUME="0,-372" tall_CYALUME="112"
                        intro_startTime="0.2" intro_duration="3.4"/>
            """)),
        ($"{ZtAssetBundleDef.c_pKEYNAME_INTRO}{song.Id:000}.xml", TitleCard(song)),
    ];

    /// <summary>Both shows open with it.</summary>
    public static byte[] TitleCard(Song song) => Encoding.UTF8.GetBytes($"""
        <Use template="Live2D/Intro" artist="{SecurityElement.Escape(song.Artist)}" color="#{song.Unit?.Main.ToRgba() ?? "a99be6ff"}"/>
        """);
}
