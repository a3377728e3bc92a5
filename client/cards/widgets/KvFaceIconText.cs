/*
 * Fills the text block of a face icon from a loaded template, which may hold only some of the
 * texts; an absent one is null and its assignment is skipped. KvFaceIcon loads the block, hands it
 * the card and then says whether an event raises the parameters. Those three numbers are read back
 * from the icon, so the icon must have updated them before it calls SetCardData or SetSpecialIcon.
 */
namespace Troupe.Client;

/// <summary>The names and numbers on a face icon. Each pattern has some of the texts, in groups that take turns.</summary>
public class KvFaceIconText : Component
{
    public enum ePATTERN { FULL, MIDDLE, FAN, LEVEL }

    internal static readonly Color c_GRAY = new(0.5f, 0.5f, 0.5f, 1);

    private const int c_sCARD_NAME_MAXLENGTH = 12;

    /// <summary>
    /// Indexed by ePATTERN, so the order must follow the enum: FAN is 2 and loads
    /// "Prefab/FaceIconTextFan".
    /// </summary>
    private static readonly string[] c_TEMPLATES = ["Full", "Middle", "Fan", "Level"];

    [Set] public Text? textCardName, textCharacterName, textNameRubi, textLevel, textVocal, textDance, textVisual;
    [Set] public Text? textLesson, textTrust, textFan;
    [Set] public SceneObject? imageVocalUpIcon, imageDanceUpIcon, imageVisualUpIcon;
    [Set] public List<SceneObject>? displayGroup;

    private KvFaceIcon? mbrFaceIcon;
    private int mbrDisplayIndex;

    public ePATTERN Pattern { get; private set; }

    public static KvFaceIconText Load(SceneObject pParent, ePATTERN ePattern)
    {
        var text = KvDef.LoadObjectTemplate<KvFaceIconText>("Prefab/FaceIconText" + c_TEMPLATES[(int)ePattern], pParent)!;
        text.Pattern = ePattern;
        return text;
    }

    public void SetCardData(KvFaceIcon pFaceIcon, KvMasterCard? pMasterCard, KvUserCard? pUserCard)
    {
        // Without a card the texts keep what they showed before.
        if (pMasterCard is null || pUserCard is null) return;
        mbrFaceIcon = pFaceIcon;
        string[] names = pMasterCard.GetSplitNames(c_sCARD_NAME_MAXLENGTH, pUserCard.isChanged);
        var idol = pUserCard.GetUserCharacter();
        textCardName?.Content = names[0];
        textCharacterName?.Content = names[1];
        textNameRubi?.Content = pMasterCard.GetMasterCharacter().nameRoman;
        textLevel?.Content = $"{pUserCard.level}/{pUserCard.CalculateMaxLevel()}";
        textLesson?.Content = $"{pUserCard.CalculateLessonProgress()}%";
        textTrust?.Content = $"Lv{idol?.GetTrustLevel() ?? 0}";
        textFan?.Content = KvDef.CreatePeopleNumString(idol?.fansCount ?? 0, true);
        ShowParameters();
    }

    /// <summary>Marks the parameters as raised by an event.</summary>
    public void SetSpecialIcon(bool bIsActive)
    {
        imageVocalUpIcon?.Active = bIsActive;
        imageDanceUpIcon?.Active = bIsActive;
        imageVisualUpIcon?.Active = bIsActive;
        ShowParameters();
    }

    public void SwitchDisplay()
    {
        if (displayGroup is not { Count: > 0 } groups) return;
        // With two groups the index runs 0, 1, 0. It starts at 0 and nothing is switched before
        // the first call, so the template has to come with its first group showing.
        mbrDisplayIndex = (mbrDisplayIndex + 1) % groups.Count;
        for (int i = 0; i < groups.Count; i++) groups[i].Active = i == mbrDisplayIndex;
    }

    public void SetActive(bool bIsActive) => Object.Active = bIsActive;

    public void SetGray() => Tint(c_GRAY);

    public void SetWhite() => Tint(Color.White);

    public string GetCardName() => textCardName?.Content ?? "";

    private void ShowParameters()
    {
        // Before the first card mbrFaceIcon is null, which interpolates to an empty text.
        textVocal?.Content = $"{mbrFaceIcon?.GetVocal()}";
        textDance?.Content = $"{mbrFaceIcon?.GetDance()}";
        textVisual?.Content = $"{mbrFaceIcon?.GetVisual()}";
    }

    private void Tint(Color color)
    {
        // Goes by the object tree, not by the fields, so texts without a field are coloured too.
        foreach (var text in Object.GetAllBelow<Text>(true)) text.Color = color;
    }
}
