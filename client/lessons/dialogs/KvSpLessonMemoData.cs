namespace Troupe.Client;

/// <summary>How many memos of one type the player has, by grade, and of those that serve every type.</summary>
public class KvSpLessonMemoData
{
    public int level1Memo, level2Memo, level3Memo, platinumMemo;
}
