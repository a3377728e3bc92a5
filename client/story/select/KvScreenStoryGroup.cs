namespace Troupe.Client;

/// <summary>All stories to read again.</summary>
public partial class KvScreenStoryGroup : Component
{
    public enum eSTORYTYPE { STORY_SELECT, NORMAL, IDOL_MEMORY, EPISODE, IDOL_MEMORY_LIST, BACK_TO_THE_ZORVI }

    internal static (eSTORYTYPE Type, bool BackToProduce, bool BackToIdolFile, int CharacterId) s_InputParam = (default, false, false, -1);

    public static void SetInputParam(eSTORYTYPE eStoryType, bool bBackToProduce, bool bBackToIdolFile, int sCharacterId) =>
        s_InputParam = (eStoryType, bBackToProduce, bBackToIdolFile, sCharacterId);
}
