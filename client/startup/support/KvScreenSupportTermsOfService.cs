namespace Troupe.Client;

/// <summary>The legal pages as a list of their own.</summary>
public class KvScreenSupportTermsOfService : Component
{
    public enum eITEM_TYPE { TERMS_OF_SERVICE, COPY_RIGTH, MAX }

    [Set] public KvScrollList scrollList;

    protected override void OnStarted()
    {
        scrollList.itemNumPerGroup = (int)eITEM_TYPE.MAX;
        scrollList.Create(0);
    }
}
