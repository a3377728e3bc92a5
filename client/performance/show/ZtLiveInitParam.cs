namespace Troupe.Client;

/// <summary>All that the drawn show is built from; see <see cref="ZtSettings"/>. The lists have an entry for each slot.</summary>
public class ZtLiveInitParam
{
    public Texture? tex_STAGE, tex_CYALUME;
    public List<Texture?> tex_CHARA = [];
    public List<Vector2> pos_CHARA = [];
    public float tall_CHARA = 6;
    public Color color_CYALUME = Color.White;
    public int partNum_CYALUME = 1;
    public float partDist_CYALUME = 1, tall_CYALUME = 1;
    public Vector2 pos_CYALUME;

    /// <summary>Null for an idol without actions of the kind.</summary>
    public List<ZtCharaActionParam?[]?> param_PERFORMANCE = [], param_OUTRO = [], param_KIZUNA = [];

    /// <summary>The slots of the bonded pair; -1 for none.</summary>
    public int Kizuna_CharaListId_1 = -1, Kizuna_CharaListId_2 = -1;
}
