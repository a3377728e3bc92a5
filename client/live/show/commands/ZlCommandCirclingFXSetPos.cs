namespace Troupe.Client;

/// <summary>Moves floor effects to an idol's place or to a point. A line without "id" means those of the line before.</summary>
public class ZlCommandCirclingFXSetPos() : ZlCommandBase("circlingFXSetPos")
{
    private int m_sID = ZlCommandCirclingFX.c_sALL_EFFECTS;

    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        m_sID = ZlCommandCirclingFX.IdOf(line, m_sID);
        var floor = live.InternalGetFloorControllerCirclingFX();
        string? what = line.LastOf("charaId", "posX", "posZ");
        if (what == "charaId")
            floor?.SetPositionByCharaOffset(m_sID, line.Integer("charaId", -1), line.Number("offsetX"), line.Number("offsetZ"));
        else if (what is not null) floor?.SetPositionByWorld(m_sID, line.Number("posX"), line.Number("posZ"));
    }
}
