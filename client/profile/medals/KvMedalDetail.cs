namespace Troupe.Client;

/// <summary>A medal, its name, and how it is earned.</summary>
public class KvMedalDetail : Component
{
    [Set] public Text medalName;
    [Set] public KvMedal medal;
    [Set] public Text? acquisitionCondText;

    public void SetData(KvMasterMedals pMaster)
    {
        medalName.Content = pMaster.title;
        medal.SetData(pMaster, KvMedal.MedalType.Normal, null);
        acquisitionCondText?.Content = pMaster.releaseConditionText;
    }
}
