namespace Troupe.Client;

/// <summary>The cast that the votes have made, in its costumes: the lead in the middle, the others outward from her.</summary>
public sealed class KvDramaOnStageCurtainCall : Component
{
    private const float c_MARGIN = 8;

    /// <summary>By role: who plays it, and her plate.</summary>
    [Set] private List<Image> figures;
    [Set] private List<KvDramaOnStageCurtainCallPlate> plates;

    /// <summary>Shows itself once the standings are known.</summary>
    public void Show(KvMasterDramaOnStageMotif pMotif) =>
        KvAPIManager.ReqAPI<KvResponseDramaOnStageCastMidResult>(KvAPIDef.eAPITYPE.DRAMA_ON_STAGE_CASTS_MID_RESULT, standings =>
        {
            if (!IsDestroyed) Show(pMotif, [.. standings.results.Select(x => KvDramaOnStageCastingData.Of(x.characterId, x.castId))]);
        });

    private void Show(KvMasterDramaOnStageMotif pMotif, List<KvDramaOnStageCastingData> pCast)
    {
        Object.Active = true;
        float apart = (Object.Width - 2 * c_MARGIN) / pCast.Count;
        foreach (var (role, (figure, plate)) in figures.Zip(plates).Index())
        {
            figure.Object.Active = plate.Object.Active = role < pCast.Count;
            if (role >= pCast.Count) continue;
            float place = (role + 1) / 2 * (role % 2 == 1 ? 1 : -1) + (pCast.Count % 2 == 0 ? -0.5f : 0);
            figure.Object.LocalPosition = plate.Object.LocalPosition = new(place * apart, 0, 0);
            figure.Object.PlaceFirst();
            plate.Show(pCast[role], apart);
            KvSpriteManager.RequestSprite(pMotif.GetActorImagePath(pCast[role].character.masterCharacterId), figure.Expect(), Object.Name);
        }
    }
}
