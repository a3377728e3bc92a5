namespace Troupe.Client;

/// <summary>All lines of one idol, to be read and heard; those that are still locked say what opens them.</summary>
public class KvScreenVoiceList : Component
{
    private static readonly KvHandover<(int CharacterId, KvResponseVoiceBookItems Response)> s_input = new((1, new()));

    [Set] public KvScreenVoiceListView view;

    private KvScreenVoiceListDomain domain = null!;

    public static KvScreenVoiceList? I { get; private set; }

    public static void SetInputParameter(int sCharacterId, KvResponseVoiceBookItems pResponse) =>
        s_input.Leave((sCharacterId, pResponse));

    protected override void OnCreated()
    {
        I = this;
        var (characterId, response) = s_input.Peek();
        domain = new(characterId, KvServiceLocator.GetOrCreateInstance().pMasterDataService, response);
        // Before any row asks IsNewItem, which reads these played ids.
        domain.LoadLocalData();
        KvLoadCounter.LoadOnAwake(this, loads => domain.Load(Object.Name, loads));
    }

    protected override void OnStarted()
    {
        KvAlbumScreens.PlayBgm(Object.Name);
        view.CreateHeader(domain.GetHeaderTitle(), domain.CbBackScreen);
        view.CreateList(domain.GetVoiceNum());
        domain.GetIdolImage(view.idolImage.Expect(true));
        view.SetPossession(domain.CountReleasedVoiceNum(), domain.GetVoiceNum());
        // The domain knows no view, so it reports a chosen line and the state of its voice through
        // these two callbacks.
        domain.SetDisplayWordCallback(word => view.DisplayWord(word.GetText(KvScreenVoiceListView.CommentLineLength, true), word.HasVoice));
        domain.SetToggleVoiceIconCallback(view.ToggleVoiceIcon);
    }

    protected override void OnFrame() => domain.Update();

    protected override void OnDestroyed()
    {
        domain.Destroy();
        I = null;
    }

    public void InitializeItem(KvScreenVoiceListItemView pRow) => pRow.Initialize(domain.CbPlayVoice);

    public void SetData(KvScreenVoiceListItemView pRow, int sIndex) => pRow.SetData(domain.GetVoiceName(sIndex), domain.HasVoice(sIndex),
        domain.IsNewItem(sIndex), domain.IsReleased(sIndex), domain.GetConditionText(sIndex));
}
