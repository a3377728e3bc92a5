/*
 * Gathers the words of the wish for each idol and work, and a standing picture for each idol, then
 * fills the cut-in from these tables. Initialize requests the loads through the host's load
 * helper. SetUp picks the entry for one idol and remembers its words, which PlayVoice needs when
 * the clip calls it.
 */
namespace Troupe.Client;

/// <summary>An idol in a special mood asks for a work. Pictures and voices for every wish come with the screen.</summary>
public class KvRequestingIdolCutIn : KvFullScreenPerformance
{
    private const int c_CHARACTERS_PER_LINE = 16;

    [Set] public Image imageIdol;
    [Set] public Box imageFrame;
    [Set] public Text textIdolName, textIdolNameRoman, textIdolSerif, textWorkName;

    private readonly Sprite?[] mbrIdolSprites = new Sprite?[KvScreenWorkGroup.c_IDOL_NUM];
    private readonly KvMasterWords?[,] mbrMstWords = new KvMasterWords?[KvScreenWorkGroup.c_IDOL_NUM, KvScreenWorkGroup.c_WORK_NUM];
    private KvMasterWords? mbrCurrentMstWords;

    /// <summary>A line that the tables lack is left out.</summary>
    public void Initialize()
    {
        var host = KvScreenWorkGroup.I!;
        var loads = host.GetAsyncLoadHelper();
        var wishes = KvMasterManager.GetMasterData<KvMasterCharacterWorkType>().Values;
        foreach (var idol in host.GetIdolModels())
        {
            // The picture arrives through the callback, so its entry is null until then.
            idol.GetMstChara().GetSpriteStanding(loads.Register<Sprite?>(sprite => mbrIdolSprites[idol.GetIndex()] = sprite), false);
            foreach (var work in host.GetWorkModels())
            {
                // Without a matching row the word id falls back to 0; where the table has no such
                // id the entry becomes null.
                var wish = wishes.FirstOrDefault(row => row.characterId == idol.GetMstChara().keyId && row.workType == work.GetWorkType());
                mbrMstWords[idol.GetIndex(), work.GetIndex()] =
                    KvMasterManager.GetMasterData<KvMasterWords>().GetValueOrDefault(wish?.wordId ?? 0);
            }
        }
        // Several entries may name the same voice file, so each file name is requested once.
        foreach (var words in mbrMstWords.OfType<KvMasterWords>().Where(words => words.HasVoice).DistinctBy(words => words.fileName))
            KvUIAudioPlayer.RequestVoice(words.fileName, loads.Register(), Name);
    }

    public void SetUp(KvWorkPartIdolModel? pIdolModel)
    {
        // Without an idol or a wish it returns before anything is touched, so the former content
        // stays.
        if (pIdolModel?.GetDesiredWorkModel() is not { } work) return;
        SetUp();
        var character = pIdolModel.GetMstChara();
        mbrCurrentMstWords = mbrMstWords[pIdolModel.GetIndex(), work.GetIndex()];
        imageIdol.Sprite = mbrIdolSprites[pIdolModel.GetIndex()];
        imageFrame.Color = work.GetMainColor();
        textIdolName.Content = character.name;
        textIdolNameRoman.Content = character.nameRoman.ToUpperInvariant();
        // Missing words give an empty text, and PlayVoice then stays silent.
        textIdolSerif.Content = KvDef.ConvertPipeLineText(mbrCurrentMstWords?.words ?? "", c_CHARACTERS_PER_LINE);
        textWorkName.Content = work.GetName();
        textIdolName.OutlineColor = textWorkName.OutlineColor = work.GetOutlineColor();
    }

    /// <summary>Called by the clip.</summary>
    public void PlayVoice()
    {
        if (mbrCurrentMstWords is { HasVoice: true } words) KvUIAudioPlayer.PlayVoice(words.fileName, words.cueName, false, 0, 0);
    }
}
