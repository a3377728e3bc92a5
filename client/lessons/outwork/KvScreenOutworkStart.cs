/*
 * Plays the farewell after a job has been started. The cards left through SetInputParameter are
 * taken in OnCreated, so they must be there before this screen is created, and their characters
 * are loaded into the row. OnStarted sets the row waving and plays the title, whose end calls
 * Speak to choose a speaker and open the balloon.
 */
namespace Troupe.Client;

/// <summary>The cards wave good-bye, and one of them says a word. A tap leads back at any time.</summary>
public class KvScreenOutworkStart : Component
{
    private const string c_BG_SPRITE_PATH = "99_System/01_UI/Outwork/outworkBG_004.png";
    private const int c_CHARACTERS_PER_LINE = 22;

    private static readonly KvHandover<List<KvUserCard>> s_userCards = new([]);

    [Set] public Image background;
    [Set] public KvChibiRow row;
    [Set] public KvAnimSkipController titleAnim;
    [Set] public KvScreenOutworkStartSerif serif;
    [Set] public KvButtonFast tapScreen;
    [Set] public SceneObject touchObj;

    /// <summary>In the order in which they were chosen.</summary>
    public static void SetInputParameter(List<KvUserCard> pUserCards) => s_userCards.Leave(pUserCards);

    protected override void OnCreated()
    {
        var cards = s_userCards.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            KvSpriteManager.RequestSprite(c_BG_SPRITE_PATH, loads.Add(background.Expect()), Object.Name);
            row.Load(cards.ConvertAll(card => card.GetMasterCard().GetMasterCharacter()), loads);
        });
    }

    protected override void OnStarted()
    {
        Get<KvScreen>()!.OnBackKeyPressed(() => { });
        tapScreen.OnClickUp(KvScreenOutworkDomain.ReturnToList);
        // The opening wave plays once, and its end starts the loop.
        row.Begin(chibi => chibi.Play(eCHIBICHARA_ANIM.BYEBYE_START, () => chibi.Play(eCHIBICHARA_ANIM.BYEBYE_LOOP), ClipWrap.Once));
        titleAnim.Play(Speak);
    }

    private void Speak()
    {
        titleAnim.Object.Active = false;
        var speaker = row.PickAny();
        // With no speaker the id compared is null. If no words are found, the balloon and touchObj
        // are not switched on, but the tap has worked since OnStarted.
        var words = KvMasterManager.GetMasterData<KvMasterWords>()
            .Values.FirstOrDefault(x => x.targetId == speaker?.GetMasterCharacter().keyId
            && x.EqualsScene(KvMasterWords.eSCENE.OUTWORK) && x.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CHARACTER));
        if (words is null) return;
        serif.Object.Active = true;
        serif.SetData(words.GetText(c_CHARACTERS_PER_LINE, true), speaker!.Object.Position.X);
        serif.Play(() => touchObj.Active = true);
    }
}
