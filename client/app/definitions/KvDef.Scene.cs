namespace Troupe.Client;

/// <content>Scene objects: templates, places, buttons, taps and motions.</content>
public static partial class KvDef
{
    private static KvSpriteCache? s_mypageBackgroundSprite;

    /// <summary>Copies a template below the parent and returns the copy's component.</summary>
    public static T? Create<T>(SceneObject pTemplate, SceneObject? pParent, bool bActive = true) where T : class
    {
        var copy = pTemplate.Copy(pParent);
        copy.Active = bActive;
        return copy.Get<T>();
    }

    /// <summary>Copies the template at a path and returns the copy's component; null when there is none.</summary>
    public static T? LoadObjectTemplate<T>(string pResourcePath, SceneObject? pParent = null) where T : class =>
        Resources.Load<SceneObject>(pResourcePath)?.Copy(pParent).Get<T>();

    /// <summary>One of the story player's canvases; null when no story plays.</summary>
    public static SceneObject? CharagekiGetCanvasObject(Kv.CommonDef.eBASEID eBaseId) =>
        Kv.CharagekiManager.I?.Object.Find(Kv.CommonDef.GetCanvasName(eBaseId));

    /// <summary>Where in the scene's picture a place of the flat one lies.</summary>
    public static Vector3 ConvertPos2DinUISpaceToPos3D(Vector3 vUIPos)
    {
        var viewport = KvUIManager.GetMainCanvas()!.Camera!.WorldToViewport(vUIPos);
        return (KvGameSuperior.I is { } game ? game.mainCamera : Camera.Main!).ViewportToWorld(viewport);
    }

    /// <summary>The upright box around a rectangle in the world.</summary>
    public static void GetAABBMinMaxFromRect(SceneObject pRect, out Vector3 min, out Vector3 max)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        pRect.GetCorners(corners);
        min = max = corners[0];
        foreach (var corner in corners)
        {
            min = Vector3.Min(min, corner);
            max = Vector3.Max(max, corner);
        }
    }

    public static Sprite? LoadSpriteFromTexture(Texture? pTexture) => pTexture is null ? null : new Sprite(pTexture);

    /// <summary>From a PNG or JPEG file.</summary>
    public static Texture? LoadTextureFromByte(byte[]? pBytes) => pBytes is null ? null : Texture.Decode(pBytes);

    /// <summary>Enables or disables all buttons on and below an object.</summary>
    public static void SetButtonEnabled(SceneObject pRoot, bool bEnabled, bool bIncludeInactive)
    {
        foreach (var button in pRoot.GetAllBelow<KvButtonBase>(bIncludeInactive)) button.SetEnabled(bEnabled);
    }

    /// <summary>Enables or disables the buttons of the screen and of all dialogs; answers those that were not so before.</summary>
    public static List<KvButtonBase> SetEnabledAllKvButtons(bool bEnabled)
    {
        var roots = (KvUIManager.GetCurrentDialogs() ?? []).Select(dialog => dialog.parentObj).Append(KvUIManager.GetCurrentScreen()?.Object);
        var changed = roots.OfType<SceneObject>().SelectMany(root => root.GetAllBelow<KvButtonBase>())
            .Where(button => ((Component)button).Enabled != bEnabled).ToList();
        changed.ForEach(button => button.SetEnabled(bEnabled));
        return changed;
    }

    /// <summary>Whether a finger was lifted in this frame with no dialog open.</summary>
    public static bool CheckIsScreenTouched() => !KvUIManager.IsDialogExistOnScreen() && Input.PointerReleased();

    /// <summary>Moves a motion's beginning, but not before 0.</summary>
    public static void AddDelayToAnimKey(KvAnimKey? pKey, float fDelay)
    {
        if (pKey is not null) pKey.animDelay = MathF.Max(0, fDelay + pKey.animDelay);
    }

    public static void AddDelayToAnimKeys(KvAnimPlayer? pPlayer, float fDelay) =>
        pPlayer?.animKeys.ForEach(key => AddDelayToAnimKey(key, fDelay));

    /// <summary>Copies of the motions of both; none when one is missing.</summary>
    public static List<KvAnimKey> CombineAnimKeys(KvAnimPlayer? pPlayer1, KvAnimPlayer? pPlayer2) =>
        pPlayer1 == null || pPlayer2 == null ? []
            : [.. pPlayer1.animKeys.Concat(pPlayer2.animKeys).Select(key => key.Copy(false))];

    /// <summary>The home screen's background; inside the call when it is there already.</summary>
    public static void GetMypageSprite(Action<Sprite?> cbOnLoaded) =>
        (s_mypageBackgroundSprite ??= new KvSpriteCache(c_MYPAGE_BACKGROUND_PATH, true)).GetAsync(cbOnLoaded);

    /// <summary>Lets the background go with the screen that showed it.</summary>
    public static void UnloadMypageSprite() => s_mypageBackgroundSprite?.Unload();
}
