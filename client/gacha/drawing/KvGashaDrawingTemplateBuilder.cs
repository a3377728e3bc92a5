/*
 * Loads effect templates side by side but creates them strictly in the order in which Build asks
 * for them. Build queues the loads, UpdateState has to be called repeatedly to turn arrivals into
 * objects, and IsDone tells when the queue is empty. CreateObject hands each controller to
 * KvScreenGashaDrawing.I, which must exist by then.
 */
namespace Troupe.Client;

/// <summary>Loads the effects that a kind of draw needs, puts them into the drawing screen, and hands it their components.</summary>
public class KvGashaDrawingTemplateBuilder : Component
{
    public enum eEFFECT_TYPE { NORMAL_TITLE, PLATINUM_TITLE, ZOOM_IN, OPEN_CARD, CONTENTS, END }

    private static readonly Dictionary<eEFFECT_TYPE, string> templatePath = new()
    {
        [eEFFECT_TYPE.NORMAL_TITLE] = "Gasha/NormalTitleEffect",
        [eEFFECT_TYPE.PLATINUM_TITLE] = "Gasha/PlatinumTitleEffect",
        [eEFFECT_TYPE.ZOOM_IN] = "Gasha/ZoomInEffect",
        [eEFFECT_TYPE.OPEN_CARD] = "Gasha/OpenCardEffect",
        [eEFFECT_TYPE.CONTENTS] = "Gasha/Contents",
        [eEFFECT_TYPE.END] = "Gasha/EndEffect",
    };

    [Set] public SceneObject effectContainer;

    /// <summary>From back to front; null while a template is on its way.</summary>
    private readonly OrderedDictionary<eEFFECT_TYPE, SceneObject?> loadRequests = [];

    public void Build(bool isStoneGasha, bool isSingleGasha)
    {
        Load(isStoneGasha ? eEFFECT_TYPE.PLATINUM_TITLE : eEFFECT_TYPE.NORMAL_TITLE);
        // The contents effect comes only with a stone draw that is not single; being queued here
        // puts it between the title and the zoom.
        if (isStoneGasha && !isSingleGasha) Load(eEFFECT_TYPE.CONTENTS);
        Load(eEFFECT_TYPE.ZOOM_IN);
        Load(eEFFECT_TYPE.OPEN_CARD);
        Load(eEFFECT_TYPE.END);
    }

    /// <summary>Creates what has arrived, in its order.</summary>
    public void UpdateState()
    {
        // Stops at the first template still missing: if ZOOM_IN has come but the title has not,
        // nothing is created until the title arrives.
        while (loadRequests.Count > 0 && loadRequests.GetAt(0) is (var type, { } template))
        {
            loadRequests.RemoveAt(0);
            CreateObject(type, template);
        }
    }

    /// <summary>
    /// Also true before Build, when nothing has been queued yet.
    /// </summary>
    public bool IsDone() => loadRequests.Count == 0;

    private void Load(eEFFECT_TYPE eType)
    {
        // The null holds the place in the order; setting the same key later keeps its position,
        // whichever load ends first.
        loadRequests[eType] = null;
        KvResourceManager.LoadResourceAsync<SceneObject>(templatePath[eType], template => loadRequests[eType] = template);
    }

    private void CreateObject(eEFFECT_TYPE effectType, SceneObject pTemplate)
    {
        var effect = pTemplate.Copy(effectContainer);
        var screen = KvScreenGashaDrawing.I!;
        switch (effectType)
        {
            case eEFFECT_TYPE.NORMAL_TITLE or eEFFECT_TYPE.PLATINUM_TITLE:
                screen.SetTitleEffectController(effect.Get<KvScreenGashaTitleEffect>()!);
                break;
            case eEFFECT_TYPE.ZOOM_IN: screen.SetZoomInEffectController(effect.Get<KvScreenGashaZoomInIdleEffect>()!); break;
            case eEFFECT_TYPE.OPEN_CARD: screen.SetOpenCardEffectController(effect.Get<KvScreenGashaOpenCardEffect>()!); break;
            case eEFFECT_TYPE.CONTENTS: screen.SetContentsEffectController(effect.Get<KvScreenGashaShowContentsEffect>()!); break;
            case eEFFECT_TYPE.END: screen.SetEndEffectController(effect.GetBelow<KvClipAnimation>(includeInactive: true)!); break;
        }
    }
}
