namespace Troupe.Client;

/// <summary>The picture of a work, in which its idols stand.</summary>
public class KvWorkFrame : Component
{
    [Set] public Image imageWork;
    [Set] public Box imageWorkNameBG;
    [Set] public SceneObject imageUppedBG;
    [Set] public Text textWorkName, textUpped;
    /// <summary>Where so many chibis have their feet.</summary>
    public List<Vector2> chibiCharaPositions1 = [], chibiCharaPositions2 = [], chibiCharaPositions3 = [], chibiCharaPositions4 = [],
        chibiCharaPositions5 = [];
    /// <summary>The size of one chibi, of each of two, and so on.</summary>
    public List<float> chibiCharaScales = [];
    /// <summary>Seen from a chibi's feet: beside her in a low frame, above her in a tall one.</summary>
    public Vector3 gaugePosition;

    public List<Vector2>? GetChibiCharaPosition(int count) => count switch
    {
        1 => chibiCharaPositions1,
        2 => chibiCharaPositions2,
        3 => chibiCharaPositions3,
        4 => chibiCharaPositions4,
        5 => chibiCharaPositions5,
        _ => null,
    };

    public void SetUp(KvWorkPartWorkModel pWork, Sprite? pPicture, List<KvChibiCharaWorking> pChibis)
    {
        imageWork.Sprite = pPicture;
        imageWorkNameBG.Color = pWork.GetMainColor();
        textWorkName.Content = pWork.GetName();
        textWorkName.OutlineColor = pWork.GetOutlineColor();
        // Who stands lower stands in front.
        foreach (var (chibi, place) in pChibis.Zip(GetChibiCharaPosition(pChibis.Count) ?? []).OrderByDescending(x => x.Second.Y))
        {
            chibi.Object.LocalPosition = Object.LocalPosition + new Vector3(place, 0);
            chibi.Object.Scale = new(chibiCharaScales[pChibis.Count - 1]);
            chibi.objectGaugeParent.LocalPosition = gaugePosition;
            chibi.Object.PlaceLast();
        }
        var idols = pChibis.ConvertAll(chibi => chibi.GetIdolModel());
        textUpped.Content = !idols.Exists(idol => idol.GetIsSelected()) ? "" : idols switch
        {
            [var alone] => Gain(KvLocalizeCode.c_COMMON__TRUST, alone.GetAcquireTrustExpNext()),
            [var one, var other] =>
                Gain(KvLocalizeCode.c_COMMON__KIZUNA, KvScreenWorkGroup.I!.GetKizunaModels().Get(one, other).GetAcquireKizunaExpNext()),
            _ => "",
        };
        imageUppedBG.Active = textUpped.Content.Length > 0;

        static string Gain(string code, int exp) => $"{KvLocalizeManager.Format(code)}+{exp}";
    }
}
