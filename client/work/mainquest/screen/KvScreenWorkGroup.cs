namespace Troupe.Client;

/// <summary>The screen of a run of work.</summary>
public partial class KvScreenWorkGroup : Component
{
    public enum eSCREEN { REMAINING_WEEKS, SELECT_IDOL, SELECT_WORK, WORKING, RESULT, END }

    public const int c_IDOL_NUM = 5, c_WORK_NUM = 4;
}
