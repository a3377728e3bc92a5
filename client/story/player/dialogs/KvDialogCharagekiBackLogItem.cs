/*
 * Fills one row from the pair at its index in the log above it: name, words, voice button and
 * face. The face follows from the speaker's id and the log's icon rules; a character's portrait is
 * delivered through SetIcon.
 */
using Kv;

namespace Troupe.Client;

/// <summary>One line of the backlog.</summary>
public class KvDialogCharagekiBackLogItem : Component
{
    [Set] public KvScrollItem selfItem;
    [Set] public Image idolFaceImage;
    [Set] public Text V_IDOL_NAME, V_IDOL_WORD;
    [Set] public KvButtonFast btnPlayVoise;
    [Set] public SceneObject faceIconObject;

    protected override void OnStarted()
    {
        var log = GetAbove<KvDialogCharagekiBackLog>()!;
        var (speakerLog, wordLog) = log.Pairs[selfItem.itemIndex];
        V_IDOL_NAME.Content = speakerLog.textFormated;
        V_IDOL_WORD.Content = wordLog.textFormated;

        string? sheet = csvFunc.GetCellBeside(wordLog.csvPath, "acbFileName")?.value;
        // The button appears only when the row names a sheet and that sheet is loaded.
        btnPlayVoise.Object.Active = sheet is not null && KvDialogCharagekiLogBase.IsLoadedAudio(sheet);
        btnPlayVoise.SetEnabled(true);
        btnPlayVoise.OnClickUp(() => KvDialogCharagekiLogBase.PlayAudio(wordLog.csvPath));

        // No face stays for a speaker without a numeric id or a matching rule.
        SetIcon(null);
        if (!int.TryParse(csvFunc.GetCellBeside(speakerLog.csvPath, "conversantId")?.value, out int id)) return;
        // Where ranges overlap, each matching rule is applied in turn.
        foreach (var rule in log.iconList.Where(rule => rule.minConversantId <= id && id <= rule.maxConversantId))
        {
            if (rule.iconType != KvDialogCharagekiBackLogIcon.eICON_TYPE.IDOL) SetIcon(rule.iconSprite);
            else KvMasterManager.GetMasterData<KvMasterCharacter>().GetValueOrDefault(id)?.GetSpriteThumbnailNormal(SetIcon, false);
        }
    }

    private void SetIcon(Sprite? sprite)
    {
        // A portrait can arrive after the row is gone.
        if (IsDestroyed) return;
        idolFaceImage.Sprite = sprite;
        faceIconObject.Active = sprite != null;
    }
}
