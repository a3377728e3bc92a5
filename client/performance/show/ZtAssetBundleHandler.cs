using static Troupe.Client.ZtAssetBundleDef;

namespace Troupe.Client;

/// <summary>Puts together what <see cref="ZtAssetBundleLoad"/> has taken from the bundles.</summary>
public static class ZtAssetBundleHandler
{
    /// <summary>Null without settings. Anything else may be missing, and is then missing in the show.</summary>
    /// <param name="pAssets_CHARA">By slot, as are the names of their bundles.</param>
    public static ZtLiveInitParam? CreateLiveInitParam(object[] pAssets_DATA, object[] pAssets_STAGE,
        IReadOnlyList<object[]?> pAssets_CHARA,
        List<string> pAssetName_CHARA, ZtAssetBundleKizunaParam? pParam_KIZUNA)
    {
        if (pAssets_DATA is not [ZtSettings settings, ..]) return null;
        var param = new ZtLiveInitParam
        {
            tex_STAGE = PictureOf(settings.tex_STAGE), pos_CHARA = settings.pos_CHARA, tall_CHARA = settings.tall_CHARA,
            tex_CYALUME = PictureOf(settings.tex_CYALUME), color_CYALUME = settings.color_CYALUME, pos_CYALUME = settings.pos_CYALUME,
            partNum_CYALUME = settings.partNum_CYALUME, partDist_CYALUME = settings.partDist_CYALUME, tall_CYALUME = settings.tall_CYALUME,
        };
        foreach (object[]? assets in pAssets_CHARA.Select(assets => assets ?? []))
        {
            param.tex_CHARA.Add(assets.FirstOrDefault() as Texture);
            param.param_PERFORMANCE.Add(_ProcessCharaActionParams(assets, c_pKEYNAME_PERFORMANCE));
            param.param_OUTRO.Add(_ProcessCharaActionParams(assets, c_pKEYNAME_OUTRO));
            param.param_KIZUNA.Add(_ProcessCharaActionParams(assets, c_pKEYNAME_KIZUNA));
        }
        var idols = pAssetName_CHARA.ConvertAll(ExtractFromFileName_CharaId);
        if (pParam_KIZUNA?.pKizunaCharaIds.Select(id => idols.IndexOf(id)).Where(slot => slot >= 0).ToList() is [int first, int second, ..])
        {
            param.Kizuna_CharaListId_1 = first;
            param.Kizuna_CharaListId_2 = second;
        }
        return param;

        Texture? PictureOf(string name) => pAssets_STAGE.OfType<Texture>()
            .FirstOrDefault(picture => Path.GetFileName(picture.Name) == Path.GetFileNameWithoutExtension(name));
    }

    private static ZtCharaActionParam?[]? _ProcessCharaActionParams(object[] pAssets, string pKey) =>
        pAssets.OfType<KvAssetByte>().Where(text => text.filename.Contains(pKey)).ToList() is { Count: > 0 } texts
            ? [.. _SortActionTxtByNameID(texts).Select(Read)] : null;

    /// <summary>By the number that ends each name, those without one last. Of two with one number the later stands twice.</summary>
    private static IEnumerable<KvAssetByte> _SortActionTxtByNameID(List<KvAssetByte> pTexts)
    {
        var numbered = pTexts.Where(text => NumberOf(text) is not null).ToList();
        return numbered.Select(NumberOf).Order().Select(number => numbered.Last(text => NumberOf(text) == number))
            .Concat(pTexts.Except(numbered));

        static int? NumberOf(KvAssetByte text) =>
            int.TryParse(text.filename.Split('_', StringSplitOptions.RemoveEmptyEntries)[^1], out int number) ? number : null;
    }

    /// <summary>One bad text does not stop a live.</summary>
    private static ZtCharaActionParam? Read(KvAssetByte pText)
    {
        try { return ZtCharaActionTxt.Import(pText.data); }
        catch (FormatException e)
        {
            Log.Warning($"{pText.filename}: {e.Message}");
            return null;
        }
    }
}
