/*
 * Ties the screen's life to one KvScreenOutworkDomain, which is made in OnCreated, loaded there
 * together with the background picture, and unloaded in OnDestroyed. OnStarted hands that same
 * domain to the top page, the switch list and the header, so they work on shared state. On the
 * return from a pause a request goes to the server, and the loading cover stays up until it is
 * answered.
 */
using static Troupe.Client.KvAPIDef;

namespace Troupe.Client;

/// <summary>The outwork screen: the three slots, and the choice of cards for one of them. Each visit loads everything anew.</summary>
public class KvScreenOutworkGroup : Component
{
    public const string c_MAGNET_LIST_LOCAL_NAMESPACE_FORMAT = "OUTWORK{0}_MAGNETS_TRANSFORM";

    [Set] public KvScreenOutworkGroupView view;

    private KvScreenOutworkDomain domain = null!;

    public void SetHeaderTitle() => view.SetHeaderText(domain.GetCurrentHeaderTitle());

    protected override void OnCreated()
    {
        domain = new(KvServiceLocator.GetOrCreateInstance());
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            domain.CbLoading(loads);
            KvDef.GetMypageSprite(loads.Add(view.background.Expect(bNativeSize: true)));
        });
    }

    protected override void OnStarted()
    {
        KvScreenOutworkTop.SetInputParameter(domain);
        // The title follows the pages: at a switch the domain is asked again which title is
        // current.
        view.switchList.OnSwitchInStart = SetHeaderTitle;
        domain.SetSwitchList(view.switchList);
        view.CreateHeader(domain.GetCurrentHeaderTitle(), domain.CbBackScreen);
    }

    /// <summary>Every answer sets the clock, which the countdowns follow.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused) return;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseChangeServer>(eAPITYPE.CHECK_CHANGE_SERVER,
            _ => KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG));
    }

    protected override void OnDestroyed()
    {
        domain.Unload();
        KvDef.UnloadMypageSprite();
    }
}
