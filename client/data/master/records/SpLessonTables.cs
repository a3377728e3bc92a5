namespace Troupe.Client;

/// <summary>A menu of a card's schedule book: a lesson that raises a parameter, or one of the limit-break part.</summary>
public class KvMasterSpLessonMenus : KvMasterData
{
    public int spLessonId;

    /// <summary>The key of the constant that holds the lesson type.</summary>
    public string type = "";

    public int num, conditionSetId, isLimitBreaking, additionalValue;

    public bool CheckLimitBreakingMenu() => isLimitBreaking != 0;

    /// <summary>A <see cref="KvDef.eSP_LESSON_TYPE"/>; -1 when the constant is missing or no number.</summary>
    public int GetLessonType() => KvMasterManager.GetConstNumber(type);
}

/// <summary>A cell of the board, with the conditions that open it and the menu that it stands for.</summary>
public class KvMasterSpLessonCells : KvMasterData
{
    public int spLessonId, num, conditionSetId, spLessonMenuId;
}

/// <summary>One condition of a cell's set.</summary>
public class KvMasterSpLessonCellCondSetRelations : KvMasterData
{
    public int conditionSetId, conditionId;
}

/// <summary>One condition of a menu's set.</summary>
public class KvMasterSpLessonMenuCondSetRelations : KvMasterData
{
    public int conditionSetId, conditionId;
}

/// <summary>What opens a cell: a card level or a number of limit breaks.</summary>
public class KvMasterSpLessonCellCond : KvMasterData
{
    /// <summary>The key of the constant that holds the condition type.</summary>
    public string type = "";

    public int requiringValue;

    /// <summary>A <see cref="KvDef.eCELL_COND_TYPE"/>; -1 when the constant is missing or no number.</summary>
    public int GetCellConditionsType() => KvMasterManager.GetConstNumber(type);

    /// <summary>Every other condition counts limit breaks.</summary>
    public bool IsOfLevel() => GetCellConditionsType() == (int)KvDef.eCELL_COND_TYPE.LEVEL;
}

/// <summary>An item that a menu costs.</summary>
public class KvMasterSpLessonMenuCond : KvMasterData
{
    public int itemId;
    public string itemType = "";
    public int quantity;
}

/// <summary>A reward of a cell.</summary>
public class KvMasterSpLessonCellRewards : KvMasterData
{
    public int cellId, itemId;
    public string itemType = "";
    public int level, quantity;
}

/// <summary>A line that the idol says in the special lesson.</summary>
public class KvMasterSpLessonCharaMessages : KvMasterData
{
    public int id, characterId;
    public string message = "";
}

/// <summary>A line that the idol's small figure says in the special lesson.</summary>
public class KvMasterspLessonChibiCharaMessages : KvMasterData
{
    public int id, characterId;
    public string message = "";
}
