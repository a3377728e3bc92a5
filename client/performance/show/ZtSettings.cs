namespace Troupe.Client;

/// <summary>How a song's drawn show is laid out on one stage, as its data bundle holds it. Lengths are pixels, times seconds.</summary>
public class ZtSettings
{
    /// <summary>The name of the file that holds these settings; the first number in it is the stage's.</summary>
    public string name = "";

    /// <summary>Names of pictures in the stage's bundle.</summary>
    public string tex_STAGE = "", tex_CYALUME = "";

    /// <summary>The feet of each slot.</summary>
    public List<Vector2> pos_CHARA = [];
    public float tall_CHARA = 6;
    public Color color_CYALUME = Color.White;
    public int partNum_CYALUME = 1;
    public float partDist_CYALUME = 1, tall_CYALUME = 1;

    /// <summary>The middle of the row.</summary>
    public Vector2 pos_CYALUME;
    public float intro_startTime, intro_duration = 3.8f;
}
