using Troupe.Client;

namespace Troupe.Server;

/// <summary>Which of the idols' locked lines the player may hear.</summary>
internal sealed class VoiceBook(GameData data)
{
    /// <summary>A line opens with the level of trust that its event names.</summary>
    [Serves(VOICE_BOOK_ITEMS)]
    public KvResponseVoiceBookItems Released(Visit visit) => new()
    {
        voiceBookItems = new()
        {
            ids =
            [
                .. from item in data.Rows<KvMasterVoiceBookItem>()
                   let trust = data.Find<KvMasterCharacterTrustEvent>(item.eventId)
                   where trust is not null && visit.Player.FindIdol(trust.characterId)?.level >= trust.level
                   select (int)item.keyId,
            ],
        },
    };
}
