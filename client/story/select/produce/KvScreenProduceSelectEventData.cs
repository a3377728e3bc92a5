namespace Troupe.Client;

/// <summary>An event as the produce top shows it.</summary>
public class KvScreenProduceSelectEventData
{
    public eEVENT_TYPE eventType;
    public int eventId;
    public string spriteImagePath = "";
    public Sprite? bannerSprite;

    /// <summary>Of the board game; the registry has the times of the other kinds.</summary>
    public long openAt, playableEndAt, closeAt;

    /// <summary>The registry's record; null for the board game.</summary>
    public KvResponseEvent? Record =>
        eventType is eEVENT_TYPE.MARATHON or eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE ? KvEventContainer.I.GetEventData(eventType, eventId)?.GetData() : null;

    private KvMasterBirthdaySugoroku? Board => eventType == eEVENT_TYPE.BIRTHDAY_SUGOROKU
        ? KvMasterManager.GetMasterData<KvMasterBirthdaySugoroku>().GetValueOrDefault(eventId) : null;

    /// <summary>Null for none, and for one that is not known here.</summary>
    public static KvScreenProduceSelectEventData? Of(KvResponseEventCurrent pEvent) => pEvent.id <= 0 ? null
        : new KvScreenProduceSelectEventData
        {
            eventType = pEvent.GetEventType(), eventId = pEvent.id,
            openAt = pEvent.openAt, playableEndAt = pEvent.playableEndAt, closeAt = pEvent.closeAt,
        }.WithPicture(record => record.storyPath, board => board.storyPath);

    /// <inheritdoc cref="Of(KvResponseEventCurrent)"/>
    public static KvScreenProduceSelectEventData? Of(KvResponseEventLast pEvent) => pEvent.id <= 0 ? null
        : new KvScreenProduceSelectEventData
        {
            eventType = pEvent.GetEventType(), eventId = pEvent.id,
            openAt = pEvent.openAt, playableEndAt = pEvent.playableEndAt, closeAt = pEvent.endAt,
        }.WithPicture(record => record.banner.imagePath, board => board.bannerImagePath);

    private KvScreenProduceSelectEventData? WithPicture(Func<KvResponseEvent, string> ofRecord, Func<KvMasterBirthdaySugoroku, string> ofBoard)
    {
        if (Record is { } record) spriteImagePath = ofRecord(record);
        else if (Board is { } board) spriteImagePath = ofBoard(board);
        else return null;
        return this;
    }
}
