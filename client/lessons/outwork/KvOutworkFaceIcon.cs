namespace Troupe.Client;

/// <summary>A card's face with the marks of outwork: chosen as which, away, or one that the job asks for.</summary>
public class KvOutworkFaceIcon : Component
{
    [Set] public SceneObject faceIconParent, outworkSelecting, outworkWorking, fitMark;
    [Set] public Text positionText;

    private KvFaceIcon faceIcon = null!;

    public KvFaceIcon LoadFaceIcon()
    {
        faceIcon = KvFaceIcon.LoadFaceIconS(faceIconParent);
        faceIcon.SetClickUpSoundON(false);
        return faceIcon;
    }

    /// <summary>Hidden without a card.</summary>
    public void SetCardData(KvUserCard? pUserCard)
    {
        faceIcon.UnloadSprite();
        Object.Active = pUserCard is not null;
        if (pUserCard is null) return;
        faceIcon.SetCardData(pUserCard);
        faceIcon.SetKizunaButtonActive(false);
        faceIcon.SetLimitBreakIconActive(false);
    }

    /// <param name="sPosition">In the order of choice, from 0; -1 when it is not chosen.</param>
    /// <param name="bIsGray">Cannot be chosen; one that is stays bright.</param>
    public void SetMarks(int sPosition, bool bIsGray, bool bIsRunning, bool bFits)
    {
        outworkSelecting.Active = sPosition >= 0;
        outworkWorking.Active = bIsRunning;
        fitMark.Active = bFits && !bIsRunning;
        positionText.ShowPlain(sPosition + 1);
        faceIcon.SetGray(bIsGray && sPosition < 0);
        if (sPosition >= 0 || bIsRunning) faceIcon.HideText();
        else faceIcon.ShowText(KvFaceIconText.ePATTERN.LEVEL);
    }
}
