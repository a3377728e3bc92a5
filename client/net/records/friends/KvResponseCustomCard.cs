namespace Troupe.Client;

/// <summary>A memorial card that the player lays out herself.</summary>
public class KvResponseCustomCard
{
    public int id;
    public int customCardId;

    public KvMasterMemorialCustomCard? GetMasterMemorialCustomCard() =>
        KvMasterManager.GetMasterDataSingle<KvMasterMemorialCustomCard>(customCardId);

    public KvMasterMemorial? GetMasterMemorial() =>
        KvMasterManager.GetMasterDataSingle<KvMasterMemorial>(GetMasterMemorialCustomCard()?.memorialId ?? 0);
}

/// <summary>Request of CUSTOM_MEMORIAL_EDIT and CUSTOM_MEMORIAL_BROWSE.</summary>
public class KvRequestCustomMemorialEdit
{
    public int id;
}

public class KvResponseCustomMemorialEdit
{
    public KvResponseUserCustomMemorial user = new();
}

public class KvResponseCustomMemorialBrowse
{
    public KvResponseUserCustomMemorial user = new();
}

/// <summary>Request of CUSTOM_MEMORIAL_SAVE.</summary>
public class KvRequestCustomMemorialSave
{
    public int id;
    public string layout = ""; // the layout record as JSON
}
