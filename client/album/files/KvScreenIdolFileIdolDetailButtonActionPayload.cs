namespace Troupe.Client;

/// <summary>What the buttons on the idol's sheet do.</summary>
public class KvScreenIdolFileIdolDetailButtonActionPayload
{
    public required Action showDetail, scoutIdol, showResume, updateComment, idolMemory, showRelationship, showIntroduction;
    public required Action kizunePicutreBook, voiceList, cardAlbum;
}
