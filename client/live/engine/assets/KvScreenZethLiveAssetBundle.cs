using static Troupe.Client.ZlAssetBundleDef;

namespace Troupe.Client;

/// <summary>
/// Takes the bundles of the 3D show apart; what a bundle lacks is left out. Models and templates come as objects, pictures as textures,
/// the texts of cuts and all other files as <see cref="KvAssetByte"/>.
/// </summary>
public static class KvScreenZethLiveAssetBundle
{
    private const string c_SETTINGS_FOLDER = "settings/";

    /// <summary>
    /// The settings for the stage's size, or the first ones, with the dances and all that they name; nothing without settings.
    /// </summary>
    public static object[] LoadAssets_DATA(Bundle pBundle, string pStageName, ZlManualInputData pFormation, out ZlSettings? pSettings)
    {
        var files = pBundle.Names.Where(file => file.Contains(c_SETTINGS_FOLDER)).ToList();
        string size = GetStageSizeFromLastSplitInName(pStageName);
        string? chosen = files.Find(file => GetStageSizeFromLastSplitInName(Stem(file)) == size) ?? files.FirstOrDefault();
        if ((pSettings = chosen is null ? null : pBundle.Load(chosen) as ZlSettings) is not { } set) return [];
        set.name = Stem(chosen!);
        return
        [
            set, .. ByName(pBundle,
            [
                .. pFormation.pDanceMotionNames.Where(name => Stem(name).Contains(s_pNAME_DANCEMOTION)),
                .. set.viewSliceCameras.Select(camera => camera.cameraTemplateObjPath), set.cameraTemplatePath, set.timelineScriptPath,
                set.BackScreen_CamAnimPath, .. set.BackScreen_FXPath, .. set.BackScreen_TexPath, .. set.circlingFX_Tex,
                .. set.fallingFX_Tex,
                set.effect_INTRO.pTemplate2D_Path,
            ]),
        ];
    }

    public static object[] LoadAssets_DATAEX(Bundle pBundle, ZlManualInputData pFormation) =>
        ByName(pBundle, pFormation.pFacialMotionNames);

    /// <summary>Her models, and the performances that come with them.</summary>
    public static object[] LoadAssets_CHARA(Bundle pBundle) =>
    [
        .. Where(pBundle, name => ZlDef.SeparateString(name, s_pNAME_SEPARATOR) is [s_pNAME_MODEL, ..]),
        .. Cuts(pBundle, s_pNAME_TXT_SKILL, pBundle),
    ];

    public static object[]? LoadAssets_STAGE(Bundle pBundle, ZlSettings? set) => set is null ? null : ByName(pBundle,
    [
        .. set.stageTemplate_BASE, .. set.stageTemplate_CYALUME, .. set.stageTemplate_LIGHT, .. set.stageTemplate_ORDERLIGHT,
        .. set.stageTemplate_SCREEN, .. set.stageTemplate_UVANIM,
    ]);

    public static object[]? LoadAssets_STAGEDECO(Bundle pBundle, ZlSettings? set) => set is null ? null : ByName(pBundle,
    [
        .. set.stageDeco_BASE, .. set.stageDeco_LIGHT, .. set.stageDeco_ORDERLIGHT, .. set.stageDeco_SCREEN, .. set.stageDeco_UVANIM,
        .. set.stageDeco_CYALUME,
    ]);

    public static object[] LoadAssets_OUTRO(Bundle pBundle, Bundle pChara) => Cuts(pBundle, s_pNAME_TXT_OUTRO, pChara, pBundle);

    public static object[] LoadAssets_PERFORM(Bundle pBundle, Bundle pChara) => Cuts(pBundle, s_pNAME_TXT_SKILL, pChara, pBundle);

    /// <summary>An empty text for a bundle without one.</summary>
    public static ZlKizunaTxt LoadAssets_KIZUNA_TEXT(Bundle pBundle) =>
        Texts(pBundle, s_pNAME_TXT_KIZUNA).Select(text => ZlKizunaTxt.Import(text.data)).FirstOrDefault() ?? new();

    public static object[] LoadAssets_KIZUNA(ZlKizunaTxt pText, Bundle pBundle) => ByName(pBundle,
    [
        pText.pPath_CamAnim, pText.pPath_Fx2D, .. pText.pPath_Props, pText.pPath_SeAcb, pText.pPath_TexForBG2D, pText.pSerif.pAnimPath,
        .. pText.pChara_KeyName, .. pText.pChara_KeyFacial,
    ]);

    /// <summary>The models and faces that the bond's cut takes from an idol's bundle; false when she is not one of the pair.</summary>
    public static bool TryLoadAssets_KIZUNA_CHARACTER(ZlKizunaTxt pText, int[] pPair, string pBundleName, Bundle pBundle,
        out object[]? pObjects)
    {
        pObjects = !pPair.Contains(GetCharaIdFromName(pBundleName)) ? null :
        [
            .. pText.pChara_KeyName.Zip(pText.pChara_KeyFacial, (model, face) => (object[])
            [
                .. Where(pBundle, name => name.Contains(model)).OfType<SceneObject>(),
                .. Where(pBundle, name => face.Length > 0 && name.Contains(face)).OfType<Clip>(),
            ]).SelectMany(objects => objects),
        ];
        return pObjects is not null;
    }

    public static object[] LoadAssets_OPTIONAL(Bundle pBundle) =>
        [.. Where(pBundle, name => name.Contains(s_pNAME_MODEL + s_pNAME_SEPARATOR)).OfType<SceneObject>()];

    /// <summary>Each text of a kind, followed by what it names in each of the sources.</summary>
    private static object[] Cuts(Bundle pBundle, string pKey, params Bundle[] pSources) => [.. Texts(pBundle, pKey).SelectMany(file =>
    {
        var cut = ZlPerformanceTxt.Import(file.data);
        string[] names =
        [
            .. cut.pPaths_FacialAnimClip, .. cut.pPaths_ObjMotion, .. cut.pPaths_ObjTemplate, cut.pPath_2dTemplate, cut.pPath_2dTexForBg,
            cut.pPath_AcbFile, cut.pPath_CamTemplate,
        ];
        return pSources.SelectMany(source => ByName(source, names)).Prepend(file);
    })];

    private static IEnumerable<KvAssetByte> Texts(Bundle pBundle, string pKey) =>
        pBundle.Names.Where(file => file.Contains(pKey)).Select(file => Take(pBundle, file)).OfType<KvAssetByte>();

    private static object[] ByName(Bundle pBundle, IEnumerable<string> pNames) => [.. pNames.Where(name => name.Length > 0)
        .SelectMany(name => Where(pBundle, stem => stem.Equals(Stem(name), StringComparison.OrdinalIgnoreCase)).Take(1))];

    private static IEnumerable<object> Where(Bundle pBundle, Func<string, bool> pHasName) =>
        pBundle.Names.Where(file => pHasName(Stem(file))).Select(file => Take(pBundle, file)).OfType<object>();

    private static object? Take(Bundle pBundle, string pFile) => Path.GetExtension(pFile) switch
    {
        ".xml" or ".glb" or ".clip" => pBundle.Load(pFile),
        ".png" or ".jpg" => (pBundle.Load(pFile) as Sprite)?.Texture,
        var ending => new KvAssetByte { filename = Stem(pFile), fileExt = ending, data = pBundle.Load<byte[]>(pFile) ?? [] },
    };

    private static string Stem(string pPath) => Path.GetFileNameWithoutExtension(pPath);
}
