using System.Text;

namespace Troupe.Client;

/// <summary>A line of an idol, with a voice when it has one.</summary>
public class KvMasterWords : KvMasterData
{
    public enum eTARGET_TYPE { CARD, CHARACTER }

    public enum eSCENE
    {
        MY_DESK, NEW_SCOUT, OUTWORK, BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLSOLO, BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLPAIR_LEFT,
        BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLPAIR_RIGHT, BIRTHDAY_SUGOROKU_CELL_EFFECT_DORROW, BIRTHDAY_SUGOROKU_CELL_EFFECT_PASSION,
    }

    public string scene = "", targetType = "";
    public int targetId;
    public string fileName = "", cueName = "";

    /// <summary>The text; "|" marks where a line may break.</summary>
    public string words = "";

    public int isIdolfile = 1;

    public bool HasVoice => fileName.Length > 0 && cueName.Length > 0;

    /// <summary>The idol's file lists the line.</summary>
    public bool IsIdolFile => isIdolfile > 0;

    public bool EqualsTargetType(eTARGET_TYPE type) => type switch
    {
        eTARGET_TYPE.CARD => targetType == "Card",
        eTARGET_TYPE.CHARACTER => targetType == "Character",
        _ => false,
    };

    public bool EqualsScene(eSCENE scene) => this.scene == scene switch
    {
        eSCENE.MY_DESK => "MyDesk",
        eSCENE.NEW_SCOUT => "NewScout",
        eSCENE.OUTWORK => "Outwork",
        eSCENE.BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLSOLO => "BirthdaySugoroku::Cell::Effect::IdolSolo",
        eSCENE.BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLPAIR_LEFT => "BirthdaySugoroku::Cell::Effect::IdolPair::Left",
        eSCENE.BIRTHDAY_SUGOROKU_CELL_EFFECT_IDOLPAIR_RIGHT => "BirthdaySugoroku::Cell::Effect::IdolPair::Right",
        eSCENE.BIRTHDAY_SUGOROKU_CELL_EFFECT_DORROW => "BirthdaySugoroku::Cell::Effect::Dorrow",
        eSCENE.BIRTHDAY_SUGOROKU_CELL_EFFECT_PASSION => "BirthdaySugoroku::Cell::Effect::Passion",
        _ => null,
    };

    /// <summary>The text without its marks, or broken at them to lines of a length.</summary>
    public string GetText(int sCharaPerLine, bool bIsConvertNewLine) =>
        bIsConvertNewLine && words.Contains('|') ? KvDef.ConvertPipeLineText(words, sCharaPerLine) : words.Replace("|", "");

    /// <summary>The text cut into lines of a width, wherever that falls.</summary>
    public string GetFixedText(int sCharaPerLine)
    {
        var text = new StringBuilder();
        int width = 0;
        foreach (char letter in words)
        {
            text.Append(letter);
            width += letter < 0x80 ? 1 : 2;
            if (width < 2 * sCharaPerLine) continue;
            text.Append(Environment.NewLine);
            width = 0;
        }
        return text.ToString();
    }
}
