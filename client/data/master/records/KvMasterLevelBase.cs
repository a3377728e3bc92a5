namespace Troupe.Client;

/// <summary>One step of a level scale. <see cref="exp"/> is the total experience at which the level begins.</summary>
public abstract class KvMasterLevelBase : KvMasterData
{
    public int level = 1, exp;

    /// <summary>With <see cref="GetCategoryId"/> it picks the rows of one scale out of the table.</summary>
    public virtual int GetLevelType() => 0;

    public virtual int GetCategoryId() => 0;
}
