namespace Troupe.Client;

/// <summary>A sheet of beginner missions.</summary>
public class KvMasterBeginnerMission : KvMasterData
{
    public int rewardSetId, num;
}

/// <summary>One mission of a sheet.</summary>
public class KvMasterBeginnerMissionCells : KvMasterData
{
    public int beginnerMissionId, rewardSetId, num;
    public string type = "", condition = "", title = "", description = "", hint = "", category = "", linkTo = "";
}

/// <summary>What a set of rewards is called and looks like.</summary>
public class KvMasterBeginnerMissionRewardSets : KvMasterData
{
    public string title = "", imagePath = "";
}

/// <summary>One reward of a set.</summary>
public class KvMasterBeginnerMissionRewardItems : KvMasterData
{
    public int rewardSetId, itemId;
    public string itemType = "";
    public int level, quantity;
}
